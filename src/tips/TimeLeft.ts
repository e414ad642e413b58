import { clock } from '../engine/clock';
import { Label } from '../engine/Label';
import { DateUtil } from '../util/DateUtil';
import { getCol } from '../util/logic/colours';

/** How long something still lasts, second by second, and when it ended. */
export class TimeLeft extends Label {
  private readonly timer: number;

  /** The end is in seconds of the server's time. */
  constructor(private readonly end: number) {
    super({ size: 14 });
    this.show();
    this.timer = clock.every(1000, () => this.show());
  }

  private show(): void {
    const seconds = DateUtil.leftServerTime(this.end);
    this.color = getCol(seconds > 0 ? 9 : 49);
    this.text = seconds > 0 ? `剩余时间：${DateUtil.getLeftTimeStr3(seconds)}` : `${DateUtil.getTimeStrYMDHM(this.end)} 到期`;
  }

  override dispose(): void {
    clock.cancel(this.timer);
    super.dispose();
  }
}
