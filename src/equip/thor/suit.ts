import { cm } from '../../core/live';
import { later } from '../../util/gains';
import { Html } from '../../util/Html';
import { pieceNames, suitTiers, tierCount, tierGains } from '../suitTiers';

declare module '../../tips/rows' {
  interface LeishenSuitRow {
    /** The buff of a whole suit. */
    newsuit?: number;
  }
}

const CYAN = 0x00ffff;
const WHOLE = 10;

export interface ThorSuit {
  group: number;
  /** All parts with their ranks. */
  parts: readonly (readonly [name: string, rank: number])[];
  /** What stands before the count of a tier. */
  lead?: string;
  /** The line of a tier, behind its count. */
  caption(level: string): string;
  /** Lifts the level of a whole suit. */
  extra?: number;
}

/** What the parts of a series give together. */
export function thorSuitText({ group, parts, lead = '', caption, extra = 0 }: ThorSuit): string {
  const ranks = parts.map(([, rank]) => rank);
  const lines = suitTiers(cm.leishensuit[group], ranks).map(tier => {
    const more = tier.reached > 0 && tier.needed === WHOLE ? extra : 0;
    const [row, next] = [tier.rows[tier.level + more], tier.rows[tier.level + more + 1]];
    const head = `${lead && Html.str(lead, Html.New105)}${tierCount(tier)}${Html.str(caption(String(tier.level)), Html.New105)}${more ? Html.str(`(+${more})`, CYAN) : ''}`;
    const toCome = tier.reached > 0 && next?.buffdesc ? later(next.buffdesc) : '';
    return [head, ...tierGains(row, next), row?.buffdesc, toCome].filter(Boolean).join('\n');
  });
  return [pieceNames(parts.map(([name, rank]) => [name, rank > 0])), ...lines].join('\n\n');
}
