import { rowsOf } from '../../config/cm';
import { cm } from '../../core/live';
import { leftOf } from '../../util/conditions/purchase';

/** How often the packs of an activity can still be bought, in the order of their rows. */
export const packsLeft = (activity: number) => rowsOf(cm.purchase[activity] ?? {}).map(row => ({ row, left: leftOf(row) }));
