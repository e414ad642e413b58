import { type Cell, rowsOf, type Table } from '../../config/cm';
import type { ActivityRow } from '../../config/rows';
import { splitNum, splitText } from '../../config/split';
import { cm, gd } from '../../core/live';
import { consecutive, goalsMet, hunt, hunt2, luxury, neverOpened, type Rule } from '../../hud/activity/groupDots';
import type { In } from '../../net/records';
import { covered } from '../../ui/hints/steps';
import { Logic } from '../../util/Logic';
import { ActivityTimeUtil } from '../ActivityTimeUtil';

/** A pack that becomes cheap after payments. */
export interface OnefoldRow {
  /** What has to be paid for each purchase, in hundredths of a yuan. */
  recharge: number;
  moneyType: number;
  price: number;
  offprice: number;
  reward: Cell;
}

declare module '../../config/cm' {
  interface Cm {
    onefold: Table<OnefoldRow>;
  }
}

declare module '../../util/conditions/purchase' {
  interface PurchaseRow {
    /** 2: the pack that is bought once with money. */
    index?: number;
  }
}

declare module '../ActivityData' {
  interface ActivityData {
    baoJiGiftInfo?: In<4155>;
    /** What lies in the cart. */
    trolleyarr?: In<4254>;
  }
}

const GOAL_PAYMENTS = 17_021;
const CRIT_GIFT = 2002;
const WELFARE_GOALS = 1_010_101;
const TREASURE = 150_001;
const EXCHANGE = 61_101;

/** One rule decides alone, or leaves it to the goals when it says no. */
const orGoals =
  (rule: Rule): Rule =>
  row =>
    rule(row) || reminds(row);
/** A page that reminds of itself shows whether a goal can be claimed. */
const reminds: Rule = row => row.remind === 1 && goalsMet(row);
const claimable = (activity: number): boolean => gd.activity.checkYhRewardBean(activity);
/** Flags that the red-dot store gets with their feature. */
const flag = (name: string): boolean => !!(gd.angler as unknown as Record<string, unknown>)[name];
const runs = (row: ActivityRow | undefined): boolean => !!row && ActivityTimeUtil.checkActivityState(row, false);
const bought = (pack: number): number => gd.recharge.PurchaseInfo[pack]?.count ?? 0;
const fund = (id: number, all: boolean): boolean => gd.activity.checkPayTZHintByAid(id, all);

/** Payments are doubled a number of times. */
const doubled: Rule = row => {
  const record = gd.activity.RechargeDoubleInfo?.[row.id];
  const most = splitNum(row.param)[1];
  if (!record) return !neverOpened(row);
  const { currentDrawRewardCount: drawn, totalRechargeCount: paid } = record;
  return drawn !== most && (neverOpened(row) || paid !== drawn);
};

/** A pack that is cheap for every so much that was paid. */
const discount: Rule = row => {
  const offer = gd.activity.aDiscountInfo?.[row.id];
  if (offer?.state !== 1) return offer?.state === 0 && neverOpened(row);
  const pack = cm.onefold[offer.cfgId];
  if (!(Number(row.param2) > 1) || !pack) return true;
  const earned = Math.floor(offer.totalRechargeCount / 100 / (pack.recharge / 100));
  return earned > offer.count && gd.bag.getCount(pack.moneyType, true) >= pack.offprice;
};

const critGift: Rule = () => {
  const most = splitNum(cm.activitys[CRIT_GIFT]?.param)[2] ?? 0;
  const info = gd.activity.baoJiGiftInfo;
  return gd.angler.baoJiGiftBtnHint || claimable(CRIT_GIFT) || (!!info && flag('firstOpenBaoJiGift') && most > info.buyCount);
};

const naming: Rule = ({ param }) => {
  const { zaraGuanmingInfo: name, zaraGuanmingMoneyInfo: paid, zaraGuanmRewards: taken = {} } = gd.activity;
  if (!name || !paid) return undefined;
  const [, first = 0, , second = 0] = splitNum(param);
  const waits = [first, second].some(amount => paid.totalRecharge >= amount && !(amount in taken));
  return waits || (name.statue === 0 && String(name.rid) === String(gd.player.uid));
};

const threeDays: Rule = ({ id }) => {
  const days = rowsOf(cm.activityinvest[id]);
  if (days.length === 0) return undefined;
  const state = (type: number, overtime?: number) => Number(gd.activity.getThreeDayGetState(id, type, overtime) ?? 0);
  if (days.some(({ type, overtime }) => state(type, overtime) === 1) || gd.activity.bFirstThreeDayTouZi) return true;
  return gd.activity.threeDayTouZiData?.[id]?.otherReward === 0 && days.every(({ type }) => state(type) !== 0);
};

const subsidy: Rule = ({ id, param, param2 }) => {
  const data = gd.activity.butieData?.[id];
  const [step, cost] = splitText(param, '|');
  return !!data && Math.min(Math.floor(data.racharge / Number(step)), Number(param2)) > data.count && Logic.checkCostItems(cost);
};

/** The next egg can be paid without bound items. */
const nextEgg: Rule = ({ id }) => covered(cm.fuliwheel[id]?.[Object.keys(gd.activity.goldEggInfor?.[id] ?? {}).length + 1]?.cost);

const packsLeft: Rule = row => {
  const [pack] = rowsOf(cm.purchase[row.id]);
  return neverOpened(row) && (!pack || bought(pack.id) === 0 || pack.time > bought(pack.id));
};

const shop: Rule = row => neverOpened(row) || gd.activity.checkStoreAngler(row);
const pairedFund: Rule = ({ id, param3 }) => fund(id, false) || fund(Number(param3), false);
const egg: Rule = row => gd.angler.checkEggRed(row);
const exchange = orGoals(row => gd.activity.checkExchangeStoreHint(row));
const monthCard: Rule = row => (neverOpened(row) ? gd.angler.checkMonthCardHint2(row.id) : gd.angler.MonthCardHint);
/** Wheels that are not yet known leave the dot as it is. */
const wheel: Rule = ({ id }) => gd.activity.fuliWheelInfo?.[id] && gd.activity.fuliWheelInfo[id].canDrawCount > 0;
const onlyFor =
  (id: number, rule: Rule): Rule =>
  row =>
    row.id === id ? rule(row) : undefined;

type Rules = Readonly<Record<number, Rule>>;
const same = (rule: Rule, ...kinds: number[]): Rules => Object.fromEntries(kinds.map(kind => [kind, rule]));

/** By the kind of the activity or of its page: the first line that knows one of them decides. */
const LINES: readonly { type?: Rules; page?: Rules }[] = [
  {
    type: {
      20: row =>
        neverOpened(row) && (row.showType === 1 || row.showType === 50 ? gd.activity.checkStoreAngler(row) : gd.activity.checkLianzhi(row)),
    },
    page: {
      410: row => neverOpened(row) && gd.activity.checkStoreSellOut(row),
      422: row => neverOpened(row) && gd.activity.ContractLevel !== 3,
    },
  },
  { page: { ...same(shop, 1, 50), ...same(pairedFund, 138, 139) } },
  { type: { 29: neverOpened, 509: row => neverOpened(row) || goalsMet(row) }, page: same(neverOpened, 508, 101_001) },
  {
    page: {
      100006: ({ id }) => gd.activity.luckyRedCheck(id),
      46: ({ id }) => gd.recharge.checkShowHint(id),
      467: row => neverOpened(row) || (gd.activity.rechargeRewardInfo?.[row.id] ?? 0) > 0,
      464: row => {
        const pack = rowsOf(cm.purchase[row.id]).find(({ index }) => index === 2);
        return neverOpened(row) && !!pack && bought(pack.id) === 0;
      },
      20000: ({ id }) => gd.activity.checkSurGIftHint(id),
      21000: ({ id }) => gd.activity.checkSurGIftHint(id) || gd.activity.rechargeRewardHint(),
      21: () => gd.activity.lcRechargeRewardHint(),
      171: () => gd.activity.checkOneRechargeHint(),
      2003: ({ id }) => !!gd.angler.shenzhuangzlHint[id],
      35023: ({ id }) => gd.activity.checkPurchaseGiftHint(id),
      35033: ({ id }) => gd.activity.checklineTaskHint(id),
      19834: orGoals(neverOpened),
      420: onlyFor(420, () => gd.angler.activityArmRecycleHint === 1),
      419: onlyFor(419, () => gd.angler.activitySingleArmHint === 1),
      ...same(({ id }) => fund(id, true), 137, 176),
      160: ({ id }) => gd.activity.checkMergeServerHint(id),
      162: ({ id }) => gd.activity.checkMilingHint(id),
      10102: ({ param2 }) => gd.activity.checkMilingHint(Number(param2)),
      35025: ({ id }) => gd.activity.checkMilingHint1(id),
      ...same(({ id }) => gd.activity.checkKaoshangHint(id), 165, 175),
      30006: () => flag('trialHint'),
      100003: doubled,
      998: discount,
      611: () => (runs(cm.activitys[EXCHANGE]) ? flag('lfdhHint') : undefined),
      461: row => (runs(row) ? flag('yhzgHint') : undefined),
      997: row => {
        const state = gd.activity.aDiscountInfo?.[row.id]?.state;
        return state === 1 || (state === 0 && neverOpened(row));
      },
      ...same(monthCard, 119_001, 35_030),
      161: row => (neverOpened(row) ? !gd.activity.RechargeIsOver(row.id) : goalsMet(row)),
      ...same(hunt, 172, 173, 174),
      ...same(hunt2, 167, 1671),
      220: goalsMet,
      610: orGoals(({ id }) => !gd.activity.isFirstOpenZn[id] || gd.activity.checkLianQiTaHint()),
    },
  },
  { type: { 117: orGoals(() => Logic.checkCondition(cm.activitys[GOAL_PAYMENTS]?.conditions) && claimable(GOAL_PAYMENTS)) } },
  { page: { ...same(exchange, 88, 312), 35017: orGoals(row => gd.activity.checkEveryDayLimitHint(row)) } },
  { type: { 311: luxury } },
  {
    page: {
      2002: critGift,
      19827: () => claimable(WELFARE_GOALS),
      ...same(naming, 18, 19),
      30002: row => claimable(row.id) || neverOpened(row),
      27000: onlyFor(TREASURE, ({ id }) => gd.activity.checksdbxHint(id)),
      27001: ({ id }) => gd.activity.checkNewCardHint(id),
    },
  },
  { type: { 35023: ({ id }) => gd.activity.checkWishTreeHint(id) } },
  {
    page: {
      30003: row => gd.activity.checkHuntCardHint(row),
      30005: row => gd.activity.checkxlzlHint(row),
      30007: () => gd.angler.monsterKillHint,
      100005: ({ id }) => gd.activity.checkEggHint(id),
      30008: row => {
        const gift = gd.activity.starGiftInfo?.[row.id];
        return gift && !gift.luckStar && neverOpened(row);
      },
      30009: threeDays,
      35010: () => gd.angler.touZi1Hint,
      30010: ({ id }) => gd.activity.checkDailyRecharge(id),
      ...same(egg, 100_007, 100_012, 1_000_070),
      100019: row => gd.activity.checkFashionDialRed(row),
      35009: row => gd.angler.checkNiuDanHint(row),
      23000: ({ id }) => !!gd.activity.monthRechargeData?.[id]?.goalList.some(goal => goal?.rewardState === 1),
      169: ({ id }) => gd.xunbao.checkXunBaoHint(id),
      144: row => (gd.activity.trolleyarr?.myTrolleyList.length ?? 0) > 0 || neverOpened(row),
      4603: packsLeft,
      19995: () => flag('sm_redtab1'),
      718: subsidy,
      100008: consecutive,
      29000: ({ param }) => gd.boss.getWlszHint(Number(param)),
      100010: nextEgg,
      36000: ({ id }) => gd.angler.newPrizeWheelRed(id),
      35022: ({ id }) => gd.activity.getLuckKoiHint(id),
      155: row => ActivityTimeUtil.mergeRedEquipTime(row) === 2,
      35027: ({ id }) => gd.angler.checkFuLiBossHint(id),
      35029: ({ id }) => !!gd.angler.rechangeOpHint[id],
      ...same(wheel, 100_004, 100_011, 100_013, 100_018),
      35028: ({ id }) => gd.angler.checkActivityShengDianHint(id),
      2001: ({ id }) => gd.activity.wuyouGift?.[id] !== 1,
      200008: ({ id }) => !!gd.angler.levelGiftHints[id],
      200009: ({ id }) => !!gd.angler.packGiftHints[id],
      35031: row => gd.angler.checkGuanMingHint(row),
      1751: row => gd.angler.checkChaoZHijjHint(row),
      19829: row => gd.activity.checkBossFuli2Hint(row),
      406: ({ id }) => gd.activity.checkDailyDialHint(id),
      35032: ({ id }) => gd.angler.checkActivityTreeGoalHint(id),
    },
  },
];

/** Whether the tab of an activity has a red dot; nothing when it keeps the one it has. */
export function tabDot(row: ActivityRow): boolean | undefined {
  const line = LINES.find(({ type, page }) => type?.[row.activityType ?? 0] || page?.[row.showType]);
  const answer = (line?.type?.[row.activityType ?? 0] ?? line?.page?.[row.showType] ?? reminds)(row);
  return answer === undefined ? undefined : !!answer;
}

/** The same for the tabs of funds at the side. */
export const fundDot = (id: number): boolean => fund(id, false);
