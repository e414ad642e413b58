import { rowsOf } from '../config/cm';
import { cm } from '../core/live';
import { checkCondition } from './conditions/conditions';
import { leftOf } from './conditions/purchase';

/** Whether some pack of a group can still be bought. */
export const hasPackLeft = (group: number): boolean =>
  rowsOf(cm.purchase[group]).some(pack => leftOf(pack) >= 1 && checkCondition(pack.condition));
