import { rowsOf } from '../../../../config/cm';
import type { ActivityRow } from '../../../../config/rows';
import { cm, gd } from '../../../../core/live';
import { boughtOf, type PurchaseRow } from '../../../../util/conditions/purchase';
import { Logic } from '../../../../util/Logic';
import { limitText } from '../packRows';

const BUNDLE = 2;
const UNLIMITED = 9999;

/** A pack, or the bundle of all, and how much of its limit is used: each uses up the other. */
export interface SetPack extends PurchaseRow {
  used: number;
}

export interface PackSet {
  singles: SetPack[];
  bundle?: SetPack;
}

/** Packs without a limit are sold once. */
const limited = (pack: PurchaseRow, used: number): SetPack => ({ ...pack, time: Math.max(1, Number(pack.time) || 0), used });
const most = (packs: readonly PurchaseRow[]): number => Math.max(0, ...packs.map(boughtOf));

/** The packs of an activity, and the row that sells them together. */
export function packSet({ id }: ActivityRow): PackSet {
  const rows = rowsOf(cm.purchase[id]);
  const bundle = rows.find(({ index }) => index === BUNDLE);
  const singles = rows.filter(pack => pack.index !== BUNDLE && Logic.checkCondition(pack.show)).sort((one, other) => one.id - other.id);
  const asOne = bundle ? boughtOf(bundle) : 0;
  return {
    singles: singles.map(pack => limited(pack, boughtOf(pack) + asOne)),
    bundle: bundle && limited(bundle, asOne + most(singles)),
  };
}

/** The same where the last of the listed rows is the bundle, and any purchase closes it. */
export function packSet2({ id }: ActivityRow): PackSet {
  const rows = rowsOf(cm.purchase[id]).filter(pack => gd.recharge.bShowBigPurchase(pack));
  const singles = rows.filter(pack => Logic.checkCondition(pack.show)).sort((one, other) => (one.index ?? 0) - (other.index ?? 0));
  const bundle = singles.pop();
  const asOne = bundle ? boughtOf(bundle) : 0;
  return {
    singles: singles.map(pack => ({ ...pack, time: 1, used: boughtOf(pack) + asOne })),
    bundle: bundle && { ...bundle, time: 1, used: most(rows) },
  };
}

export const isUsedUp = ({ time, used }: SetPack): boolean => used >= time;

/** What is left of a limit; packs that are sold once need no words. */
export function setLimit({ time, rest, used }: SetPack): string {
  if (time <= 1 || time >= UNLIMITED) return '';
  return limitText(rest === 1 ? '今日限购 ' : '限购 ', time - used, time);
}
