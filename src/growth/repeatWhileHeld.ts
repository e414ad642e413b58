import { clock } from '../engine/clock';
import type { DisplayObject } from '../engine/DisplayObject';
import type { UIBase } from '../ui/UIBase';

interface Held {
  /** At a tap, and while the button is held; false ends it. */
  act(): unknown;
  /** While the button is held, where that isn't the same. */
  again?(): unknown;
  /** Also ends when the finger leaves the button. */
  within?: boolean;
  /** Milliseconds before each repetition; the last one stays. */
  pauses: readonly number[];
}

/** Lets a button act at a tap, and again and again while it is held. */
export function repeatWhileHeld(page: UIBase, button: DisplayObject, { act, again = act, within, pauses }: Held): void {
  let timer = 0;
  /** The hold has acted: letting go is no tap then. */
  let acted = false;
  const wait = (turn: number) => {
    timer = clock.after(pauses[Math.min(turn, pauses.length - 1)]!, () => {
      acted = true;
      if (again() !== false) wait(turn + 1);
    });
  };
  const stop = () => clock.cancel(timer);
  page.listen(button, 'begin', () => {
    stop();
    acted = false;
    wait(0);
  });
  if (within) page.listen(button, 'move', ({ stageX, stageY }) => button.contains(stageX, stageY) || stop());
  for (const release of ['end', 'outside', 'cancel'] as const) page.listen(button, release, stop);
  page.listen(button, 'tap', () => acted || act());
  page.keep({ dispose: stop });
}
