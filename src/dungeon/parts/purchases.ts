import { rowsOf } from '../../config/cm';
import { cm, gd } from '../../core/live';

/** How often the packs of an activity can still be bought, in the order of their rows. */
export const packsLeft = (activity: number) =>
  rowsOf(cm.purchase[activity] ?? {}).map(row => ({ row, left: row.time - (gd.recharge.PurchaseInfo[row.id]?.count ?? 0) }));
