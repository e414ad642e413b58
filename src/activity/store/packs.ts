import { type Cell, rowsOf, type Table } from '../../config/cm';
import type { ActivityRow, PackconditionRow } from '../../config/rows';
import { splitNum, splitText } from '../../config/split';
import { activityTimes, cm, gd } from '../../core/live';
import { present } from '../../core/present';
import { Reward } from '../../core/Reward';
import type { In } from '../../net/records';
import { boughtOf, leftOf, type PurchaseRow } from '../../util/conditions/purchase';
import { Logic } from '../../util/Logic';
import type { ActivityData, GoalBean } from '../ActivityData';
import type { BonusRow } from '../pages/packs/goals/ActivityCountGift';

declare module '../../config/rows' {
  interface PackconditionRow {
    id: number;
    group: number;
    cost?: Cell;
  }
}

declare module '../../util/conditions/purchase' {
  interface PurchaseRow {
    /** Packs of one model are shown together. */
    model?: number;
  }
}

declare module '../../config/cm' {
  interface Cm {
    /** Pairs of packs: a free one, and one that costs something. */
    packcondition: Table<Table<PackconditionRow>>;
    /** Rewards for buying a pack so many times, by activity and pack. */
    purchaseReward: Table<Table<Table<BonusRow>>>;
  }
}

type Pack = In<4345>['packList'][number] & object;

declare module '../ActivityData' {
  interface ActivityData {
    purchaseGiftData?: Record<number, number>;
    giftCountData?: Record<number, (In<4269>['BeanList'][number] & object)[]>;
    packConditionData?: Record<number, Record<number, Pack>>;
    packData?: Record<number, Record<number, Pack>>;
    // Payments of the day by activity
    dailyRechargeInfo?: Record<number, number>;
    dailyRechargeDay?: Record<number, number>;
    dailyRechargeCount?: Record<number, number>;
    dailyRechargecoinCount?: Record<number, number>;
    oneRechargeInfor?: Record<number, Record<number, NonNullable<In<4123>['infoList'][number]>>>;
    /** Packs that the server has opened for the player, by activity. */
    conditionGiftData?: Record<number, { purchaseId: number; startTime: number }[]>;
    wuyouLinkAct?: number[];
    trolleylimit?: In<4253>;
    shenzhuangzlGoals?: Record<number, GoalBean[]>;
  }
}

const REBATE = { page: 39, group: 114 } as const;
const SUMS = { page: 170, group: 1 } as const;
const TAKEN = 1;

const isFull = (pack: Pack | undefined): boolean => !!pack && pack.count >= pack.maxCount;
const runs = (activity: number, show: boolean): boolean => {
  const row = cm.activitys[activity];
  return !!row && activityTimes.checkActivityState(row, show);
};

/** The packs that are offered, by model. */
function models(activity: number): Map<number, PurchaseRow[]> {
  const groups = new Map<number, PurchaseRow[]>();
  if (!runs(activity, false)) return groups;
  const offered = rowsOf(cm.purchase[activity]).filter(({ show }) => show && Logic.checkCondition(show));
  for (const pack of offered.sort((one, other) => (one.model ?? 0) - (other.model ?? 0) || one.id - other.id))
    groups.set(pack.model ?? 0, [...(groups.get(pack.model ?? 0) ?? []), pack]);
  return groups;
}
const isLeft = (packs: readonly PurchaseRow[]): boolean => packs.some(pack => leftOf(pack) > 0);

/** Packs, gifts and rewards for payments. */
export const packs = {
  /** Groups of packs as a page shows them: what is sold out comes last. */
  getAllgifts(activityId: number): PurchaseRow[][] {
    const groups = [...models(activityId).values()];
    return [...groups.filter(isLeft), ...groups.filter(group => !isLeft(group))];
  },
  /** Groups of packs that can still be bought. */
  getyihuoGifts(activityId: number): PurchaseRow[][] {
    return [...models(activityId).values()].filter(isLeft);
  },

  updatePurchaseGift({ activityId, isReward }: In<4275>): void {
    (this.purchaseGiftData ??= {})[activityId] = isReward;
    gd.angler.redraw();
    this.tell('purchaseGift');
  },
  /** Everything was bought, and the bonus for it waits. */
  checkPurchaseGiftHint(activityId: number): boolean {
    if (Number(cm.activitys[activityId]?.param3) === 1) return false;
    const offered = rowsOf(cm.purchase[activityId]).filter(({ show }) => Logic.checkCondition(show));
    const isBought = (pack: PurchaseRow) => boughtOf(pack) > 0;
    return offered.length > 0 && offered.every(isBought) && this.purchaseGiftData?.[activityId] === 0;
  },
  checkOnePurchaseShow(activityId: number): boolean | undefined {
    const [first] = rowsOf(cm.purchase[activityId]);
    return first && leftOf(first) >= 1;
  },

  updateGiftCount({ activityId, BeanList }: In<4269>): void {
    (this.giftCountData ??= {})[activityId] = present(BeanList);
    this.tell('giftCounts');
  },
  getGiftReward(activityId: number, rechargeId: number) {
    return this.giftCountData?.[activityId]?.find(gift => gift.rechargeId === rechargeId);
  },
  /** A reward for buying a pack exactly so often waits. */
  checkCountGiftHint(activityId: number, purchaseId: number): boolean {
    const gift = this.getGiftReward(activityId, purchaseId);
    return (
      !!gift && rowsOf(cm.purchaseReward[activityId]?.[purchaseId]).some(({ time }) => gift.count === time && !gift.reward.includes(time))
    );
  },
  checkEveryDayLimitHint({ id }: ActivityRow): boolean {
    return rowsOf(cm.purchaseReward[id]).some(tiers => {
      const [first] = rowsOf(tiers);
      const gift = first && this.getGiftReward(id, first.purchase);
      return !!gift && gift.count === first.time && !gift.reward.includes(first.time);
    });
  },

  updatePackConditionData({ activity, packList }: In<4345>): void {
    const known = ((this.packConditionData ??= {})[activity] ??= {});
    for (const pack of present(packList)) known[pack.id] = pack;
    gd.angler.checkLevelGiftHint(activity);
    this.tell('packConditions');
  },
  getPackConditionState(activityId: number, packId: number): boolean {
    return !packId || isFull(this.packConditionData?.[activityId]?.[packId]);
  },
  /** The free and the paid pack of each group. */
  getPackConditionCfg(activityId: number): (PackconditionRow | undefined)[][] {
    const pairs: (PackconditionRow | undefined)[][] = [];
    for (const pack of rowsOf(cm.packcondition[activityId])) (pairs[pack.group] ??= [undefined, undefined])[Number(!!pack.cost)] = pack;
    return pairs;
  },

  updatePackData({ activity, packList }: In<4370>): void {
    const known = ((this.packData ??= {})[activity] ??= {});
    for (const pack of present(packList)) known[pack.id] = pack;
    gd.angler.checkPackGiftHint(activity);
    this.tell('conditionPacks');
  },
  getPackState(activityId: number, index: number): boolean {
    const known = this.packData?.[activityId];
    return !!known && (index === 0 || isFull(known[index]));
  },

  setDailyRecharge({ activityId, hasReward, day, count, coinCount }: In<4203>): void {
    (this.dailyRechargeInfo ??= {})[activityId] = hasReward;
    (this.dailyRechargeDay ??= {})[activityId] = day;
    (this.dailyRechargeCount ??= {})[activityId] = count;
    (this.dailyRechargecoinCount ??= {})[activityId] = coinCount;
    this.tell('dailyRecharge');
  },
  checkDailyRecharge(activityId: number): boolean {
    if (!runs(activityId, true)) return false;
    if (this.checkYhRewardBean(activityId)) return true;
    return this.dailyRechargeInfo?.[activityId] !== TAKEN && !this.isFirstOpenLim[activityId];
  },

  updateOneRecharge({ activityId, infoList }: In<4123>): void {
    (this.oneRechargeInfor ??= {})[activityId] = Object.fromEntries(present(infoList).map(one => [one.id, one]));
    this.tell('oneRecharge');
  },
  checkOneRechargeHint(): boolean {
    return rowsOf(this.oneRechargeInfor).some(awards => rowsOf(awards).some(({ CanReward }) => CanReward));
  },
  getMonthRechargeGoal(activityId: number, goal: number): GoalBean | undefined {
    return present(this.monthRechargeData[activityId]?.goalList ?? []).find(one => one.goal === goal);
  },

  setLianChongData(record: In<4262>): void {
    const { activityId, beanList } = record;
    (this.lianchongData ??= {})[activityId] = record;
    const groups = ((this.lianchongBean ??= {})[activityId] ??= {});
    for (const bean of present(beanList)) groups[bean.group] = bean;
    this.tell('consecutive');
  },
  setLimitGift(record: In<4191>): void {
    this.limitGiftInfo[record.activityId] = record;
    this.tell('gifts');
  },
  setStarGift(record: In<4199>): void {
    (this.starGiftInfo ??= {})[record.activityId] = record;
    this.tell('starGift');
  },
  updateConditionGift(list: In<4279>): void {
    for (const { activity, giftList } of present(list)) (this.conditionGiftData ??= {})[activity] = present(giftList);
  },
  /** The gift against worries names the activities that it goes with. */
  updateWuYouGiftData({ activity, isBuy }: In<4326>): void {
    (this.wuyouGift ??= {})[activity] = isBuy;
    this.wuyouLinkAct ??= splitNum(splitText(cm.activitys[activity]?.param, '|')[0]);
    this.tell('carefree');
  },
  isWuYouLinkAct(activityId: number): boolean {
    return !!this.wuyouLinkAct?.includes(activityId);
  },

  updateRechargeRewardInfo({ activityId, count }: In<4297>): void {
    (this.rechargeRewardInfo ??= {})[activityId] = count;
    this.tell('rechargeRewards');
  },
  updateRechangeOptData(record: In<4322>): void {
    const { activityId, chooseInfo } = record;
    (this.rechangeOptData ??= {})[activityId] = record;
    (this.rechangeOptReward ??= {})[activityId] = Object.fromEntries(present(chooseInfo).map(({ group, cfgId }) => [group, cfgId]));
    gd.angler.checkRechangeOpHint(activityId);
    this.tell('rechargeOptions');
  },

  setTwoBoxReward(items: In<4207>): void {
    this.tell('boxPrizes', items);
  },
  setTwoBoxRewardCnt(list: In<4208>): void {
    for (const box of present(list)) (this.twoBoxCntData ??= {})[box.type] = box;
    gd.angler.checkTwoBoxHint();
    this.tell('boxCounts', list);
  },

  updatetrolleyarr(record: In<4254>): void {
    this.trolleyarr = record;
    gd.angler.redraw();
    this.tell('cart');
  },
  updatetrolleylimit(record: In<4253>): void {
    this.trolleylimit = record;
    this.tell('cart');
  },

  setGodEquipRent({ activityId, haveBox, gifts, goalList }: In<4198>): void {
    (this.szzlGiftInfo ??= {})[activityId] = haveBox;
    (this.hasBuyGifts ??= {})[activityId] = gifts;
    (this.shenzhuangzlGoals ??= {})[activityId] = present(goalList);
    gd.angler.checkShenZhuangZlHint(activityId);
    this.tell('rent');
  },
  getShenZhuangzlGoalbean(activityId: number, goal: number): GoalBean | undefined {
    return this.shenzhuangzlGoals?.[activityId]?.find(one => one.goal === goal);
  },

  /** A gift that surprises: its page opens with the first states. */
  updateSurpriseGift({ activityId, giftBean, tokenBean }: In<4111>): void {
    const taken = Object.fromEntries(present(giftBean).map(gift => [gift.cfgId, gift]));
    this.dayGiftBean = { ...this.dayGiftBean, [activityId]: taken };
    const states = present(tokenBean);
    if (states.length > 0) this.sTokenBean[activityId] = Object.fromEntries(states.map(({ cfgId, state }) => [cfgId, state]));
    this.tell('packs', activityId);
  },
  /** The gifts of an activity that can be taken. */
  checkSurGIftHint(activityId: number): boolean {
    const states = { ...this.sTokenBean[activityId], ...this.dayTokenBean[activityId] };
    return !this.isFirstOpenLim[activityId] || Object.values(states).includes(1);
  },
  rechargeRewardHint(): boolean {
    return gd.recharge.checkDayPayState();
  },
  lcRechargeRewardHint(): boolean {
    const pages: number[] = [REBATE.page, SUMS.page];
    const rows = Object.keys(this.activitygroups[SUMS.group] ?? {}).map(id => cm.activitys[id]);
    return (
      gd.recharge.checkDayPayState() ||
      rows.some(
        row =>
          row &&
          pages.includes(row.showType) &&
          runs(row.id, true) &&
          Logic.checkCondition(row.conditions) &&
          this.checkYhRewardBean(row.id),
      )
    );
  },

  /** The rebate with something left to claim, or else the last. */
  getfanliAct(): ActivityRow | undefined {
    return this.unclaimed(REBATE.group, row => row.showType === REBATE.page);
  },
  unclaimed(group: number, isMeant: (row: ActivityRow) => boolean): ActivityRow | undefined {
    const ids = Object.keys(this.activitygroups[group] ?? {});
    const rows = ids.flatMap(id => cm.activitys[id] ?? []).filter(isMeant);
    const hasLeft = ({ id }: ActivityRow) =>
      (cm.activitygoals[id] ?? []).some(goal => (this.getActivityBean(id, goal.goal, goal.type)?.rewardState ?? 2) < Reward.taken);
    return rows.find(hasLeft) ?? rows.at(-1);
  },
} satisfies ThisType<ActivityData>;
