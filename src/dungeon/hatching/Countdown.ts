import { clock } from '../../engine/clock';
import { DateUtil } from '../../util/DateUtil';

/** Tells a number of seconds at once, and every second how many are left. */
export class Countdown {
  private timer = 0;

  constructor(private readonly tell: (left: number) => void) {}

  from(seconds: number): void {
    this.dispose();
    const end = DateUtil.endIn(seconds);
    this.tell(seconds);
    this.timer = clock.every(1000, () => this.tell(DateUtil.leftServerTime(end)));
  }
  dispose(): void {
    clock.cancel(this.timer);
    this.timer = 0;
  }
}
