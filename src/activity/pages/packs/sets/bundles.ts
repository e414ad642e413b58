import { rowsOf } from '../../../../config/cm';
import type { ActivityRow } from '../../../../config/rows';
import { cm, gd } from '../../../../core/live';
import type { TextRun } from '../../../../engine/text';
import type { PurchaseRow } from '../../../../util/conditions/purchase';
import { Logic } from '../../../../util/Logic';
import { boughtOf, limitText } from '../packRows';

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

const most = (packs: readonly PurchaseRow[]): number => Math.max(0, ...packs.map(boughtOf));

/** The packs of an activity, and the row that sells them together. */
export function packSet({ id }: ActivityRow): PackSet {
  const rows = rowsOf(cm.purchase[id]);
  const bundle = rows.find(({ index }) => index === BUNDLE);
  const singles = rows.filter(pack => pack.index !== BUNDLE && Logic.checkCondition(pack.show)).sort((one, other) => one.id - other.id);
  const asOne = bundle ? boughtOf(bundle) : 0;
  return {
    singles: singles.map(pack => ({ ...pack, used: boughtOf(pack) + asOne })),
    bundle: bundle && { ...bundle, used: asOne + most(singles) },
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

export const isUsedUp = ({ time, used }: SetPack): boolean => used >= Math.max(1, time);

/** What is left of a limit; packs that are sold once need no words. */
export function setLimit({ time, rest, used }: SetPack): TextRun[] {
  if (time <= 1 || time >= UNLIMITED) return [];
  return limitText(rest === 1 ? '今日限购 ' : '限购 ', time - used, time);
}
