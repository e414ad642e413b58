import type { Button } from '../../engine/Button';
import { clock } from '../../engine/clock';
import type { UIBase } from '../../ui/UIBase';

const DELAY = 100;
const PAUSE = 300;

/** Lets a button act at a tap, and again and again while it is held. */
export function repeatWhileHeld(page: UIBase, button: Button, act: () => void): void {
  let [start, repeat] = [0, 0];
  const stop = () => {
    clock.cancel(start);
    clock.cancel(repeat);
  };
  page.listen(button, 'begin', () => {
    stop();
    start = clock.after(DELAY, () => {
      repeat = clock.every(PAUSE, act);
    });
  });
  for (const release of ['end', 'outside', 'cancel'] as const) page.listen(button, release, stop);
  page.listen(button, 'tap', act);
  page.keep({ dispose: stop });
}
