import { Label } from '../engine/Label';
import { DateUtil } from '../util/DateUtil';
import { getCol } from '../util/logic/colours';

/** How long something still lasts, second by second, and when it ended. */
export class TimeLeft extends Label {
  /** The end is in seconds of the server's time. */
  constructor(private readonly end: number) {
    super({ size: 14 });
    this.show();
    this.every(1000, () => this.show());
  }

  private show(): void {
    const seconds = DateUtil.leftServerTime(this.end);
    this.color = getCol(seconds > 0 ? 9 : 49);
    this.text = seconds > 0 ? `剩余时间：${DateUtil.getLeftTimeStr3(seconds)}` : `${DateUtil.getTimeStrYMDHM(this.end)} 到期`;
  }
}
