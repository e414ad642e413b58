import type { Content } from '../Content';
import { opensAt } from '../steps';

/** Gates of the home screen: summoning by itself, and the offer to rise by levels. Both are open to everybody here. */
const OPEN = [480002, 480004];

/** The menu grows with the player: from which level on each window stands there. What the first tasks need is there at once. */
const MENU: Record<number, readonly number[]> = {
  10: [506, 545],
  15: [560, 591, 596],
  20: [556, 587, 674],
  30: [492, 507, 535, 3005],
  40: [329, 502],
  50: [503, 650, 3061],
  60: [465, 3012],
};

/** The page of worn pieces leads there from the first level on, to its first open tab: none may open before the one that it means. */
const SYMBOLS = { window: 502, tabs: [0, 1, 2] } as const;

export function write(c: Content): void {
  for (const id of OPEN) c.row('conditions', id, { conditionType: 1, conditionParam: 1, txt: '达到1级' });
}

/** Some of these windows have closed tabs already. */
export function complete(c: Content): void {
  const gates = c.tables.open_level as Record<number, Record<number, object>>;
  for (const [level, windows] of Object.entries(MENU))
    for (const window of windows) {
      const tabs = window === SYMBOLS.window ? SYMBOLS.tabs : [0];
      gates[window] = { ...Object.fromEntries(tabs.map(tab => [tab, opensAt(Number(level))])), ...gates[window] };
    }
}
