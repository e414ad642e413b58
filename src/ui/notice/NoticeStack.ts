import { clock } from '../../engine/clock';
import { Group } from '../../engine/Group';
import { ease, stopTweens, tween } from '../../engine/tween';
import { NoticeLine } from './NoticeLine';

export interface StackOptions {
  /** Place of the first line, newer ones stand below it; counted from the bottom of the stage when it is negative. */
  y: number;
  /** At most this many lines stand at once; an older one leaves early. */
  lines?: number;
  /** How long a line stays, in milliseconds. */
  stay?: number;
  color?: number | string;
  /** Further texts wait until the present line has gone, instead of pushing it, and until nothing else stands at its place. */
  queue?: boolean;
}

/** How often a text that waits for its place looks again. */
const LOOK = 200;

const PITCH = 34;

/** A channel of short lines that stand one below the other and go by themselves. */
export class NoticeStack extends Group {
  private readonly waiting: { text: string; color?: number | string }[] = [];
  private timer = 0;

  constructor(
    private readonly options: StackOptions,
    /** Whether another notice stands where the line of a queue would come. */
    private readonly isTaken: (own: NoticeStack) => boolean = () => false,
  ) {
    super();
    this.touchChildren = false;
  }

  initPosition(width: number, height: number): void {
    this.setPosition(width >> 1, this.options.y < 0 ? height + this.options.y : this.options.y);
  }

  show(text: string, color?: number | string): void {
    const { lines = 4, queue = false } = this.options;
    if (queue && (this.waiting.length > 0 || this.isFull)) {
      this.waiting.push({ text, color });
      this.timer ||= clock.every(LOOK, () => this.next());
      return;
    }
    while (this.numChildren >= lines) this.leave(this.children[0] as NoticeLine);
    this.put(text, color);
  }
  private get isFull(): boolean {
    return this.numChildren >= (this.options.lines ?? 4) || this.isTaken(this);
  }

  private put(text: string, color?: number | string): void {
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
  }

  private next(): void {
    if (this.isFull) return;
    const next = this.waiting.shift();
    if (next) this.put(next.text, next.color);
    if (this.waiting.length) return;
    clock.cancel(this.timer);
    this.timer = 0;
  }

  private settle(): void {
    this.children.forEach((line, i) => {
      line.y = i * PITCH;
    });
  }
}
