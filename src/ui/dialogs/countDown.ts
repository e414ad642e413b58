import { clock } from '../../engine/clock';
import type { UIBase } from '../UIBase';

/** The timer of each window's count. */
const timers = new WeakMap<UIBase, number>();

/**
 * Counts whole seconds down to 0 as long as the window is open: `show` gets each number, the first one at once, and `end`
 * runs a second after the 0. A window has one count: the next takes the place of the last.
 */
export function countDown(window: UIBase, seconds: number, show: (left: number) => void, end: () => void): void {
  clock.cancel(timers.get(window) ?? 0);
  let left = seconds;
  const tick = (): void => {
    if (left >= 0) return show(left--);
    clock.cancel(timer);
    end();
  };
  const timer = window.every(1000, tick);
  timers.set(window, timer);
  tick();
}
