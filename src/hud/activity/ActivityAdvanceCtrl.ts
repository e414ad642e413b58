/*
 * Builds the notice for one activity, and gives the measures and the placement that the dragon's
 * notice shares. Filling it picks one of three ways from the row it was opened with: close at
 * once, count down to the start, or show the activity as running. The clock to the start hands
 * over to begin(), which sets the clock that closes the notice at the end. Closing goes through
 * the shared reminders, which hold the open notices and set their row.
 */
import type { DailyActivityRow } from '../../config/rows';
import { advanceNotice } from '../../core/doors';
import { gd, mStage, reminders } from '../../core/live';
import { ResUrl } from '../../core/ResUrl';
import { js_gameVars } from '../../core/settings';
import { skin, withSkin } from '../../engine/skin';
import { homePlaces } from '../../ui/homePlaces';
import { PopUpBase } from '../../ui/PopUpBase';
import type { UIBase } from '../../ui/UIBase';
import { DateUtil } from '../../util/DateUtil';
import { Logic } from '../../util/Logic';
import { endsIn, startsIn } from './ActiveAlertUtil';
import { ButtonClock } from './ButtonClock';

/** Notices stand side by side: each is as wide as their places allow. */
export const NOTICE = { w: 185, h: 80 } as const;
/**
 * 195 from one notice to the next, leftwards: the first stands at stageWidth - 235, the second at
 * stageWidth - 430. The close button reaches to 160 + 32 = 192, so the gap keeps it off the
 * neighbour.
 */
const PITCH = NOTICE.w + 10;

/** Gives a notice its place in their row, which begins at the right. */
export const placeNotice = (notice: UIBase, at = 0): void =>
  homePlaces.stand(notice, { wish: () => ({ x: mStage.stageWidth - 235 - PITCH * at, y: 180 }) });

const ActivityAdvanceSkin = skin('ActivityAdvanceSkin', {
  ...NOTICE,
  parts: {
    bg: { kind: 'image', source: 'ui:frame.plain', ...NOTICE },
    img: { kind: 'image', w: 40, h: 40, at: [8, 8], touch: false },
    txt_name: { style: 'strong', size: 14, at: [54, 4], w: 100 },
    timeLabel: { kind: 'label', size: 13, color: '#F4C566', at: [54, 24], w: 122 },
    stateLabel: { kind: 'label', size: 12, color: '#62E06A', at: [12, 53], w: 104 },
    btn_go: { text: '前往', look: 'main', size: 13, w: 56, h: 26, at: [120, 50] },
    closeBtn: { kind: 'button', look: 'close', w: 32, h: 32, at: [160, -8] },
  },
});

/** Bosses that come again rather than begin. */
const COME_AGAIN = [5001, 5006] as const;

/** The time of the day with room around its colon. */
const dayTime = (minutes: number): string => DateUtil.getTimeStr2(minutes).replace(':', ' : ');

/** Tells about an activity that begins soon or has begun, and leads to it. */
export class ActivityAdvanceCtrl extends withSkin(PopUpBase, ActivityAdvanceSkin) {
  private readonly untilStart = new ButtonClock(
    left => {
      const { id } = this.cfg!;
      // The two ids are the ends of a range, both included: 5003 counts as well.
      const again = id >= COME_AGAIN[0] && id <= COME_AGAIN[1];
      this.timeLabel.text = `${DateUtil.getTimeStrHMS(left)}${again ? ' 后刷新' : ' 后开启'}`;
      this.stateLabel.text = '';
    },
    () => this.begin(),
  );
  /**
   * Silent while it runs, since begin() has already written the hours.
   */
  private readonly untilEnd = new ButtonClock(
    () => {},
    () => this.closeAlert(),
  );

  private get cfg(): DailyActivityRow | undefined {
    return advanceNotice.toldTo(this)[0];
  }

  protected override myCreated(): void {
    this.addAutoEventListener(() => this.go(), this.bg, this.btn_go);
    this.addAutoEventListener(() => this.dismiss(), this.closeBtn);
    this.keep(this.untilStart);
    this.keep(this.untilEnd);
  }

  override refr(): void {
    this.showInfo();
  }

  showInfo(): void {
    const { cfg } = this;
    if (!cfg) return;
    this.txt_name.text = (js_gameVars.WXGS && cfg.nameSh) || cfg.name;
    this.img.source = cfg.icon ? ResUrl.url(cfg.icon, 33) : null;
    this.txt_name.x = this.timeLabel.x = cfg.icon ? 54 : 14;
    // The clocks want a moment of the server, not a duration: 90 seconds to go at second 1000
    // means counting to 1090. They tick at once, so the label is filled without waiting a second.
    if (endsIn(cfg) <= 0) this.closeAlert();
    else if (startsIn(cfg) > 0) this.untilStart.countTo(DateUtil.serverNow() / 1000 + startsIn(cfg));
    else this.begin();
  }

  private begin(): void {
    const { startTime, overTime } = this.cfg!;
    this.timeLabel.text = `${dayTime(startTime)} - ${dayTime(overTime)}`;
    this.stateLabel.text = '正在进行中';
    this.untilEnd.countTo(DateUtil.serverNow() / 1000 + endsIn(this.cfg!));
  }

  private go(): void {
    // Taken before the notice closes, so that following the link doesn't depend on a view already
    // put away.
    const link = this.cfg?.link;
    this.dismiss();
    Logic.checkLinkOpen2(link);
  }

  private dismiss(): void {
    // Set when the player closes or follows the notice; a clock that runs out goes straight to
    // closeAlert().
    gd.union.closeActivityAvce = true;
    this.closeAlert();
  }

  closeAlert(): void {
    // The reminders must forget the view too: while they hold one for this id, they open no other.
    if (this.cfg) reminders?.closeAdView(this.cfg.id);
    else this.closeUI();
  }

  override onResize(): void {
    // Takes the first place for the moment; the reminders then give each notice they hold its own.
    placeNotice(this);
    reminders.updateActivityUIshow();
  }
}
