import { clock } from '../../engine/clock';
import { DateUtil } from '../../util/DateUtil';

/** Counts down to a time of the server, in seconds. */
export class ButtonClock {
  private timer = 0;
  private ends: number[] = [];

  constructor(
    /** Gets the seconds left, once a second. */
    private readonly show: (left: number) => void,
    private readonly ended: () => void,
  ) {}

  get running(): boolean {
    return this.timer !== 0;
  }

  /** Counts down to a time, and then to each further one that is still ahead. */
  countTo(...ends: (number | undefined)[]): void {
    this.clearTime();
    this.ends = ends.filter(end => end !== undefined);
    if (!this.ends.length) return;
    this.timer = clock.every(1000, () => this.checkTime());
    this.checkTime();
  }

  private checkTime(): void {
    const now = DateUtil.serverNow() / 1000;
    while (this.ends.length && this.ends[0]! <= now) this.ends.shift();
    if (this.ends.length) return this.show(Math.ceil(this.ends[0]! - now));
    this.clearTime();
    this.ended();
  }

  clearTime(): void {
    clock.cancel(this.timer);
    this.timer = 0;
  }
  readonly dispose = (): void => this.clearTime();
}
