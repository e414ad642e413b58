import type { ActivityRow } from '../config/rows';
import { ofActivity } from '../core/doors';
import { cm } from '../core/live';
import type { UIBase } from './UIBase';

/** The number of the activity that a window is about: others hand over its row, links and buttons name the number. */
export function activityIdOf(window: UIBase, usual = 0): number {
  const [row, id = usual] = ofActivity.toldTo(window);
  return row?.id ?? id;
}

export const activityOf = (window: UIBase, usual?: number): ActivityRow | undefined =>
  ofActivity.toldTo(window)[0] ?? cm.activitys[activityIdOf(window, usual)];
