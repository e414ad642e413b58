import type { ActivityRow } from '../../config/rows';
import { gd } from '../../core/live';

/** The player has seen a page today: the red dot that called him there goes. */
export function seePage({ id }: ActivityRow): void {
  if (gd.activity.isFirstOpenLim[id]) return;
  gd.activity.isFirstOpenLim[id] = true;
  gd.angler.redraw();
}
