/*
 * Fills the game state for the pages about payments, funds, cards and passes, and registers one
 * scene for each key of PAGES. A scene sets the server to its second day, finds the activity row
 * for the page, hands its id to the matching function and then opens the activity. The helpers
 * above PAGES build the beans that several pages share, mostly from the config tables, so that ids
 * in the state match real rows. Windows that pages open follow as samples, and the sponsors' scene
 * calls an entry of PAGES directly.
 */
import { activityOf } from '../../sandbox/content/features/payments';
import { decreeGoals, decreeLevels } from '../../src/activity/doors';
import { rowsOf } from '../../src/config/cm';
import { indexes } from '../../src/config/indexes';
import type { ActivityRow } from '../../src/config/rows';
import { activities, sponsors } from '../../src/core/doors';
import { cm, gd } from '../../src/core/live';
import { Long } from '../../src/net/Long';
import { excuses, samples, scenes } from '../game';

/**
 * In seconds, as is now(); servertime and openTime are in milliseconds, which is why the scenes
 * multiply by 1000. now() is not rounded.
 */
const DAY = 86_400;
const long = Long.createLongFromNumber;
const now = () => gd.serv.servertime / 1000;

/** A fund on its fourth day, of which two days were claimed. */
function buyFund(activityId: number): void {
  gd.serv.curZeroTime = gd.serv.servertime;
  // Started three days ago and ending in one, so the fourth day is running; the list has one entry
  // for each of the two claimed days.
  gd.activity.setPayTZData({ activityId, beginTime: now() - 3 * DAY, endTime: now() + DAY, hasAttend: true, hasDrawList: [1, 1] });
}
/** Items that the server chose: the number of items goes from 1000 on. */
const items = (...numbers: number[]) => numbers.map(at => ({ itemId: 1000 + at, count: long(at * 5 + 1) }));

/** An investment on its second day; the first was claimed. */
function invest(activityId: number, ...types: number[]): void {
  // Builds the lookup table from the plain rows each time, before the investment data is told, so
  // that it is there when the page opens.
  cm.activityinvest1 = indexes.activityinvest!.activityinvest1!(cm.activityinvest as never) as never;
  // One bean per type; without types the list is empty, which is how page 35010 is shown.
  const beanList = types.map(type => ({ type, day: 2, reward: [1], isActive: 1, goalList: [] }));
  gd.activity.setThreeDayTouZi({ activityId, beanList, otherReward: 0 });
}

/** The card of the week until a time, and none of the month. */
function holdCards(activityId: number, expiredTime: number): void {
  // An expiredTime of 0 gives the week the same value as the month, so page 35030 shows no running
  // card, while page 119001 has five days left on one.
  const week = { cardId: 1, type: 1, expiredTime, isDailyReward: false };
  gd.activity.setMonthCardInfo({ activityId, cardInfoList: [week, { cardId: 2, type: 2, expiredTime: 0, isDailyReward: false }] });
}

/** The levels of a pass with goals, in all states. */
function goalLevels(activityId: number) {
  const levels = rowsOf(cm.milin).filter(level => level.activityid === activityId);
  // The states are read by position, so the lists cover seven levels at most. The third level, for
  // example, has process 30, free state 2 and pay state 1.
  return levels.map(({ id: miLingid }, at) => ({
    miLingid,
    process: [10, 20, 30, 12, 0, 60, 0][at]!,
    freeRewardState: [1, 2, 2, 0, 0, 1, 0][at]!,
    payRewardState: [1, 2, 1, 0, 0, 1, 0][at]!,
  }));
}
function passGoals(activityId: number, isPaid: boolean): void {
  // Each level offers the same items: items(9, 8) gives ids 1009 and 1008 with counts 46 and 41.
  const rewardTokenBeanList = goalLevels(activityId).map(level => ({ ...level, freeReward: items(9, 8), payReward: items(10, 11, 12) }));
  gd.activity.updateNewKaoShangReward({ activityId, isPaid, rewardTokenBeanList });
}

/** The goals of an activity, in all states. */
function goals(activityId: number): void {
  const goalBean = Object.values(cm.activitygoals[activityId]!).map(({ goal, type: goalType }, at) => {
    // The first goal gets state 2, the next two 1, and the rest 0, however many there are.
    const rewardState = [2, 1, 1, 0][at] ?? 0;
    return { goalType, goal, rewardState, leftCount: 12, now: long(1), total: long(goal) };
  });
  const { group } = cm.activitys[activityId]!;
  gd.activity.updateActivity({ groupId: group, activityList: [{ activityId, goalBean }] });
}

/** So many of the item that a pass counts; the first levels were taken. */
function hold(activityId: number, count: number): void {
  // From now on the bag reports this count for any item, whichever id is asked for, and it stays
  // so after the scene.
  gd.bag.getCount = () => count;
  const levels = rowsOf(cm.milin).filter(level => level.activityid === activityId);
  // A level without an index counts as 0 and therefore as taken on both sides. Index 2 is taken on
  // the free side only, index 3 on neither.
  const miLingBeanList = levels.map(({ id, index = 0 }) => ({ id, freeRewardState: index < 3, payRewardState: index < 2 }));
  gd.activity.updateMiLing({ activityId, isPaid: true, miLingBeanList });
}

/** What the server has told before a page opens, by the kind of the page. */
const PAGES: Record<number, (activityId: number) => void> = {
  137: buyFund,
  138: buyFund,
  176(activityId) {
    // Neighbouring days overlap: day 1 gives items 1001 to 1003, day 2 gives 1002 to 1004.
    const rewardList = [1, 2, 3, 4, 5, 6, 7].map(day => ({ day, freeReward: items(day, day + 1, day + 2) }));
    const fund = { activityId, beginTime: now(), endTime: now() + DAY, hasAttend: false, hasDrawList: [] };
    gd.activity.updateNewShuangTouzi({ ...fund, rewardList, totalRewardList: items(1, 2, 3, 4, 5, 6, 7) });
  },
  21: id => {
    // The goals and the rebate days belong to the activity whose id is 5000 higher, while the
    // scene still opens the one with the plain id. Both need rows in cm.activitys.
    goals(id + 5000);
    gd.activity.dailyRebateDays[id + 5000] = 12;
    gd.recharge.dayTotalRecharge = 3000;
    // Keys and sequence numbers start at 1, so the five states belong to days 1 to 5.
    gd.recharge.dayPayRewards = Object.fromEntries([2, 1, 1, 0, 0].map((state, at) => [at + 1, { sequence: at + 1, state }]));
  },
  34: goals,
  171: activityId => {
    // Only the fourth entry can be rewarded, and it stands at 1 of 2; the entries with 0 and 2
    // show both ends of the range.
    const left = [0, 2, 2, 1, 0];
    const infoList = left.map((curRewardCount, at) => ({ id: at + 1, CanReward: at === 3, maxRewardCount: 2, curRewardCount }));
    gd.activity.updateOneRecharge({ activityId, infoList });
  },
  21000: activityId => {
    // The pack's id is made from the activity's: activity 7 would give 71. The purchase rows must
    // follow the same pattern for the gift to be found.
    const giftBean = [{ cfgId: activityId * 10 + 1, rewardCount: 2 }];
    gd.activity.updateEveryDayGift({ activityId, giftBean, tokenBean: [{ cfgId: 1, state: 1 }], totalCount: 0, allReward: 0 });
  },
  23000: activityId => {
    // Uses the goals of turn 1, the same turn that is told below. The totals come from cm.goals,
    // and goals after the second get state 0.
    const goalList = rowsOf(cm.reloadactivity[activityId]![1]).map(({ goalid: goal }, at) => {
      const total = long(cm.goals[goal]!.count!);
      return { goalType: 1, goal, rewardState: [2, 1, 0][at] ?? 0, leftCount: 0, now: long(680), total };
    });
    gd.activity.setMonthRechargeInfo({ activityId, turn: 1, endTime: now() + 9 * DAY, goalList });
  },
  30010: activityId => {
    gd.recharge.dayTotalRecharge = 1280;
    gd.activity.setDailyRecharge({ activityId, hasReward: 0, day: 2, count: 0, coinCount: 0 });
  },
  100003: activityId => {
    // The group's record is created when missing and otherwise extended, so other activities of
    // the group keep their entries.
    (gd.angler.activity_groups[cm.activitys[activityId]!.group] ??= {})[activityId] = 1;
    gd.activity.updateRechargeDoubleInfo({ activityId, totalRechargeCount: 3, currentDrawRewardCount: 1 });
  },
  100008: activityId => {
    const beanList = [0, 1, 2, 3].map(group => ({ group, day: 7 - 3 * group, rewardList: [1, 2], bigRewardList: [] }));
    gd.activity.setLianChongData({ activityId, turn: 1, time: now() + 6 * DAY, beanList });
  },
  718: activityId => gd.activity.setButieData({ activityId, racharge: 350, count: 1 }),
  998: activityId => {
    gd.activity.updateADiscountInfo({ activityId, totalRechargeCount: 129_600, state: 1, cfgId: activityId, count: 1 });
  },
  101001: () => gd.activity.updateBurden([{ type: 2, count: 1 }] as never),
  // Tells nothing, but the entry is needed: the loop below makes scenes from the keys of PAGES, so
  // without it this page would have none.
  10103: () => {},
  35028: activityId => gd.activity.updateShengDianData({ activityId, level: 4, hasReward: [500, 501], rechargeList: [] }),
  35029: activityId => {
    gd.activity.updateRechangeOptData({ activityId, rechargeMoney: 250, chooseInfo: [{ group: 98, cfgId: 602 }] });
  },
  100020: activityId => {
    gd.activity.monsterMoneyInfo = { [activityId]: { activityId, money: 12_800, dayMoney: 680 } };
  },
  162: id => hold(id, 130),
  10102: id => hold(id + 5000, 130),
  30005: activityId => {
    // The first reward was taken from both free and lingFu, the second from free only.
    const rewardList = [1, 2].map(cfgId => ({ cfgId, free: true, lingFu: cfgId === 1, zhiGou: false }));
    gd.activity.setZhanLingPanel({ activityId, days: 4, hasBuyByItem: true, hasBuyByZhiGou: false, rewardList });
  },
  35025: activityId => {
    // hold sets the bag's count and the levels of cm.milin; the levels below come from cm.milin1
    // and are not filtered by activity.
    hold(activityId, 200);
    const levels = rowsOf(cm.milin1).map(({ id, index = 0 }) => ({
      id,
      freeRewardState: index < 3,
      payRewardState: index < 2,
      hightPayRewardState: false,
    }));
    gd.activity.updateMiLing1({ activityId, isPaid: true, isPaidHight: false, miLingBeanList: levels });
  },
  165: activityId => gd.activity.setKaoshangInfo({ activityId, isPaid: true, rewardTokenBeanList: goalLevels(activityId) }),
  175: id => passGoals(id, false),
  1751: id => {
    // Two passes are told, one paid and one not, under ids 5000 and 5001 above the activity that
    // is opened.
    passGoals(id + 5000, true);
    passGoals(id + 5001, false);
  },
  501: () => {},
  35018: activityId => {
    const goals = Object.values(cm.activitygoals[activityId]!);
    // States are given for five goals by position; the fourth has state 3, which no other goal
    // here shows.
    const goalList = goals.map(({ goal: goalId }, at) => ({ goalId, state: [2, 1, 0, 3, 0][at]!, now: 0 }));
    gd.activity.updateLifelongCard({ activityId, isBuy: false, hasGift: false, goalList });
  },
  35030: activityId => holdCards(activityId, 0),
  119001: activityId => holdCards(activityId, now() + 5 * DAY),
  30009: id => invest(id, 1, 2, 3),
  35010: id => invest(id),
};
// Object.entries returns the keys as strings, hence Number(page) for the lookup. The server's day
// is set before tell runs and the activity opens last, since the page reads what both have
// written.
for (const [page, tell] of Object.entries(PAGES))
  scenes[`payments-${page}`] = () => {
    gd.serv.openDay = 2;
    gd.serv.openTime = gd.serv.servertime - DAY * 1000;
    const { id, group } = cm.activitys[activityOf(Number(page))] as ActivityRow;
    tell(id);
    activities.open(null, group, id);
  };
/** The windows that pages open. */
Object.assign(samples, {
  3023: () => {
    // The pass is told as paid but without any level beans before the window opens on it.
    gd.activity.updateMiLing1({ activityId: activityOf(35_025), isPaid: true, isPaidHight: false, miLingBeanList: [] });
    decreeLevels.open(cm.activitys[activityOf(35_025)]!);
  },
  510: () => {
    // Replaces all purchase records with a single one, and opens nothing itself.
    gd.recharge.PurchaseInfo = { 700: { cfgId: 700, count: 1, hasDrawCount: 0 } };
  },
  3058: () => decreeGoals.open(cm.activitys[activityOf(10_102)]!),
});
/** The sponsors' window shows the card for life, too. */
scenes['payments-sponsor'] = () => {
  gd.serv.openDay = 2;
  // Called outside the loop, so this scene passes the activity's id itself; it sets openDay but
  // leaves openTime alone.
  PAGES[35_018]!(activityOf(35_018));
  sponsors.open(null, 4);
};
excuses['payments-138'] = { 'are both lit': 'each column sells a fund of its own' };
excuses['payments-165'] = { 'are both lit': 'both columns have a reward to give' };
