import { rowsOf } from '../config/cm';
import { cm, gd } from '../core/live';
import { checkCondition } from './conditions/conditions';

/** Whether some pack of a group can still be bought. */
export const hasPackLeft = (group: number): boolean =>
  rowsOf(cm.purchase[group]).some(
    ({ id, time, condition }) => time - (gd.recharge.PurchaseInfo[id]?.count ?? 0) >= 1 && checkCondition(condition),
  );
