import { CallBack0 } from '../../core/callbacks';
import { mStage } from '../../core/live';
import type { Group } from '../../engine/Group';
import { DateUtil } from '../../util/DateUtil';
import { Html } from '../../util/Html';
import { SecondTimerUtil } from '../../util/SecondTimerUtil';
import { NoticeLine } from './NoticeLine';

const TOP = 90;

/** Says how long a timed battle still lasts, second by second, until it is over or called off. */
export class TimeNotice {
  private line: NoticeLine | null = null;
  private task = 0;

  constructor(
    private readonly layer: Group,
    private readonly words: string,
  ) {}

  /** `end` is the end in seconds of server time. */
  showAnnouce(end: number): void {
    this.dispose();
    const line = this.layer.addChild(new NoticeLine());
    this.line = line;
    this.initPosition(mStage.stageWidth);
    const tick = () => {
      const left = end - Math.floor(DateUtil.serverNow() / 1000);
      if (left <= 0) return this.dispose();
      line.setText(`${this.words}${Html.str(DateUtil.getTimeStrHMS(left), 0x01f801)}`);
    };
    tick();
    if (this.line) this.task = SecondTimerUtil.instance.addSecondTask(new CallBack0(tick));
  }

  initPosition(width: number): void {
    this.line?.setPosition(width / 2, TOP);
  }

  dispose(): void {
    SecondTimerUtil.instance.removeTask(this.task);
    this.task = 0;
    this.line?.dispose();
    this.line = null;
  }
}
