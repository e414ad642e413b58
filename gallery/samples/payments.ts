import { activityOf } from '../../sandbox/content/features/payments';
import { indexes } from '../../src/config/indexes';
import type { ActivityRow } from '../../src/config/rows';
import { cm, gd, uim } from '../../src/core/live';
import { UIData } from '../../src/core/UIData';
import { Long } from '../../src/net/Long';
import { scenes } from '../game';

const DAY = 86_400;
const long = Long.createLongFromNumber;
const now = () => gd.serv.servertime / 1000;

/** A fund on its fourth day, of which two days were claimed. */
function buyFund(activityId: number): void {
  gd.serv.curZeroTime = gd.serv.servertime;
  gd.activity.setPayTZData({ activityId, beginTime: now() - 3 * DAY, endTime: now() + DAY, hasAttend: true, hasDrawList: [1, 1] });
}
/** Items that the server chose: the number of items goes from 1000 on. */
const items = (...numbers: number[]) => numbers.map(at => ({ itemId: 1000 + at, count: long(at * 5 + 1) }));

/** An investment on its second day; the first was claimed. */
function invest(activityId: number, ...types: number[]): void {
  cm.activityinvest1 = indexes.activityinvest!.activityinvest1!(cm.activityinvest as never) as never;
  const beanList = types.map(type => ({ type, day: 2, reward: [1], isActive: 1, goalList: [] }));
  gd.activity.setThreeDayTouZi({ activityId, beanList, otherReward: 0 });
}

/** The card of the week until a time, and none of the month. */
function holdCards(activityId: number, expiredTime: number): void {
  const week = { cardId: 1, type: 1, expiredTime, isDailyReward: false };
  gd.activity.setMonthCardInfo({ activityId, cardInfoList: [week, { cardId: 2, type: 2, expiredTime: 0, isDailyReward: false }] });
}

/** What the server has told before a page opens, by the kind of the page. */
const PAGES: Record<number, (activityId: number) => void> = {
  137: buyFund,
  138: buyFund,
  176(activityId) {
    const rewardList = [1, 2, 3, 4, 5, 6, 7].map(day => ({ day, freeReward: items(day, day + 1, day + 2) }));
    const fund = { activityId, beginTime: now(), endTime: now() + DAY, hasAttend: false, hasDrawList: [] };
    gd.activity.updateNewShuangTouzi({ ...fund, rewardList, totalRewardList: items(1, 2, 3, 4, 5, 6, 7) });
  },
  501: () => {},
  35018: activityId => {
    const goals = Object.values(cm.activitygoals[activityId]!);
    const goalList = goals.map(({ goal: goalId }, at) => ({ goalId, state: [2, 1, 0, 3, 0][at]!, now: 0 }));
    gd.activity.updateLifelongCard({ activityId, isBuy: false, hasGift: false, goalList });
  },
  35030: activityId => holdCards(activityId, 0),
  119001: activityId => holdCards(activityId, now() + 5 * DAY),
  30009: id => invest(id, 1, 2, 3),
  35010: id => invest(id),
};
for (const [page, tell] of Object.entries(PAGES))
  scenes[`payments-${page}`] = () => {
    gd.serv.openDay = 2;
    gd.serv.openTime = gd.serv.servertime - DAY * 1000;
    const { id, group } = cm.activitys[activityOf(Number(page))] as ActivityRow;
    tell(id);
    uim.show(536, new UIData(null, group, id));
    return () => uim.hide(536);
  };
/** The sponsors' window shows the card for life, too. */
scenes['payments-sponsor'] = () => {
  gd.serv.openDay = 2;
  PAGES[35_018]!(activityOf(35_018));
  uim.show(546, new UIData(null, 4));
  return () => uim.hide(546);
};
