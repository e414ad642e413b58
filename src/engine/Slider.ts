import { DRAG } from './device';
import type { Touch } from './events';
import { Group } from './Group';
import { Image } from './Image';
import { ProgressBar } from './ProgressBar';

export interface SliderOptions {
  w?: number;
  minimum?: number;
  maximum?: number;
  step?: number;
}

/**
 * A value chosen by pulling a knob sideways or tapping the track: a finger that goes up or down scrolls what lies around. `change` comes while
 * it moves, `complete` at the end.
 */
export class Slider extends Group {
  minimum: number;
  maximum: number;
  step: number;
  enabled = true;
  /** Which step counts where a finger is between two. */
  rounding = Math.round;
  private readonly track: ProgressBar;
  private readonly knob = new Image('ui:disc.on', 28, 28);
  private _value = 0;
  /** The finger on it, and whether it has begun to pull. */
  private finger: Touch | null = null;
  private pulls = false;

  constructor({ w = 257, minimum = 0, maximum = 100, step = 1 }: SliderOptions = {}) {
    super();
    this.minimum = minimum;
    this.maximum = maximum;
    this.step = step;
    this.touchArea = true;
    this.handCursor = true;
    this.track = this.addChild(new ProgressBar({ w, h: 10 }));
    this.track.y = 17;
    this.addChild(this.knob).y = 8;
    this.track.touchChildren = false;
    this.knob.touchEnabled = false;
    this.setSize(w, 44);
    this.on('begin', this.press, this).on('move', this.pull, this).on('tap', this.jump, this);
    this.on('end', this.drop, this).on('cancel', this.drop, this);
  }

  get value(): number {
    return this._value;
  }
  set value(value: number) {
    const stepped = this.minimum + Math.round((value - this.minimum) / this.step) * this.step;
    this._value = Math.max(this.minimum, Math.min(this.maximum, stepped || 0));
    const part = this.maximum > this.minimum ? (this._value - this.minimum) / (this.maximum - this.minimum) : 0;
    this.track.value = part;
    this.knob.x = part * (this.width - this.knob.width);
  }

  /** A finger pulls it: it shows what the player wants, not yet what is. */
  get isPulled(): boolean {
    return this.pulls && this.finger !== null;
  }

  private press(touch: Touch): void {
    if (!this.enabled || this.isPulled) return;
    this.finger = touch;
    this.pulls = false;
  }
  private pull(touch: Touch): void {
    const { finger } = this;
    if (!finger || touch.id !== finger.id) return;
    const aside = Math.abs(touch.stageX - finger.stageX);
    this.pulls ||= aside > DRAG && aside > Math.abs(touch.stageY - finger.stageY);
    if (!this.pulls) return;
    touch.stop();
    this.follow(touch);
  }
  private drop({ id }: Touch): void {
    if (id !== this.finger?.id) return;
    this.finger = null;
    if (this.pulls) this.emit('complete', this._value);
  }
  private jump(touch: Touch): void {
    if (!this.enabled || this.pulls) return;
    this.follow(touch);
    this.emit('complete', this._value);
  }

  private follow(touch: Touch): void {
    const { x } = this.globalToLocal(touch.stageX, touch.stageY);
    const before = this._value;
    const steps = ((x / this.width) * (this.maximum - this.minimum)) / this.step;
    this.value = this.minimum + this.rounding(steps) * this.step;
    if (this._value !== before) this.emit('change', this._value);
  }
}
