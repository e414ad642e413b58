import { rowsOf } from '../../config/cm';
import { splitNum } from '../../config/split';
import { cm } from '../../core/live';

export const HUB = 536;

/** The button of the home screen that opens a group of activities; 0 when there is none. */
export function getActiveId(group: number): number {
  const button = rowsOf(cm.activebuttons).find(({ data }) => {
    const [window, opened] = splitNum(data);
    return window === HUB && opened === group;
  });
  return button?.id ?? 0;
}
