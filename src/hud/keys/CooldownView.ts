import { clock } from '../../engine/clock';
import { Group } from '../../engine/Group';
import { Shape } from '../../engine/Shape';
import { GlyphText } from '../../scene/info/GlyphText';

/** The seconds change so often while a cooldown runs. */
const TICK = 100;
const SHADE = 0x080d11;
/** Height of the digits. */
const DIGITS = 29;

/** The time that is left, in seconds with one decimal. */
export const secondsLeft = (ms: number): string => (ms / 1000).toFixed(1);

/** The shade over a round key until its skill is ready, and the seconds it takes. The middle of the view is that of the key. */
export class CooldownView extends Group {
  private readonly shade = new Shape();
  private readonly digits = new GlyphText();
  private begun = 0;
  private end = 0;
  private shadeEnd = 0;
  private timer = 0;

  constructor(private readonly radius: number) {
    super();
    this.touchChildren = false;
    this.setSize(0, 0);
    this.shade.scaleX = -1; // what is ready grows clockwise
    this.addChild(this.shade);
    this.addChild(this.digits).y = -DIGITS / 2;
    this.visible = false;
  }

  /**
   * Counts down to a time of the engine's clock; one that has passed ends the cooldown. A cooldown that began earlier
   * tells how long it is as a whole. The shade can be given a time that it lasts at least, so that it is seen.
   */
  start(end: number, whole = end - clock.now, atLeast = 0): void {
    this.begun = end - whole;
    this.end = end;
    this.shadeEnd = Math.max(end, this.begun + atLeast);
    if (end <= clock.now) return this.stop();
    this.visible = true;
    if (!this.timer) {
      this.timer = clock.every(TICK, () => this.tell());
      clock.onFrame(this.sweep);
    }
    this.tell();
    this.sweep(clock.now);
  }

  stop(): void {
    clock.cancel(this.timer);
    clock.offFrame(this.sweep);
    this.timer = 0;
    this.visible = false;
  }

  private tell(): void {
    const left = this.end - clock.now;
    if (clock.now >= this.shadeEnd) return this.stop();
    this.digits.setText('cooldown', left > 0 ? secondsLeft(left) : '');
  }

  private readonly sweep = (now: number): void => {
    const left = Math.max(0, this.shadeEnd - now) / (this.shadeEnd - this.begun);
    this.shade.clear().sector(0, 0, this.radius, left, SHADE, 0.72);
  };

  override dispose(): void {
    this.stop();
    super.dispose();
  }
}
