import type { Button } from '../../engine/Button';
import type { Input } from '../../engine/Input';

export interface CountParts {
  input: Input;
  less?: Button;
  more?: Button;
  most?: Button;
}

/** A count that the player types or steps. It always lies between 1 and `maxNum`, or is 0 when nothing can be had. */
export class CountPicker {
  maxNum = 1;
  /** The count can't be changed. */
  fixed = false;
  /** Tells the player why a higher count was cut. */
  tooMany: () => void = () => {};
  private count = 1;

  constructor(
    private readonly parts: CountParts,
    private readonly changed: (count: number) => void,
  ) {
    const step = (by: number) => () => !this.fixed && this.set(this.count + by);
    parts.less?.on('tap', step(-1));
    parts.more?.on('tap', step(1));
    parts.most?.on('tap', () => !this.fixed && this.set(this.maxNum));
    parts.input.on('change', this.typed, this);
    parts.input.on('blur', () => this.set(Math.min(this.count, this.maxNum)));
  }

  get value(): number {
    return this.count;
  }

  set(count: number): void {
    if (count > this.maxNum) this.tooMany();
    this.count = Math.min(Math.max(1, count), this.maxNum);
    this.parts.input.text = this.count;
    this.changed(this.count);
  }

  /** A cleared field counts as 1 and stays cleared while the player types. */
  private typed(): void {
    const typed = this.parts.input.numberOr(1);
    if (typed > this.maxNum) return this.set(typed);
    this.count = Math.max(1, typed);
    this.changed(this.count);
  }
}
