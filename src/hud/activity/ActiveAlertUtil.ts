import type { Cell } from '../../config/cm';
import type { DailyActivityRow } from '../../config/rows';
import { gd, reminders } from '../../core/live';
import { Image } from '../../engine/Image';
import { Label } from '../../engine/Label';
import { addresses } from '../../engine/resources';
import { DateUtil } from '../../util/DateUtil';
import { Html } from '../../util/Html';
import type { ActiveButton } from './ActiveButton';
import { ButtonClock } from './ButtonClock';

declare module '../../config/rows' {
  interface DailyActivityRow {
    nameSh?: string;
    icon?: Cell;
  }
}

const WIDTH = 83;
const HEIGHT = 79;
/** The race whose schedule is told while it runs. */
const RACE = 95;

/** Seconds until an activity begins and until it is over; 0 or less has passed. */
export const startsIn = (row: DailyActivityRow): number => DateUtil.getActivityForeshow(row, 0);
export const endsIn = (row: DailyActivityRow): number => DateUtil.getActivityForeshow(row, 1);

/** Lets the button of an announced activity count down, first to its beginning and then to its end. */
export class ActiveAlertUtil {
  private button?: ActiveButton;
  private stateLabel?: Label;
  private cfg?: DailyActivityRow;
  /** Second of the day of the last look at the race's schedule. */
  private looked = 0;
  private readonly untilStart = new ButtonClock(
    left => this.show(left, Html.New165),
    () => this.begin(),
  );
  private readonly untilEnd = new ButtonClock(
    left => {
      this.show(left, Html.New161);
      this.tellSchedule();
    },
    () => this.finish(),
  );

  /** The button that counts. */
  set btn(button: ActiveButton) {
    this.button = button;
    if (this.cfg) this.showInfo();
  }

  init(cfg: DailyActivityRow): void {
    this.cfg = cfg;
    this.showInfo();
  }

  showInfo(): void {
    const { cfg } = this;
    if (!cfg) return console.log('活动预告cfg==null');
    this.clearUI();
    this.dress(cfg);
    const now = DateUtil.serverNow() / 1000;
    if (endsIn(cfg) <= 0) this.finish();
    else if (startsIn(cfg) > 0) this.untilStart.countTo(now + startsIn(cfg));
    else this.begin();
  }

  private dress({ icon, name }: DailyActivityRow): void {
    if (!this.button) return;
    const picture = `actbtn_yg${icon}`;
    if (addresses.of(picture)) {
      const notice = this.button.addChild(new Image(picture, WIDTH, HEIGHT));
      notice.setPosition(-WIDTH / 2, -HEIGHT / 2).touchEnabled = false;
    } else this.button.changeIcon(String(icon), name);
    this.stateLabel = this.button.addChild(new Label({ size: 13, align: 'center', stroke: 1, pitch: 16, wrap: true, color: Html.New160 }));
    this.stateLabel.setPosition(-43, 35).width = 86;
  }

  private show(left: number, color: number): void {
    if (this.stateLabel) this.stateLabel.html = Html.str(DateUtil.getTimeStrHMS(left), color);
  }

  /** The activity runs: its notice opens. */
  private begin(): void {
    if (this.button) reminders?.openAdvance(this.button.btnMsg.id);
    this.untilEnd.countTo(DateUtil.serverNow() / 1000 + endsIn(this.cfg!));
  }

  private finish(): void {
    this.untilEnd.clearTime();
    reminders?.closeAdvance(this.cfg!.id);
    reminders?.checkNext(0);
  }

  /** Tells of each time of the race's schedule that has come since the last look: a look may be late. */
  private tellSchedule(): void {
    if (this.cfg?.id !== RACE) return;
    const second = Math.floor((DateUtil.serverNow() - gd.serv.curZeroTime) / 1000);
    const since = this.looked || second - 1;
    this.looked = second;
    for (const { bets } of gd.peakRace.stages()) if (bets > since && bets <= second) gd.peakRace.stageBegins();
  }

  clearUI(): void {
    this.untilStart.clearTime();
    this.untilEnd.clearTime();
    this.stateLabel?.dispose();
    this.stateLabel = undefined;
  }
}
