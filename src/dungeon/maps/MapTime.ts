import { clock } from '../../engine/clock';
import { Group } from '../../engine/Group';
import { DateUtil } from '../../util/DateUtil';
import { Html } from '../../util/Html';
import { ink } from '../../util/logic/colours';
import { markerLabel, returned } from './MapIcon';

export interface Tomb {
  readonly mid: number;
  readonly x: number;
  readonly y: number;
  /** In seconds of server time. */
  readonly nextReliveTime: number;
}

export const secondsToReturn = (tomb: Tomb): number => DateUtil.leftServerTime(tomb.nextReliveTime);

/** When the monster of a marker comes back. */
export class MapTime extends Group {
  private readonly label = this.addChild(markerLabel(0));
  private timer = 0;
  private tomb: Tomb | null = null;

  constructor() {
    super();
    this.label.x = 25 - this.label.width / 2;
  }

  /** Counts down to the return. */
  showInfo(tomb: Tomb): void {
    this.tomb = tomb;
    this.clearTime();
    this.toUpdateTime();
    if (secondsToReturn(tomb) > 0) this.timer = this.every(1000, () => this.toUpdateTime());
  }

  /** It returns at a time of day. */
  showSpecInfo(tomb: Tomb, time: string): void {
    this.showWhileAway(tomb, `${time}刷新`);
  }
  showSpecInfo1(tomb: Tomb): void {
    this.showWhileAway(tomb, '周末20:30复活');
  }
  private showWhileAway(tomb: Tomb, text: string): void {
    if (secondsToReturn(tomb) > 0) this.label.html = Html.str(text, ink.bad);
    else this.showRefresh();
  }

  showRefresh(): void {
    this.label.html = returned();
  }

  toUpdateTime(): void {
    const left = this.tomb ? secondsToReturn(this.tomb) : 0;
    if (left > 0) {
      this.label.html = Html.str(DateUtil.getTimeStrHMS(left), Html.New106);
      return;
    }
    this.clearTime();
    this.showRefresh();
  }

  clearTime(): void {
    clock.cancel(this.timer);
    this.timer = 0;
  }
}
