import { rowsOf } from '../../config/cm';
import type { ActivityRow } from '../../config/rows';
import { rowsWith } from '../../config/rowsWith';
import { limitedSurprise, superGift, timedGifts } from '../../core/doors';
import { activityTimes, cm, gd } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import type { Label } from '../../engine/Label';
import type { Part } from '../../engine/skin';
import { ActivityModel } from '../../net/modules/ActivityModel';
import { turns } from '../../ui/turns';
import { DateUtil } from '../../util/DateUtil';
import { Logic } from '../../util/Logic';
import type { NameMovieClip } from '../../util/NameMovieClip';
import { ButtonClock } from '../activity/ButtonClock';
import { loop } from '../loop';
import { from, onEach, type WindowPart } from '../WindowPart';
import type { H5RightActiveCtrl } from './H5RightActiveCtrl';
import { promo, promoHint, promoIcon, promoLine } from './promo';

export const timedGiftParts = {
  xsjxGro: promo,
  icon_xsjx: { ...promoIcon, source: 'ui:activity:magic-lamp', in: 'xsjxGro' },
  txt_xsjx: { ...promoLine, in: 'xsjxGro' },
  img_hint0: { ...promoHint, in: 'xsjxGro' },
  czhlGro: promo,
  icon_czhl: { ...promoIcon, source: 'ui:activity:present', in: 'czhlGro' },
  txt_czhl: { ...promoLine, text: '超值豪礼', in: 'czhlGro' },
  img_hint1: { ...promoHint, in: 'czhlGro' },
  xslbGro: promo,
  icon_xslb: { ...promoIcon, source: 'ui:activity:stopwatch', in: 'xslbGro' },
  txt_xslb: { ...promoLine, in: 'xslbGro' },
  img_hint4: { ...promoHint, in: 'xslbGro' },
} as const satisfies Record<string, Part>;

const SURPRISE = 550;
const SUPER_GROUP = 568;
const LIMITED = 230_001;

const isOpen = (row: ActivityRow | undefined): boolean =>
  !!row && activityTimes.checkActivityState(row) && Logic.checkCondition(row.conditions);

/** What the goals of an activity say: one can be claimed, or all were. */
function goalsOf(activity: number): { waits: boolean; over: boolean } {
  const states = (cm.activitygoals[activity] ?? []).map(({ id, goal, type }) => gd.activity.getActivityBean(id, goal, type)?.rewardState);
  return { waits: states.includes(1), over: states.every(state => state === 2) };
}

const countIn = (label: Label, ended: () => void): ButtonClock =>
  label.keep(
    new ButtonClock(left => {
      label.text = DateUtil.getTimeStrHMS(left);
    }, ended),
  );

/** Gifts that are offered for a time. */
export class TimedGifts implements WindowPart {
  private readonly surpriseTime: ButtonClock;
  private readonly limitedTime: ButtonClock;
  private SuperGiftId = 0;
  private superEffect?: NameMovieClip;
  /** The second at which the zone was asked to let the limited gift begin: once, whatever it answers. */
  private limitedAsked = 0;

  readonly hears = [
    from(gd.fame, {
      titleOnRole: () => {
        this.checkShowSuperGift();
        this.showXSLB();
      },
    }),
    from(gd.serv, {
      day: () => {
        this.checkShowSuperGift();
        this.showXSLB();
      },
    }),
    from(gd.player, {
      ...onEach(['experienceAndLevel', 'buttonBox'], () => {
        this.checkShowSuperGift();
        this.showXsjx();
        this.showXSLB();
      }),
    }),
    from(gd.activity, {
      ...onEach(['recycled', 'hostButton'], () => {
        this.showXsjx();
        this.showXSLB();
      }),
      started: () => this.showXSLB(),
      ...onEach(['activity', 'goal', 'goalBeside'], () => this.showHints()),
    }),
    from(gd.recharge, { purchases: () => this.showXSLB() }),
  ];

  constructor(private readonly panel: H5RightActiveCtrl) {
    this.surpriseTime = countIn(panel.txt_xsjx, () => {
      turns.withdraw(limitedSurprise);
      panel.xsjxGro.visible = false;
    });
    this.limitedTime = countIn(panel.txt_xslb, () => {
      panel.xslbGro.visible = panel.img_hint4.visible = false;
    });
    const tap = panel.addAutoEventListener.bind(panel);
    tap(() => limitedSurprise.open(), panel.xsjxGro);
    tap(() => superGift.open(null, this.SuperGiftId), panel.czhlGro);
    tap(() => timedGifts.open(), panel.xslbGro);
  }

  refr(): void {
    this.showXsjx();
    this.showXSLB();
    this.checkShowSuperGift();
  }

  /** The limited surprise; its window opens by itself once. */
  private showXsjx(): void {
    const { xsjxGro } = this.panel;
    if (js_gameVars.banshu || xsjxGro.visible || !isOpen(cm.activitys[SURPRISE])) return;
    xsjxGro.visible = true;
    const running = rowsOf(gd.activity.conditionActivity).find(({ activityId }) => activityId === SURPRISE);
    if (running) {
      this.surpriseTime.countTo(running.endTime);
      this.showHints();
    }
    if (!xsjxGro.visible || gd.activity.xsjxShow) return;
    gd.activity.xsjxShow = true;
    turns.offer(limitedSurprise, () => limitedSurprise.open());
  }

  /** Offers whose rewards were all claimed go. */
  private showHints(): void {
    const { xsjxGro, czhlGro, img_hint0, img_hint1 } = this.panel;
    if (xsjxGro.visible) {
      const { waits, over } = goalsOf(SURPRISE);
      img_hint0.visible = waits;
      if (over) {
        xsjxGro.visible = false;
        this.surpriseTime.clearTime();
        this.checkShowSuperGift();
      }
    }
    if (czhlGro.visible && cm.activitygoals[this.SuperGiftId]) {
      const { waits, over } = goalsOf(this.SuperGiftId);
      img_hint1.visible = waits;
      czhlGro.visible = !over;
    }
  }

  private checkShowSuperGift(): void {
    const { czhlGro } = this.panel;
    this.SuperGiftId = rowsWith(cm.activitys, 'group', SUPER_GROUP).find(isOpen)?.id ?? 0;
    czhlGro.visible = this.SuperGiftId > 0;
    if (czhlGro.visible) {
      this.superEffect ??= loop(czhlGro, 'superGiftEff', [-40, -40], [29, 23], 0);
      this.showHints();
    } else {
      this.superEffect?.dispose();
      this.superEffect = undefined;
    }
  }

  /** The limited gift begins when the player first meets its condition. */
  private showXSLB(): void {
    const row = cm.activitys[LIMITED];
    if (js_gameVars.banshu || !row) return;
    const { PurchaseInfo } = gd.recharge;
    const bought = [LIMITED, ...Object.keys(cm.purchase[LIMITED] ?? {})].some(id => PurchaseInfo[Number(id)]);
    const now = DateUtil.serverNow() / 1000;
    const lasts = Number(row.param) || 0;
    let start = gd.activity.activityTimeInfo[LIMITED];
    const offered = !bought && (Logic.checkCondition(row.conditions) || (start !== undefined && start + lasts > now));
    this.panel.xslbGro.visible = offered;
    if (!offered) {
      this.panel.img_hint4.visible = false;
      turns.withdraw(timedGifts);
      timedGifts.close();
      this.limitedAsked = 0;
      return this.limitedTime.clearTime();
    }
    if (!start && !this.limitedAsked) {
      this.limitedAsked = Math.floor(now);
      ActivityModel.ins().send184(LIMITED);
      turns.offer(timedGifts, () => timedGifts.open());
    }
    start ||= this.limitedAsked;
    this.limitedTime.countTo(start + lasts);
  }
}
