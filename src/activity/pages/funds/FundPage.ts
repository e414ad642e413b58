import { gd } from '../../../core/live';
import { ink } from '../../../util/logic/colours';
import { ActivityTimeUtil } from '../../ActivityTimeUtil';
import { ActivityPage } from '../ActivityPage';
import { Countdown } from '../Countdown';
import { isBought } from './fund';

/** A page with funds: paid once, they pay back day by day. It tells how long they are offered while one isn't bought. */
export class FundPage extends ActivityPage {
  private countdown: Countdown | null = null;

  protected override myCreated(): void {
    this.hear(gd.activity, {
      investments: () => {
        this.updateInfo();
        this.showTime();
      },
    });
  }

  protected get funds(): readonly number[] {
    return [this.actMsg.id];
  }

  /** The offer was seen: its red dot goes. */
  protected override ask(): void {
    this.markSeen();
    gd.angler.redraw();
  }
  protected markSeen(): void {
    gd.activity.payTZHint = false;
  }

  protected override showTime(): void {
    this.countdown?.stop();
    const time = ActivityTimeUtil.checkActivityLastTime(this.actMsg);
    this.txt_time.visible = !!time && time.timedis > 0 && !this.funds.every(isBought);
    if (!time || !this.txt_time.visible) return;
    const look = { color: ink.good, ended: () => this.offerEnded(), ...this.timeLook };
    this.countdown = new Countdown(this, this.txt_time, this.actMsg, look);
    this.countdown.start(time);
  }

  protected offerEnded(): void {
    this.txt_time.visible = false;
  }
}
