import { gd } from '../../core/live';
import { clock } from '../../engine/clock';
import type { UIBase } from '../UIBase';

/** The timer of each window's count. */
const timers = new WeakMap<UIBase, number>();

/**
 * Counts whole seconds down to 0 as long as the window is open: `show` gets each number, the first one at once, and `end`
 * runs a second after the 0. A window has one count: the next takes the place of the last. While the line is lost it doesn't end, since
 * its end asks the zone for something.
 */
export function countDown(window: UIBase, seconds: number, show: (left: number) => void, end?: () => void): void {
  stopCount(window);
  if (seconds < 0) return end?.();
  // By the clock: a page that nobody looks at ticks more seldom.
  const over = clock.now + 1000 * seconds;
  let left = seconds;
  const timer = window.every(1000, () => {
    const next = Math.max(0, Math.round((over - clock.now) / 1000));
    if (!next && gd.serv?.isLost) return;
    if (left > 0) {
      left = next;
      return show(left);
    }
    clock.cancel(timer);
    end?.();
  });
  timers.set(window, timer);
  show(seconds);
}
export const stopCount = (window: UIBase): void => clock.cancel(timers.get(window) ?? 0);
