import type { ActivityRow } from '../../config/rows';
import { gd } from '../../core/live';
import { HINTS_CHANGED } from '../../ui/hints/hint';

/** The player has seen a page today: the red dot that called him there goes. */
export function seePage({ id }: ActivityRow): void {
  if (gd.activity.isFirstOpenLim[id]) return;
  gd.activity.isFirstOpenLim[id] = true;
  gd.angler.sendNotif(HINTS_CHANGED);
}
