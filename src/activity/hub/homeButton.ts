import { rowsOf } from '../../config/cm';
import { splitNum } from '../../config/split';
import { cm } from '../../core/live';

const HUB = 536;
/** The windows that show a group of activities: the hub, that of packs and that with tabs at the side. */
const WINDOWS = [HUB, 339, 825];

/** The button of the home screen that opens a group of activities, best in the window that shows it; 0 when there is none. */
export function getActiveId(group: number, shownBy: number = HUB): number {
  const buttons = rowsOf(cm.activebuttons)
    .map(({ id, data }) => ({ id, opens: splitNum(data) }))
    .filter(({ opens: [window = 0, opened] }) => WINDOWS.includes(window) && opened === group);
  return (buttons.find(({ opens }) => opens[0] === shownBy) ?? buttons[0])?.id ?? 0;
}
