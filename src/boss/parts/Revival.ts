import { clock } from '../../engine/clock';
import { Label } from '../../engine/Label';
import { type Part, partKinds, wordsOf } from '../../engine/skin';
import { DateUtil } from '../../util/DateUtil';
import { Html } from '../../util/Html';
import { ink } from '../../util/logic/colours';

declare module '../../engine/skin' {
  interface Kinds {
    /** A line that counts down to the return of a boss. */
    revival: Revival;
  }
}

/** What stands around the time, and in its place once it has passed. */
interface Words {
  before?: string;
  after?: string;
  ready?: string;
  /** How the time itself is written, or what stands in its place. */
  time?(seconds: number): string;
  /** The colour of the countdown. */
  color?: number;
  /** Runs when the time has passed before our eyes. */
  atEnd?(): void;
}

/** Counts the seconds until a boss is back, then says so. */
export class Revival extends Label {
  private timer = 0;

  /** Counts down to a second of the server's time; 0 or none has passed. */
  until(end = 0, { before = '', after = '', ready = '已刷新', time = DateUtil.getTimeStrHMS, color = ink.bad, atEnd }: Words = {}): void {
    clock.cancel(this.timer);
    const tick = (): boolean => {
      const left = end > 0 ? DateUtil.leftServerTime(end) : 0;
      this.html = left > 0 ? before + Html.str(time(left) + after, color) : Html.str(ready, ink.good);
      return left > 0;
    };
    if (!tick()) return;
    this.timer = this.every(1000, () => {
      if (tick()) return;
      clock.cancel(this.timer);
      atEnd?.();
    });
  }

  /** Says something else, without a countdown. */
  say(text: string): void {
    clock.cancel(this.timer);
    this.html = text;
  }
}

Object.assign(partKinds, { revival: (part: Part) => new Revival(wordsOf(part)) });
