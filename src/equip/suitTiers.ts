import { entriesOf, rowsOf, type Table } from '../config/cm';
import { CommonUtils } from '../util/CommonUtils';
import type { Gains } from '../util/gains';
import { Html } from '../util/Html';
import type { ShownBuff } from './SuitBuff';

/** A suit tier: so many pieces, and how far the level goes that all of them have. */
export interface SuitTier<Row> {
  needed: number;
  /** The pieces that have the told level. */
  count: number;
  /** The highest level that enough pieces have; 0 for none. */
  reached: number;
  /** The level that is told: the reached one, else the first. */
  level: number;
  rows: Table<Row>;
}

/** The tiers of a suit whose levels rise with those of its pieces. */
export function suitTiers<Row>(table: Table<Table<Row>> | undefined, levels: readonly number[]): SuitTier<Row>[] {
  const having = (level: number): number => levels.filter(one => one >= level).length;
  return entriesOf(table).map(([pieces, rows]) => {
    const needed = Number(pieces);
    const steps = Object.keys(rows).map(Number);
    const firstMissed = steps.findIndex(level => having(level) < needed);
    const reached = (firstMissed < 0 ? steps.at(-1) : steps[firstMissed - 1]) ?? 0;
    return { needed, count: having(reached || (steps[0] ?? 1)), reached, level: reached || 1, rows };
  });
}

const LATER = 0x9a9da0;

/** What a tier gives, line by line, with what its next level gives in grey. */
export function tierGains(row: Gains | undefined, next: Gains | undefined): string[] {
  const style = [Html.New121, Html.New101] as const;
  const flat = CommonUtils.attrText(row?.attribute, { nameColor: style[0], valueColor: style[1] });
  const further = CommonUtils.getpreceAttr(next?.percentage, LATER, LATER);
  const shares = CommonUtils.getpreceAttr(row?.percentage, ...style).map(({ name, attribute }, i) => {
    const more = further[i];
    return name + attribute + (more ? `${Html.str('(下级', LATER)}${more.name}${more.attribute}${Html.str(')', LATER)}` : '');
  });
  return [flat, ...shares].filter(Boolean);
}

/** The names of all pieces, green when they count, five in a line. */
export function pieceNames(pieces: readonly (readonly [name: string, counts: boolean])[]): string {
  const words = pieces.map(([name, counts]) => Html.str(name, counts ? Html.New101 : Html.New111));
  return Array.from({ length: Math.ceil(words.length / 5) }, (_, line) => words.slice(line * 5, line * 5 + 5).join(' ')).join('\n');
}

/** "(3/5)", green when there are enough. */
export const tierCount = ({ count, needed }: { count: number; needed: number }): string =>
  Html.str(`(${count}/${needed})`, count >= needed ? Html.New101 : Html.New106);

/** The highest level that so many pieces have. */
export const wholeSuit = <Row>(table: Table<Table<Row>> | undefined, levels: readonly number[], needed = 10): number =>
  suitTiers(table, levels).find(tier => tier.needed === needed)?.reached ?? 0;

/** The buff of a whole suit at a level; without one, the first that will come, which isn't active yet. None at a level beyond the table. */
export function suitBuff(table: Table<Table<{ newsuit?: number }>> | undefined, level: number): ShownBuff | undefined {
  const row = table?.[10]?.[level];
  if (!row) return undefined;
  const own = row.newsuit;
  const first = rowsOf(table?.[10]).find(row => row.newsuit)?.newsuit;
  return own ? { buff: own, isActive: true } : first ? { buff: first, isActive: false } : undefined;
}
