/*
 * Stages the event pages of the activity hub, some windows near them and the kill tasks. TOLD maps
 * the kind of a page to a function that writes made-up server answers, and the loop after it turns
 * each entry into a scene: eventOf resolves the kind to an activity, the function runs with its
 * id, and the hub opens. Helpers such as reach, stock and fight write to shared objects and serve
 * several entries. State is written before the window opens, save for a few answers put off with
 * clock.after.
 */
import { eventOf } from '../../sandbox/content/features/events';
import { dragonSleep } from '../../src/boss/doors';
import { rowsOf } from '../../src/config/cm';
import type { ActivityRow } from '../../src/config/rows';
import { activities, activityPage, lordNotice, treasureVault } from '../../src/core/doors';
import { cm, gd, sceneManager, uim } from '../../src/core/live';
import { letTell } from '../../src/data/letTell';
import { clock } from '../../src/engine/clock';
import { Long } from '../../src/net/Long';
import { excuses, samples, scenes } from '../game';

const DAY = 86_400;
/**
 * Servertime is in milliseconds, while the return times of bosses below are in seconds.
 */
const now = (): number => Math.floor(gd.serv.servertime / 1000);

/** The player may name the zone and has paid for the first box. */
function name(): void {
  gd.serv.curZeroTime = gd.serv.servertime;
  // The player's own uid goes in as rid, so the naming is tied to this player.
  const rid = gd.player.uid as unknown as Long;
  const naming = { statue: 0, serverName: '', roleName: '青衫不改', rid, isReward: [], resetTime: 1_800_000_000, openDayTime: 0 };
  gd.activity.getZaraGuanming(naming);
  gd.activity.zaraGuanmingMoneyInfo = { dailyRecharge: 68, totalRecharge: 268 };
}

/** The stores of the exchange pages, of which some goods were bought. */
function stock(): void {
  // What was bought today also counts for the lifetime, but week and month stay at 0.
  const bought = (storeId: number, dayBuyNum: number) => ({ storeId, dayBuyNum, weekBuyNum: 0, monthBuyNum: 0, lifeBuyNum: dayBuyNum });
  for (const storeClassId of [8801, 8802])
    gd.store.updateStore({ storeClassId, nextFreshTime: 0, storeInfo: [bought(46_200, 1), bought(46_202, 1)] } as never);
}

/** The goals of an activity in these states. */
function reach(activityId: number, states: readonly number[]): void {
  const long = Long.createLongFromNumber;
  // Needs an activity that has rows in cm.activitygoals, or the map call fails. States go by
  // position and missing ones become 0; progress is 8 of 10 throughout, even for a goal whose
  // state is 2.
  const goalBean = cm.activitygoals[activityId]!.map(({ goal, type: goalType }, at) => ({
    goalType,
    goal,
    rewardState: states[at] ?? 0,
    leftCount: 0,
    now: long(8),
    total: long(10),
  }));
  gd.activity.updateActivity({ groupId: cm.activitys[activityId]!.group, activityList: [{ activityId, goalBean }] });
}

/** A guild holds the castle. */
function hold(): void {
  const worn = (index: number, itemId: number) => ({ index, subtype: 0, itemId });
  // Column 2 holds the name and column 0 the id. A name that is not found gives NaN, not an error.
  const piece = (name: string) => Number(rowsOf(cm.item).find(row => row[2] === name)?.[0]);
  const equipList = [worn(1, piece('流火阔刀')), worn(5, piece('流火战甲'))];
  // All three share one equipList, so a change to it would show on each of them. The sex
  // alternates 1, 2, 1.
  const ladderList = ['青衫不改', '山中人', '一剑霜寒'].map((name, at) => ({ name, sex: 1 + (at % 2), equipList, showFashion: [] }));
  gd.union.sbkUniInfo = { unionName: '听雨楼', ladderList };
}

/** Three bosses that players compete for; one of them has fallen. */
function fight(): void {
  const bosses = rowsOf(cm.xingdou).filter(({ groupId }) => groupId === 46_390);
  // The count of 2 has to agree with the list below, where one of three bosses is down.
  gd.boss.worldGardenBossNum = [{ groupId: 46_390, count: 2 } as never];
  // Keyed by place from 0. Only the boss at 0 has a time to return, 15 minutes ahead; sample 405
  // relies on key 1 being one that stands.
  gd.boss.worldGardenBossInfo = Object.fromEntries(
    bosses.map(({ monsterId, map = 0 }, at) => [at, { configId: Number(monsterId), mapId: map, reliveTime: at ? 0 : now() + 900 }]),
  );
}

/** What the server has told before a page opens, by the kind of the page. */
const TOLD: Record<number, (activityId: number) => void> = {
  88: stock,
  312: stock,
  18: name,
  19: name,
  35031: () => {
    name();
    const piece = (words: string) => Number(rowsOf(cm.item).find(row => row[2] === words)?.[0]);
    const info = { sex: 1, career: 1, cloth: piece('流火战甲'), weapon: piece('流火阔刀') };
    gd.activity.zaraGuanmingRoleInfo = { sid: 1, count: 0, info } as never;
    // Told 100 later on the clock, so that it comes after the page has opened and not before
    // anyone listens.
    clock.after(100, () => letTell(gd.activity, 'namingLook'));
  },
  // Nothing has to be told for this page, yet the empty entry is needed, as the loop makes scenes
  // only from the keys of TOLD.
  132: () => {},
  // Adds a group 999 to the shared config table itself, with the goods of exchange row 4 as its
  // product.
  611: () => Object.assign(cm.compound, { 999: { 1: [{ id: 9_990_001, itemid1: '20#300', product: cm.exchange[4]!.goods }] } }),
  421: activityId => {
    reach(activityId, [2, 2, 1, 0]);
    gd.activity.setZhouMoHuoDongReward({ activityId, finishList: [{ index: 0, isReward: 1 }], count: 0 } as never);
  },
  2004: activityId => {
    reach(activityId, [2, 1, 0, 0]);
    gd.recharge.dayTotalRecharge = 6800;
  },
  35027: activityId => {
    // The counts are the places, so the three duplicates show 0, 1 and 2.
    const duplicateInfo = [46_350, 46_351, 46_352].map((duplicateId, at) => ({ duplicateId, count: at }));
    gd.recharge.dayRealTotalRecharge = 68;
    gd.activity.updateFuLiBossData({ activityId, rechargeMoney: 68, duplicateInfo });
  },
  35032: activityId => {
    const goalList = [1, 0, 2].map((rewardState, at) => ({
      goal: 46_300 + at,
      goalType: 1,
      rewardState,
      leftCount: 0,
      now: Long.createLongFromNumber(8),
      total: Long.createLongFromNumber(10),
    }));
    gd.activity.updateDoubleGoalsData({ activityId, goalList, score: 45, scoreReward: [11] });
  },
  20004: () => gd.activity.setTwoBoxRewardCnt([{ type: 0, count: 2 }]),
  29000: fight,
  419: () => {
    // Times follow the place, giving 0, 1 and 3, except for the third entry with 20.
    const found = [1, 2, 0, 0].map((status, at) => ({ recycleCfgId: 46_400 + at, times: at === 2 ? 20 : at, status }));
    gd.activity.setSingleLimitInfo(found);
  },
  420: () => gd.activity.setRecycleInfo([46_410, 46_411, 46_412, 46_413].map((recycleCfgId, at) => ({ recycleCfgId, times: at * 2 }))),
  418: () => gd.activity.setRecycleInfo([46_430, 46_431, 46_432, 46_433].map((recycleCfgId, at) => ({ recycleCfgId, times: at * 2 }))),
  69: () => {},
  1701: activityId => reach(activityId, [2, 1, 0, 0]),
  100014: stock,
  426: () => {
    const time = Long.createLongFromNumber(1.7e12);
    gd.activity.recycleLog = ['青衫不改', '山中人', '一剑霜寒'].map((name, at) => ({ name, cfgId: 46_400 + at, time }));
  },
  111: () => {},
  154: () => {},
  155: () => {},
  508: () => {},
  23: hold,
  1110: hold,
  993: activityId => {
    // Puts the start of the day nine and a half hours back, so the page sees a day that is partly
    // over.
    gd.serv.curZeroTime = gd.serv.servertime - 9.5 * 3_600_000;
    gd.activity.updateDailyRewardTime({ activity: activityId, list: [1] });
  },
  1111: () => {},
  19834: activityId => {
    reach(activityId, [2, 1, 0, 0, 2, 1, 0]);
    // Reads back the goals that reach has just stored, so the order matters. The first four are
    // raised to 150, while the other three keep 8.
    const { goalBean } = gd.activity.activitygroups[cm.activitys[activityId]!.group]![activityId]!;
    for (const one of goalBean.slice(0, 4)) one.now = Long.createLongFromNumber(150);
  },
  311: activityId => {
    // Config ids start at 1 and the counts at 0: the third row gets cfgId 3, changed twice.
    const beanList = rowsOf(cm.change).map((_, at) => ({ cfgId: at + 1, changeCount: at }));
    gd.activity.updateLuxuryExcharge({ activityId, beanList, count: 3 });
  },
  30006: () => {
    // Goal ids run in tens by day, so the third goal of the second day is 46312. Only the first
    // day is finished, and of its three boxes only the first is taken.
    gd.player.trialInfo = rowsOf(cm.trial).map(({ id: cfgId }, day) => ({
      cfgId,
      hasAllReward: false,
      beans: [0, 1, 2].map(at => ({
        goalId: 46_300 + 10 * day + at,
        boxId: 46_020,
        count: 8,
        isFinish: !day,
        isTaked: !day && !at,
      })),
    }));
  },
};
// Object.entries gives the keys as strings, so the kind is turned back into a number before
// eventOf.
for (const [page, tell] of Object.entries(TOLD))
  scenes[`events-${page}`] = () => {
    gd.serv.openDay = 2;
    gd.serv.openTime = gd.serv.servertime - DAY * 1000;
    const { id, group } = cm.activitys[eventOf(Number(page))] as ActivityRow;
    // The function gets the resolved activity's id, which need not equal the kind in the scene's
    // name.
    tell(id);
    activities.open(null, group, id);
  };

Object.assign(samples, {
  405: () => {
    // Must run first, since the next line reads the boss at key 1 that it stores.
    fight();
    lordNotice.open(gd.boss.worldGardenBossInfo![1]!, 1);
  },
  406: () => {
    const drop = { time: Long.createLongFromNumber(1.7e12), mapId: 1002, monsterId: Number(rowsOf(cm.xingdou)[0]!.monsterId) };
    // Twelve records: one named player, then 山中人 without a number, then 山中人1 to 山中人10. Only the
    // first has top set to 1.
    gd.dropData.dropRecords = ['青衫不改', ...Array.from({ length: 11 }, (_, at) => `山中人${at || ''}`)].map((rName, top) => ({
      ...drop,
      top: Number(top < 1),
      rName,
      itemId: Number(cm.huishouQuanFu[46_400]!.showId),
    })) as never;
  },
  726: () => {
    // Reuses the page's log; that entry ignores its argument, so 0 will do.
    TOLD[426]!(0);
    uim.show(726, activityPage.tell(cm.activitys[eventOf(426)]));
  },
  823: () => {
    fight();
    Object.assign(sceneManager, { mapConfig: cm.map[1002] });
  },
  629: () => {
    const itemList = [{ itemId: 63, count: 92_000 }];
    // Scheduled before the opening but told after it, as the window is opened in the same run of
    // code.
    clock.after(100, () => gd.activity.updateDabaoInfo({ activityId: 0, itemList, count: 3, limitCount: 10 }));
    treasureVault.open();
  },
  640: () => {
    // Sums fall by 300 from 1280 to 380, so the list is already in order of rank.
    const list = ['青衫不改', '山中人', '一剑霜寒', '月下听蝉'].map((name, at) => ({ name, recharge: 1280 - 300 * at }));
    gd.activity.zaraGuanmingMoneyInfoArr = { recharge: 1280, list };
    clock.after(100, () => letTell(gd.activity, 'namingRanks'));
  },
});

/** The kill tasks stand in the window of the dragon that sleeps. */
for (const [name, activity, tab] of [
  ['ancients', 601_001, 3],
  ['abyss', 601_002, 4],
] as const)
  scenes[`kill tasks of the ${name}`] = () => {
    // The goals are filled for the very activity whose tab is opened; the pairs above keep the two
    // together.
    reach(activity, [2, 1, 0, 0]);
    dragonSleep.open(null, tab);
  };
// The key has to match the scene name that the loop above builds from page 20004.
excuses['events-20004'] = { 'are both lit': 'two equal boxes, each with its own key' };
