/*
 * Stages the draw pages of the activity hub and the windows that belong to them. An entry of DRAWS
 * pairs the name of a draw with a State, a function that takes the activity's id and writes
 * made-up server answers into gd. From these, showDraws makes scenes that look up the activity's
 * row, prepare goals and state, and then open the hub. Some samples reach the same entries through
 * the helper called of, so a changed State shows in both places.
 */
import { drawOf } from '../../sandbox/content/features/draws';
import { boxPrizes, hallBox, hallWinner, refiningReward, turnedCards, turnedReward } from '../../src/activity/doors';
import { rowsOf } from '../../src/config/cm';
import type { ActivityRow } from '../../src/config/rows';
import { activities, claimedGains, giftContents, ingotGains, luxuryPack, recoveredGains, scratchCard } from '../../src/core/doors';
import { cm, gd } from '../../src/core/live';
import { Long } from '../../src/net/Long';
import { ActivityModel } from '../../src/net/modules/ActivityModel';
import { content, samples, scenes } from '../game';

export const item = (name: string) => content.id('item', name);
export const POOL = ['金创药', '强化石', '灵羽', '回春丹', '赤晶', '经验丹', '龙骨', '山君宝箱', '金锤', '凝神散'];
/**
 * Turns pairs of name and count into itemId and count, the shape that the reward windows below are
 * given.
 */
export const gains = (...names: [string, number][]) => names.map(([name, count]) => ({ itemId: item(name), count }));

/** What the server has told of a draw. */
type State = (activityId: number) => void;

/**
 * Takes the number of draws left and returns the State, so that several dials can share it:
 * wheel(0) shows one with no draw left, wheel(3) one with three.
 */
const wheel =
  (canDrawCount: number): State =>
  activityId =>
    gd.activity.updateFuliWheelInfo({ activityId, alreadyExtractIndex: [2, 5], canDrawCount, extraRechargeCount: 1050, turn: 1 });

/** Two of the prizes were won. */
const eggs =
  (count: number): State =>
  activityId => {
    // The pool has ten names and wraps round: with twelve prizes, the eleventh is POOL[0] again,
    // with a count of 11.
    const allReward = Array.from({ length: count }, (_, at) => ({ itemId: item(POOL[at % POOL.length]!), count: at + 1 }));
    // Egg positions count from 1 and the array from 0, so egg 2 holds allReward[1], which is two
    // of 强化石.
    const rewardList = [2, 5].map(eggPos => ({ eggPos, item: allReward[eggPos - 1]! }));
    gd.activity.setGoldEgg({ activityId, rewardList, allReward, surplusRmb: 30 } as never);
  };

function tree(activityId: number): void {
  // Four floors that narrow towards the top. A floor starts three names further in the pool, so
  // place 1 of the second floor is POOL[4]; on the fourth floor place 1 reaches 10 and wraps to
  // POOL[0]. The last place of a floor is the special one, and two places of the first floor are
  // already taken.
  const turnList = [4, 4, 3, 2].map((count, at) => ({
    floor: at + 1,
    list: Array.from({ length: count }, (_, place) => ({
      ItemId: item(POOL[(at * 3 + place) % 10]!),
      count: place + 1,
      index: place,
      isSpecial: Number(place === count - 1),
      isHas: Number(at === 0 && place < 2),
    })),
  }));
  gd.activity.updateWishTreeInfo({ activityId, turn: 1, floor: 2, turnList, specialCfgId: 13, spList: [] });
}

/** A tower of which one step was claimed, and another can be. */
const refine: State = activityId => gd.activity.setLianQiInfo({ activityId, value: 260, turn: 1, reward: [1], count: 12 });

function koi(activityId: number): void {
  const number = Long.createLongFromNumber;
  // Goal ids are built from the activity: activity 50 would have goals 5000 to 5002. The three
  // cover the reward states 2, 1 and 0.
  const goalBean = [0, 1, 2].map(at => ({
    goalType: 1,
    goal: activityId * 100 + at,
    rewardState: [2, 1, 0][at]!,
    leftCount: 0,
    now: number([10, 20, 14][at]!),
    total: number(0),
  }));
  gd.activity.setLuckKoiData({ activityId, goalBean, rechargeList: [{ cfgId: 9, count: 1 }], score: 12, quota: 5, count: 320 });
}

function chests(activityId: number): void {
  // Three opened cells. The index serves as the count as well, so cell 12 holds twelve of POOL[2];
  // it alone has a specialIndex, and nextIndex names it too.
  const cellBeans = [1, 4, 12].map(index => ({
    index,
    itemId: item(POOL[index % 10]!),
    itemCount: index,
    specialIndex: index === 12 ? 2 : 0,
  }));
  gd.activity.updateCardInfo({ activityId, floor: 3, special1: [20, 23, 24], special2: [], nextIndex: 12, cellBeans });
}

function layers(activityId: number): void {
  // Indexes start at 0 here, so the count is one higher: index 12 gives 13 pieces. Its cfgId 13
  // has to agree with specialCfgId and spList below, while a cfgId of 0 marks an ordinary prize.
  const turnList = [0, 4, 12].map(index => ({ index, itemId: item(POOL[index % 10]!), count: index + 1, cfgId: index === 12 ? 13 : 0 }));
  const special = { specialCfgId: 13, specialIndex: 12, spList: [{ cfgId: 13, count: 1 }] };
  gd.activity.updateNewCardInfo({ activityId, floor: 2, turnList, ...special });
}

function turntable(activityId: number): void {
  // The turntable needs two answers: the wheel's state with the prizes won, and then the list of
  // its eight prizes, whose indexes start at 1.
  wheel(2)(activityId);
  const prizes = gains(['灵羽', 5], ['赤晶', 1], ['强化石', 20], ['经验丹', 1], ['金创药', 20], ['龙骨', 1], ['回春丹', 10], ['赤晶', 5]);
  const beans = prizes.map(({ itemId, count: itemCount }, at) => ({ index: at + 1, itemId, itemCount }));
  gd.activity.updateLuckyTurntableInfo({ activityId, beans });
}

function prizeWheel(activityId: number): void {
  gd.activity.setNewPrizeWheelData({ activityId, turn: 1, turnList: [2, 5] });
  const names = ['山中人', '一剑霜寒', '月下听蝉', '不系舟', '南山南'];
  // Five records over three items, so the fourth and fifth repeat the first two. The time is just
  // the place in the list, 0 to 4, which gives the records an order.
  const RecordList = names.map((name, at) => ({ name, itemId: item(['龙骨', '赤晶', '山君宝箱'][at % 3]!), time: at }));
  gd.activity.updatePrizeWheelJiLu({ activityId, RecordList });
}

/** The draws of the sample content, by the names of their scenes. */
const DRAWS: Record<string, [draw: string, state: State]> = {
  tower: ['炼器塔', refine],
  dial: ['幸运转盘', wheel(3)],
  board: ['积分抽奖', wheel(0)],
  'board-gold': ['金秋抽奖', wheel(2)],
  'board-lucky': ['幸运宝盘', wheel(2)],
  turntable: ['灵符转盘', turntable],
  currency: [
    '灵符大转盘',
    activityId => gd.activity.setDialInfo({ activityId, extraRechargeCount: 600, wheelNum: 4, income: 1880, cost: 20, index: 1 }),
  ],
  daily: [
    '每日抽奖',
    activity => {
      // The sum recharged today lives in gd.recharge, outside the dial's own answer, so it is set
      // separately.
      gd.recharge.dayRealTotalRecharge = 30;
      gd.activity.updateDailyDial({ activity, count: 0, turn: 1, list: [2, 5] });
    },
  ],
  fashion: ['时装抽奖', activity => gd.activity.updateFreeDial({ activity, count: 1, list: [2, 5, 7] })],
  'egg-great': ['砸金蛋', eggs(12)],
  eggs: ['欢乐砸蛋', eggs(10)],
  'eggs-hammer': ['幸运宝锤', eggs(10)],
  thunder: ['雷霆转盘', eggs(12)],
  cards: ['翻牌有礼', eggs(10)],
  capsules: [
    '扭蛋机',
    activityId =>
      gd.activity.setNiuDanData({ activityId, rewards: [3, 4], selectItem: item('龙骨'), itemCount: gains(['龙骨', 3], ['山君宝箱', 4]) }),
  ],
  stars: ['观星台', activityId => gd.activity.setStarGift({ activityId, count: 2, luckStar: 0, activeStar: [4, 7] })],
  tree: ['许愿树', tree],
  'tree-tall': ['心愿灵树', tree],
  koi: ['锦鲤抽奖', koi],
  chests: ['圣殿宝匣', chests],
  layers: ['圣殿翻牌', layers],
  'crit-dial': ['暴击转盘', activityId => gd.activity.setNewBaoJiInfo({ activityId, buyCount: 12, turnId: 1 })],
  'crit-gift': [
    '暴击礼包',
    activityId => gd.activity.updateBaoJiGiftInfo({ activityId, buyCount: 3, turnCount: 2, totalCount: 12, turnId: 1, turn: 1 }),
  ],
  'crit-wheel': [
    '翻倍转盘',
    activityId => {
      // Three beans in three states: the first is displayed and paid, the second is displayed but
      // not paid, and the third is neither.
      const beans = [1, 2, 3].map(num => ({ num, display: Number(num < 3), count: 2 - num, isPaid: Number(num === 1) }));
      gd.activity.updateBaojiData({ activityId, beans });
    },
  ],
  'draw-cards': [
    '仙灵抽卡',
    activityId => gd.activity.setHuntCardInfo({ activityId, count: 7, time: Math.ceil(gd.serv.servertime / 1000) + 3725 }),
  ],
  prizes: ['寻宝转盘', prizeWheel],
};

/** Goals for the number of draws: two claimed, one that waits. */
function answerGoals(activityId: number): void {
  const number = Long.createLongFromNumber;
  // An activity without goals yields an empty list. Totals rise by one from 1 while now stays at
  // 3, so the third goal is just reached, and goals past the third get state 0.
  const goalBean = (cm.activitygoals[activityId] ?? []).map(({ goal }, at) => ({
    goalType: 1,
    goal,
    rewardState: [2, 2, 1][at] ?? 0,
    leftCount: 0,
    now: number(3),
    total: number(at + 1),
  }));
  // Replaces the request on the shared model: nothing is sent, and the goals are told at once
  // under the group that was asked for. It has to be in place before the hub opens, and it stays
  // until something assigns send3 again.
  ActivityModel.ins().send3 = groupId => gd.activity.updateActivity({ groupId: Number(groupId), activityList: [{ activityId, goalBean }] });
}

/** A scene for each draw: its page in the hub. */
export function showDraws(draws: Readonly<Record<string, [draw: string, state: State]>>): void {
  // Exported so that other draws can be staged in the same way; two draws with the same name would
  // overwrite each other's scene.
  for (const [name, [draw, state]] of Object.entries(draws))
    scenes[`draw-${name}`] = () => {
      gd.serv.openDay = 2;
      // Kept in step with openDay: on the second day the server has been open for one day, here
      // 86,400,000 milliseconds.
      gd.serv.openTime = gd.serv.servertime - 86_400_000;
      const { id, group } = cm.activitys[drawOf(draw)] as ActivityRow;
      answerGoals(id);
      // Goals and state come before the opening, so the page finds them when it is built.
      state(id);
      activities.open(null, group, id);
    };
}
showDraws(DRAWS);

/** Windows that the pages open, with the state of a page. */
const of = (name: string, open: (activity: number) => unknown) => () => {
  // The entry is looked up when the sample runs, not when it is registered. The name has to be a
  // key of DRAWS, since a missing one fails at this destructuring.
  const [draw, state] = DRAWS[name]!;
  state(drawOf(draw));
  open(drawOf(draw));
};
/**
 * A function and not a constant, so that each window gets its own list and none can alter
 * another's.
 */
const won = () => gains(['龙骨', 1], ['灵羽', 10], ['赤晶', 3]);
Object.assign(samples, {
  // Rows of cm.item are read by column here: column 0 is compared with the item's id.
  307: () => luxuryPack.open({ itemId: item('山君宝箱'), config: rowsOf(cm.item).find(row => row[0] === item('山君宝箱')) }),
  320: () => {
    gd.activity.curEggItem = { itemId: item('龙骨'), count: 2 };
  },
  330: () => boxPrizes.open(won(), false),
  444: () => {
    // Larger than 32 bits can hold, which also tries the width and the formatting of the number.
    gd.bag.guaGuaLeTotal = 12_345_678_901;
    scratchCard.open({ itemId: item('代金券') });
  },
  454: of('layers', activity => turnedCards.open(null, activity)),
  455: of('layers', activity => turnedReward.open(null, activity, item('龙骨'), 1)),
  602: () => {
    const tower = drawOf('炼器塔');
    // The tower's state is told with a count of 12 before the reward opens with 13, one refining
    // further.
    refine(tower);
    refiningReward.open({ itemList: gains(['强化石', 5], ['灵羽', 2], ['赤晶', 1]), value: 30, count: 13 }, tower, 10);
  },
  703: of('chests', activity => hallBox.open(null, activity)),
  704: of('chests', activity => hallWinner.open(null, activity, item('赤晶'), 5)),
  670: () => recoveredGains.open(won()),
  700: () => claimedGains.open(won()),
  835: () => ingotGains.open(won()),
  899: () => giftContents.open(won()),
});
