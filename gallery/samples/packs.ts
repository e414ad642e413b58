/*
 * Puts the game into a state with packs on sale and registers the scenes and samples that show it.
 * For each entry of PAGES a scene looks up the activity row, records purchases, runs the page's
 * own entry in TOLD if there is one, and opens the activity last. The data goes into the shared gd
 * through the same update methods or fields that the pages read, so it has to be in place before
 * anything opens. A few windows are registered by hand below the loop.
 */
import { activityOf, PAGES } from '../../sandbox/content/features/packs';
import type { ActivityRow } from '../../src/config/rows';
import { activities, activityPage, packs } from '../../src/core/doors';
import { cm, gd, mStage, uim } from '../../src/core/live';
import { Long } from '../../src/net/Long';
import { ActivityModel } from '../../src/net/modules/ActivityModel';
import { page } from '../../src/ui/PopCommon';
import type { PurchaseRow } from '../../src/util/conditions/purchase';
import { content, samples, scenes } from '../game';

/** A server on its second day, on which the first pack was bought and the second once. */
function buySome(activity: number): void {
  // Server times here are in milliseconds: 86_400_000 is exactly one day, so the opening time
  // agrees with openDay 2.
  gd.serv.openDay = 2;
  gd.serv.openTime = gd.serv.servertime - 86_400_000;
  const packs = Object.values((content.tables.purchase?.[activity] ?? {}) as Record<number, PurchaseRow>);
  // Replaces all purchase records. With three or more packs the first two get a count of 1; with
  // two or fewer nobody has bought anything and the record is empty. An activity without a
  // purchase table also ends up empty.
  gd.recharge.PurchaseInfo = Object.fromEntries(
    packs.slice(0, packs.length > 2 ? 2 : 0).map(({ id: cfgId }) => [cfgId, { cfgId, count: 1, hasDrawCount: 0 }]),
  );
}

/** How often the goals of a page are reached when so many packs were bought. */
function reach(activityId: number, bought: number): void {
  // The activity needs a row and goals in the tables, and each goal a row in cm.goals; none of
  // these lookups has a fallback.
  const { group } = cm.activitys[activityId] as ActivityRow;
  const number = Long.createLongFromNumber;
  // The state follows from bought and total. With 3 bought, a goal of 1 gets state 2, a goal of 3
  // gets state 1 and a goal of 5 gets state 0.
  const goalBean = cm.activitygoals[activityId]!.map(({ goal, type: goalType }) => {
    const total = cm.goals[goal]!.count;
    const rewardState = bought < total ? 0 : total === 1 ? 2 : 1;
    return { goalType, goal, rewardState, leftCount: 0, now: number(bought), total: number(total) };
  });
  // Replaced before the update, so that a send3 called from then on does nothing. The replacement
  // stays after the scene has run.
  ActivityModel.ins().send3 = () => {};
  gd.activity.updateActivity({ groupId: group, activityList: [{ activityId, goalBean }] });
}

/**
 * Read once while the module loads, so the trolley table must exist by then. Object.keys returns
 * strings, hence the conversion; the entries below index up to goods[4] and so need at least five
 * goods.
 */
const goods = Object.keys(content.tables.trolley![activityOf(144)] as object).map(Number);
/** What the server has told before a page opens, by the kind of the page. */
const TOLD: Record<number, () => void> = {
  21001: () => {
    const activityId = activityOf(21_001);
    const boxes = content.tables.m_spbox![activityId] as Record<number, { id: number; buy: number }>;
    const [first] = Object.values(boxes);
    // Writes into the content table itself and not into a copy, so the zero stays for later
    // readers of that row.
    first!.buy = 0;
    gd.activity.updateEveryDayGift({
      activityId,
      giftBean: [{ cfgId: first!.id, rewardCount: 1 }],
      tokenBean: [],
      totalCount: 1,
      allReward: 0,
    });
  },
  30002: () => reach(activityOf(30_002), 6),
  100017: () => reach(activityOf(100_017), 3),
  35017: () => {
    const activityId = activityOf(35_017);
    // The first pack gets count 1 with its reward listed, the second count 1 without, and later
    // ones count 0. buyCount is simply the position: 0, 1, 2 and so on.
    const bean = (rechargeId: string, at: number) => ({
      rechargeId: Number(rechargeId),
      count: Number(at < 2),
      reward: at ? [] : [1],
      buyCount: at,
    });
    gd.activity.updateGiftCount({ activityId, BeanList: Object.keys(cm.purchase[activityId]!).map(bean) });
  },
  200009: () => {
    const activity = activityOf(200_009);
    gd.activity.updatePackData({ activity, packList: [1, 2].map(id => ({ id, count: 1, maxCount: 1 })) });
  },
  50: () => gd.activity.updateRecycleGift({ activityId: activityOf(50), storeids: goods.slice(2, 5) }),
  144: () => {
    const activityId = activityOf(144);
    gd.activity.updatetrolleylimit({ activityId, trolleyInfoList: [{ trolleyId: goods[4]!, count: 1 }] });
    // The first three goods lie in the trolley one, two and three times; the limit told above
    // concerns the fifth.
    const myTrolleyList = goods.slice(0, 3).map((trolleyId, at) => ({ trolleyId, count: at + 1 }));
    gd.activity.updatetrolleyarr({ activityId, myTrolleyList, discountPrice: 1090 });
  },
  19995: () => {
    const activityId = activityOf(19_995);
    // This time is in seconds, unlike servertime, and lies ten minutes back.
    const flushTime = Math.floor(gd.serv.servertime / 1000) - 600;
    gd.store.sm_storeData1 = { activityId, flushList: goods, buyCountList: [0, 0, 2], totalCount: [3], flushTime, rate: 2 };
    // Gives only the second of the goods a 1; the others get 0.
    gd.activity.remindList = Object.fromEntries(goods.map((id, at) => [id, Number(at === 1)]));
  },
  31000: () => reach(activityOf(31_000), 3),
  35016: () => {
    const activityId = activityOf(35_016);
    const bean = (rechargeId: string) => ({ rechargeId: Number(rechargeId), count: 3, reward: [1], buyCount: 6 });
    gd.activity.updateGiftCount({ activityId, BeanList: Object.keys(cm.purchase[activityId]!).map(bean) });
  },
  2003: () => gd.activity.setGodEquipRent({ activityId: activityOf(2003), haveBox: false, gifts: [1], goalList: [] }),
  30000: () => {
    // Also in seconds: 100_000 of them end a little under 28 hours from now.
    const timeOut = Math.floor(gd.serv.servertime / 1000) + 100_000;
    gd.activity.updateBaiBaoXiang({ activityId: activityOf(30_000), rank: 1, timeOut, isReward: 0 });
  },
  // Creates the record if it is missing and otherwise adds to it, so entries of other activities
  // survive.
  467: () => Object.assign((gd.activity.rechargeRewardInfo ??= {}), { [activityOf(467)]: 2 }),
};
// Lookups happen when a scene runs, not when it is registered. buySome comes before TOLD, so a
// page's own entry has the last word on any state both touch.
for (const { page } of PAGES)
  scenes[`packs-${page}`] = () => {
    const { id, group } = cm.activitys[activityOf(page)] as ActivityRow;
    buySome(id);
    TOLD[page]?.();
    activities.open(null, group, id);
  };
/** The box of the alliance, which another window shows. */
scenes['packs-order'] = () => {
  const row = cm.activitys[activityOf(30_000)] as ActivityRow;
  // The page is put on the stage by hand and not opened through a door, so the scene returns its
  // own teardown.
  const host = mStage.addChild(page('ActivityBaiBaoXiangZM')!).setPosition(266, 78);
  host.show(activityPage.tell(row));
  return () => host.preDis();
};
// Borrows the entry of page 35016 without buySome, so purchase records stay as they were.
samples[410] = () => {
  TOLD[35_016]!();
  uim.show(410, activityPage.tell(cm.activitys[activityOf(35_016)]));
};

/** Windows with packs that buttons of other panels open. */
samples[488] = () => packs.open(null, activityOf(466));
samples[489] = () => uim.show(489, packs.tell(null, activityOf(466)));
