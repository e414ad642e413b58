import type { Button } from '../../engine/Button';
import type { Input } from '../../engine/Input';

export interface CountSteps {
  less?: Button;
  more?: Button;
  most?: Button;
}
interface CountParts extends CountSteps {
  input: Input;
}

/** Only steps that change a count between these two can be pressed. */
export function lightSteps({ less, more, most }: CountSteps, count: number, from: number, to: number): void {
  if (less) less.enabled = count > from;
  if (more) more.enabled = count < to;
  if (most) most.enabled = count !== to;
}

/** A count that the player types or steps. It always lies between 1 and `maxNum`, or is 0 when nothing can be had. */
export class CountPicker {
  maxNum = 1;
  /** The count can't be changed. */
  fixed = false;
  /** Tells the player why a higher count was cut, also when he asks for one more. */
  tooMany?: () => void;
  private count = 1;

  constructor(
    private readonly parts: CountParts,
    private readonly changed: (count: number) => void,
  ) {
    parts.less?.on('tap', () => this.set(this.count - 1));
    parts.more?.on('tap', () => this.set(this.count + 1));
    parts.most?.on('tap', () => this.set(this.maxNum));
    parts.input.on('change', this.typed, this);
    parts.input.on('blur', () => this.set(Math.min(this.count, this.maxNum)));
  }

  get value(): number {
    return this.count;
  }

  set(count: number): void {
    if (count > this.maxNum) this.tooMany?.();
    this.take(Math.min(Math.max(1, count), this.maxNum));
    this.parts.input.text = this.count;
  }

  /** Another number can be had now: the chosen count stays as long as there are so many. */
  limit(most: number): void {
    const { count } = this;
    this.maxNum = most;
    this.take(Math.min(Math.max(1, count), most));
    if (this.count !== count) this.parts.input.text = this.count;
  }

  private take(count: number): void {
    const { maxNum, fixed, parts } = this;
    this.count = count;
    lightSteps(parts, count, fixed ? count : 1, fixed ? count : maxNum);
    if (parts.more && this.tooMany && !fixed) parts.more.enabled = true;
    this.changed(count);
  }

  /** A cleared field counts as 1 and stays cleared while the player types. */
  private typed(): void {
    if (this.fixed) return this.set(this.count);
    const typed = this.parts.input.numberOr(1);
    if (typed > this.maxNum) return this.set(typed);
    this.take(Math.max(1, typed));
  }
}
