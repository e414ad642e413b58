import { clock } from '../../engine/clock';
import type { DisplayObject } from '../../engine/DisplayObject';
import { DateUtil } from '../../util/DateUtil';

/** Tells a number of seconds at once, and every second how many are left. */
export class Countdown {
  private timer = 0;

  constructor(
    private readonly place: DisplayObject,
    private readonly tell: (left: number) => void,
  ) {}

  from(seconds: number): void {
    this.stop();
    const end = DateUtil.endIn(seconds);
    this.tell(seconds);
    this.timer = this.place.every(1000, () => this.tell(DateUtil.leftServerTime(end)));
  }
  stop(): void {
    clock.cancel(this.timer);
  }
}
