import { gd, mStage, uim } from '../core/live';
import { clock } from '../engine/clock';
import { gameHeight } from '../ui/gameHeight';
import { CommonInsTimeOut } from '../util/CommonInsTimeOut';
import { DateUtil } from '../util/DateUtil';

/** The line lies where windows of this type do. */
const WINDOW = 800;
const WIDTH = 600;

/** Tells how long the training room stays open. */
export class TrainRoomClock {
  private label: CommonInsTimeOut | null = null;
  private timeCount = 0;

  /** The end has been told; it may have passed. */
  show(): void {
    if (!this.label) {
      this.label = uim.getLayerByUIType(WINDOW).addChild(new CommonInsTimeOut());
      this.label.setPosition((mStage.stageWidth - WIDTH) >> 1, Math.floor(gameHeight() / 5));
    }
    clock.cancel(this.timeCount);
    this.timeCount = this.tick() ? clock.every(1000, () => this.tick() || this.stop()) : 0;
  }

  /** False when the time is over. */
  private tick(): boolean {
    const left = Math.max(0, gd.player.timeStamp - Math.floor(DateUtil.serverNow() / 1000));
    this.label!.data = `结束倒计时： ${DateUtil.getTimeStrHMS(left)}`;
    return left > 0;
  }

  private stop(): void {
    clock.cancel(this.timeCount);
    this.timeCount = 0;
  }

  dispose(): void {
    this.stop();
    this.label?.dispose();
    this.label = null;
  }
}
