import type { Button } from '../../../engine/Button';
import type { DisplayObject } from '../../../engine/DisplayObject';
import { ease, stopTweens, tween } from '../../../engine/tween';

const TURN = 360;
const TURNS = 4;
const DURATION = 3000;

/** Turns the hand of a wheel to the prize that the server drew. It stays there, and the next turn begins where it stands. */
export class WheelSpin {
  /** What the turn that runs ends with. */
  private ending: (() => void) | null = null;

  /** The buttons ignore taps while the hand turns. */
  constructor(
    private readonly hand: DisplayObject,
    private readonly slots: number,
    private readonly buttons: readonly Button[],
    /** Where the first slot lies, in degrees from the top. */
    private readonly first = 0,
  ) {}

  /** Slots count from 0 and lie clockwise. */
  turnTo(slot: number, end: () => void = () => {}, atOnce = false): void {
    this.finish();
    const { hand } = this;
    hand.rotation %= TURN;
    const rotation = TURN * TURNS + (TURN * slot) / this.slots + this.first;
    stopTweens(hand);
    if (atOnce) {
      this.lock(false);
      hand.rotation = rotation;
      end();
      return;
    }
    this.lock(true);
    this.ending = end;
    tween(hand)
      .to({ rotation }, DURATION, ease.cubic.inOut)
      .call(() => {
        this.lock(false);
        this.finish();
      });
  }

  /** A turn that is cut off ends at once. */
  private finish(): void {
    const { ending } = this;
    this.ending = null;
    ending?.();
  }

  private lock(locked: boolean): void {
    for (const button of this.buttons) button.touchEnabled = !locked;
  }
}
