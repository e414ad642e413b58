import { type Cell, rowsOf, type Table } from '../../config/cm';
import type { ActivitymilinRow, ActivityRow, DoublegoalsRow, FuliwheelRow } from '../../config/rows';
import { splitNum } from '../../config/split';
import { feature } from '../../core/features';
import { cm, gd } from '../../core/live';
import { Reward } from '../../core/Reward';
import type { AnglerData } from '../../ui/AnglerData';
import { entered } from '../../ui/hints/hint';
import { isRunning } from '../../ui/hints/running';
import { covered } from '../../ui/hints/steps';
import { Logic } from '../../util/Logic';
import { huntCosts } from '../huntCosts';
import { passReward } from './passes';

declare module '../../config/rows' {
  interface FuliwheelRow {
    /** What can pay for it: "item#count|item#count". */
    cost?: Cell;
  }
  interface DoublegoalsRow {
    id: number;
    goals: number;
  }
  interface ActivitymilinRow {
    rechargeid?: number;
  }
}

declare module '../../config/cm' {
  interface Cm {
    /** Costs of the draws of a page, one behind the other. */
    fuliwheel: Table<Table<FuliwheelRow>>;
    /** Goals (1) and rewards for points (2) of an activity. */
    doublegoals: Table<Table<Table<DoublegoalsRow>>>;
    activitymilin: Table<Table<ActivitymilinRow>>;
  }
}

/** The goals of a prize wheel come in blocks, one a stage. */
const BLOCK = 6;

const stateOf = (activity: number, { goal, type }: { goal: number; type: number }): number =>
  gd.activity.getActivityBean(activity, goal, type)?.rewardState ?? 0;
const seenToday = (activity: number): boolean => !!gd.activity.isFirstOpenLim[activity];
const holds = (itemId: Cell, count = 1): boolean => gd.bag.getCount(Number(itemId ?? 0), true) >= count;

/** Asked by the page of an activity, and by its button, whether there is something to do. They set no flag. */
const pages = {
  /** A prize wheel: a ticket, or a goal of the present stage. */
  newPrizeWheelRed(activity: number): boolean {
    if (holds(cm.activitys[activity]?.param)) return true;
    const goals = cm.activitygoals[activity] ?? [];
    const stage = goals.slice(0, BLOCK).findLast(goal => stateOf(activity, goal) !== 2)?.type ?? 1;
    return goals.slice(BLOCK * (stage - 1), BLOCK * stage).some(goal => stateOf(activity, goal) === 1);
  },

  /** Several battle passes on one page. */
  checkChaoZHijjHint(row: ActivityRow): boolean {
    return entered() && !!gd.activity.checkIsOpenActivity(row.id) && isRunning(row) && splitNum(row.param).some(passReward);
  },

  /** Goals, and rewards for their points. */
  checkActivityTreeGoalHint(activity: number): boolean {
    const data = gd.activity.doubleGoalsData?.[activity];
    if (!data || !gd.activity.checkIsOpenActivity(activity)) return false;
    const { 1: goals, 2: rewards } = cm.doublegoals[activity] ?? {};
    return (
      rowsOf(goals).some(row => data[row.goals]?.rewardState === Reward.ready) ||
      rowsOf(rewards).some(row => !data.scoreReward.includes(row.id) && data.score >= row.goals)
    );
  },

  /** The next egg can be paid. */
  checkEggRed(row: ActivityRow): boolean {
    const broken = Object.keys(gd.activity.goldEggInfor?.[row.id] ?? {}).length;
    return covered(cm.fuliwheel[row.id]?.[broken + 1]?.cost, true);
  },

  /** The next capsule can be paid, and there is one. */
  checkNiuDanHint(row: ActivityRow): boolean {
    const data = gd.activity.niuDanData;
    if (!data?.itemCount.some(prize => prize.count > 0)) return false;
    return covered(cm.fuliwheel[row.id]?.[data.rewards.length + 1]?.cost);
  },

  /** A treasure hunt: some ticket is enough for one of its three draws. */
  checkXunBaoCostHint1(activity: number): boolean {
    return huntCosts(cm.activitys[activity]).some(({ itemId, counts }) => counts.slice(0, 3).some(count => holds(itemId, count)));
  },

  /** Welfare bosses with attempts. */
  checkFuLiBossHint(activity: number): boolean {
    if (!gd.activity.checkIsOpenActivity(activity)) return false;
    const attempts = gd.activity.fuLiBossData?.[activity];
    return splitNum(cm.activitys[activity]?.param).some(
      id => (attempts?.[id] ?? 0) > 0 && cm.duplicate[id] && Logic.checkCondition(cm.duplicate[id]?.showCondition),
    );
  },

  /** A free reward of the grand ceremony: its levels are the rows in their order. */
  checkActivityShengDianHint(activity: number): boolean {
    const data = gd.activity.shengDianData;
    if (!data || !gd.activity.checkIsOpenActivity(activity)) return false;
    return Object.entries(cm.activitymilin[activity] ?? {}).some(
      ([key, row], at) => at < data.level && !row?.rechargeid && !data.hasReward.includes(Number(key)),
    );
  },

  /** Naming the zone: the page wasn't seen today, its reward waits, or the player may choose the name. */
  checkGuanMingHint(row: ActivityRow): boolean {
    const { zaraGuanmingInfo: naming, zaraGuanmingMoneyInfo: paid, zaraGuanmRewards: taken } = gd.activity;
    const [, needed = Number.POSITIVE_INFINITY] = splitNum(row.param);
    if (!seenToday(row.id) || ((paid?.totalRecharge ?? 0) >= needed && !taken?.[needed])) return true;
    return naming?.statue === 0 && String(naming.rid) === String(gd.player.uid);
  },

  /** Month cards on a page that wasn't seen today: without a card it invites to one. */
  checkMonthCardHint2(activity: number): boolean {
    if (!entered() || seenToday(activity)) return false;
    const cards = rowsOf(gd.activity.MonthCardDic);
    return cards.some(card => card.expiredTime) ? this.MonthCardHint : cards.length > 0;
  },
} satisfies ThisType<AnglerData>;

type Pages = typeof pages;
declare module '../../ui/AnglerData' {
  interface Hints extends Pages {}
}

feature({ hints: pages });
