import { Group } from '../../engine/Group';
import { ease, stopTweens, tween } from '../../engine/tween';
import { NoticeLine } from './NoticeLine';

export interface StackOptions {
  /** Place of the newest line; counted from the bottom of the stage when it is negative. */
  y: number;
  /** At most this many lines stand at once; an older one leaves early. */
  lines?: number;
  /** How long a line stays, in milliseconds. */
  stay?: number;
  color?: number | string;
  /** Further texts wait until the present line has gone, instead of pushing it. */
  queue?: boolean;
}

const PITCH = 34;

/** A channel of short lines that stand one below the other and go by themselves. */
export class NoticeStack extends Group {
  private readonly waiting: { text: string; color?: number | string }[] = [];

  constructor(private readonly options: StackOptions) {
    super();
    this.touchChildren = false;
  }

  initPosition(width: number, height: number): void {
    this.setPosition(width >> 1, this.options.y < 0 ? height + this.options.y : this.options.y);
  }

  show(text: string, color?: number | string): void {
    const { lines = 4, queue = false } = this.options;
    if (queue && this.numChildren >= lines) return void this.waiting.push({ text, color });
    while (this.numChildren >= lines) this.leave(this.children[0] as NoticeLine);
    const line = this.addChild(new NoticeLine().setText(text, color || this.options.color));
    this.settle();
    line.alpha = 0;
    const { y } = line;
    line.y = y + 8;
    tween(line)
      .to({ alpha: 1, y }, 120, ease.quad.out)
      .wait(this.options.stay ?? 1600)
      .to({ alpha: 0 }, 200, ease.quad.in)
      .call(() => this.leave(line));
  }

  private leave(line: NoticeLine): void {
    stopTweens(line);
    line.dispose();
    this.settle();
    const next = this.waiting.shift();
    if (next) this.show(next.text, next.color);
  }

  private settle(): void {
    this.children.forEach((line, i) => {
      line.y = i * PITCH;
    });
  }
}
