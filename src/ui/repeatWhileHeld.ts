import { Button } from '../engine/Button';
import { clock } from '../engine/clock';
import type { DisplayObject } from '../engine/DisplayObject';
import type { UIBase } from './UIBase';

/** Who waits for answers begins after a second, and goes on soon after each one. */
const ANSWERED = [1000, 200];

interface Held {
  /** At a tap, and while the button is held; false ends it. */
  act(): unknown;
  /** While the button is held, where that isn't the same. */
  again?(): unknown;
  /** Also ends when the finger leaves the button. */
  within?: boolean;
  /** Milliseconds before each repetition; the last one stays. Without them each waits for the answer to the one before. */
  pauses?: readonly number[];
}

/** Lets a button act at a tap, and again and again while it is held. Returns what tells it that the zone has answered. */
export function repeatWhileHeld(page: UIBase, button: DisplayObject, held: Held): () => void {
  const { act, again = act, within, pauses = ANSWERED } = held;
  let timer = 0;
  let isHeld = false;
  /** The hold has acted: letting go is no tap then. */
  let acted = false;
  const wait = (turn: number) => {
    clock.cancel(timer);
    timer = clock.after(pauses[Math.min(turn, pauses.length - 1)]!, () => {
      acted = true;
      if (again() !== false && held.pauses) wait(turn + 1);
    });
  };
  const stop = () => {
    isHeld = false;
    clock.cancel(timer);
  };
  page.listen(button, 'begin', () => {
    if (button instanceof Button && !button.enabled) return;
    isHeld = true;
    acted = false;
    wait(0);
  });
  if (within) page.listen(button, 'move', ({ stageX, stageY }) => button.contains(stageX, stageY) || stop());
  page.listen(button, 'end', stop);
  // Only a finger that lets go on the button taps it. The next tap may be that of a key, which touches nothing.
  for (const away of ['outside', 'cancel'] as const)
    page.listen(button, away, () => {
      stop();
      acted = false;
    });
  page.listen(button, 'tap', () => {
    if (!acted) act();
    acted = false;
  });
  page.keep({ dispose: stop });
  return () => isHeld && wait(1);
}
