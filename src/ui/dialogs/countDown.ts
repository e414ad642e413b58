import { clock } from '../../engine/clock';
import type { UIBase } from '../UIBase';

/**
 * Counts whole seconds down to 0 as long as the window is open: `show` gets each number, the first one at once, and `end`
 * runs a second after the 0. Gives a function that stops the count.
 */
export function countDown(window: UIBase, seconds: number, show: (left: number) => void, end: () => void): () => void {
  let left = seconds;
  const stop = (): void => clock.cancel(timer);
  const tick = (): void => {
    if (left >= 0) return show(left--);
    stop();
    end();
  };
  const timer = window.every(1000, tick);
  tick();
  return stop;
}
