import { type Cell, entriesOf, rowsOf, type Table } from '../../config/cm';
import type { ActivityRow } from '../../config/rows';
import { Capability } from '../../core/Capability';
import { activityTimes, cm, gd } from '../../core/live';
import { present } from '../../core/present';
import { Reward } from '../../core/Reward';
import { DAY } from '../../core/time';
import type { In } from '../../net/records';
import { Logic } from '../../util/Logic';
import type { ActivityData } from '../ActivityData';

/** A day of a fund: its words and what it pays. */
export interface FundDayRow {
  activityId: number;
  /** From 1 on. */
  day: number;
  txt: string;
  reward?: Cell;
  /** What it paid at first. */
  rewardshow?: Cell;
}

declare module '../../config/cm' {
  interface Cm {
    payTZ: Table<Table<FundDayRow>>;
  }
}

export type LongItem = NonNullable<In<4295>['totalRewardList'][number]>;

declare module '../ActivityData' {
  interface ActivityData {
    payTZData?: Record<number, In<4050>>;
    /** The offer of a fund was never looked at: of all, and by activity. */
    payTZHint?: boolean;
    payTZHintList?: Record<number, boolean>;
    /** What the server chose for the days of a fund, and for all of them. */
    newShuangTouZi?: Record<number, Record<number, LongItem[]>>;
    touziTotalRewardList?: Record<number, LongItem[]>;
    specialDay?: Record<number, number>;
    touZiAlreadyBought?: Record<number, boolean>;
  }
}

const DRAWN = 1;
const BY_PAGE = 176;
/** Buttons of the home screen that lead to an investment, on the desktop and on the phone, by the kind of its page. */
const BUTTONS: Readonly<Record<number, readonly [desktop: number, phone: number]>> = { 501: [62, 102], 121201: [997, 170] };

/** Funds and investments: paid once, they pay back day by day. */
export const funds = {
  setPayTZData(record: In<4050>): void {
    const { activityId, hasAttend } = record;
    (this.payTZData ??= {})[activityId] = record;
    if (hasAttend && !this.payTZHasBought.includes(activityId)) {
      this.payTZHasBought.push(activityId);
      const group = cm.activitys[activityId]?.group ?? 0;
      (gd.angler.activity_groups[group] ??= {})[activityId] = 0;
    }
    this.tell('investments');
    gd.angler.redraw();
  },

  updateNewShuangTouzi(record: In<4295>): void {
    const { activityId, rewardList, totalRewardList } = record;
    (this.touziTotalRewardList ??= {})[activityId] = present(totalRewardList);
    const days = ((this.newShuangTouZi ??= {})[activityId] ??= {});
    for (const { day, freeReward } of present(rewardList)) days[day] = present(freeReward);
    this.setPayTZData(record);
  },

  setThreeDayTouZi(record: In<4200>): void {
    (this.threeDayTouZiData ??= {})[record.activityId] = record;
    gd.angler.checkTouZi1Hint();
    gd.angler.redraw();
    this.tell('investment');
  },

  checkTouZiReward({ show, activityId }: In<4068>): void {
    const page = cm.activitys[activityId]?.showType;
    if (page === undefined) return;
    ((this.touZiRewardFlag ??= {})[page] ??= {})[activityId] = show;
    if (BUTTONS[page]) this.tell('investmentButton', BUTTONS[page][Number(Capability.mobileUI)]);
  },
  setTZSpecialDay({ specialDay, activityId }: In<4076>): void {
    (this.specialDay ??= {})[activityId] = specialDay;
  },
  setTouZiBuyInfo({ result, activityId }: In<4071>): void {
    (this.touZiAlreadyBought ??= {})[activityId] = result === 1;
  },

  /** Whether a fund that was bought still has days to pay. */
  checkPayTouzi({ id }: Pick<ActivityRow, 'id'>): boolean {
    const fund = this.payTZData?.[id];
    return !!fund?.hasAttend && fund.hasDrawList.filter(state => state === DRAWN).length < rowsOf(cm.payTZ[id]).length;
  },

  /** The day of a fund, from 1 on. */
  getPayTZCurDayByAid(activityId: number): number {
    const begin = this.payTZData?.[activityId]?.beginTime;
    return begin ? Math.max(0, Math.ceil((gd.serv.curZeroTime / 1000 - begin) / DAY)) + 1 : 0;
  },

  checkPayTZHintByAid(activityId: number, askUnbought: boolean): boolean {
    const fund = this.payTZData?.[activityId];
    if (fund?.hasAttend) return fund.hasDrawList.slice(0, this.getPayTZCurDayByAid(activityId)).includes(0);
    if (!askUnbought) return false;
    return cm.activitys[activityId]?.showType === BY_PAGE ? !this.payTZHintList?.[activityId] : (this.payTZHint ?? true);
  },

  /**
   * Of a kind of investment: 1 bought. Of one of its days: 1 pays, 2 paid, 3 is still to come; 0 while nothing was bought.
   * Tables may name kinds and days as text.
   */
  getThreeDayGetState(activityId: number, kind: number | string, dayOfKind?: number | string): number {
    const [type, day] = [Number(kind), dayOfKind === undefined ? undefined : Number(dayOfKind)];
    let bought = false;
    for (const one of present(this.threeDayTouZiData?.[activityId]?.beanList ?? [])) {
      if (one.type !== type) continue;
      bought = one.isActive !== 0;
      if (!bought || day === undefined) return Number(bought);
      const goals = present(one.goalList);
      const goal = goals.find(({ overtime }) => overtime === day)?.goal;
      if (goal) return goal.rewardState;
      if (goals.length > 0) continue;
      if (one.reward.includes(day)) return 2;
      if (day > one.day) return 3;
    }
    return Number(bought);
  },

  /** Who has bought all tiers of an investment can claim one reward more. */
  extraRewardWaits(activityId: number): boolean {
    const isBought = ({ type }: { type: number }): boolean => this.getThreeDayGetState(activityId, type) !== 0;
    return this.threeDayTouZiData?.[activityId]?.otherReward === 0 && rowsOf(cm.activityinvest[activityId]).every(isBought);
  },

  getThreeInvestBuy(activityId: number): boolean {
    return present(this.threeDayTouZiData?.[activityId]?.beanList ?? []).some(one => one.isActive !== 0);
  },

  /** An investment that was bought shows until it has paid all; else while it is offered. */
  isShowTouZiPanel(activityId: number): boolean {
    const bought = entriesOf(cm.activityinvest1[activityId]).filter(([type]) => this.getThreeDayGetState(activityId, Number(type)) === 1);
    if (bought.length > 0)
      return bought.some(([type, days]) => days.some(({ overtime }) => this.getThreeDayGetState(activityId, Number(type), overtime) !== 2));
    const row = cm.activitys[activityId];
    return !!row && activityTimes.checkActivityState(row) && Logic.checkCondition(row.conditions);
  },

  /** An investment is over once each of its goals was claimed. */
  checkFinshTouzi(activityId: number, group: number): boolean {
    const goals = this.activitygroups[group]?.[activityId]?.goalBean ?? [];
    return goals.length > 0 && goals.every(goal => goal.rewardState === Reward.taken);
  },
} satisfies ThisType<ActivityData>;
