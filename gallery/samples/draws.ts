import { gd, uim } from '../../src/core/live';
import { UIData } from '../../src/core/UIData';
import { Long } from '../../src/net/Long';
import { ActivityModel } from '../../src/net/modules/ActivityModel';
import { content, samples, scenes } from '../game';

const GROUP = 52;
/** The draw of the sample content whose prizes the others show, too. */
const FIRST = 5201;
export const tables = content.tables as Record<string, Record<number, Record<string, unknown>>>;
/** Rows that a state writes must have their table when the game begins. */
for (const name of [
  'activitycard',
  'activityfloor',
  'activityfloor2',
  'brocadedcarp',
  'lianqi',
  'purchase',
  'box',
  'activityCrtgift',
  'global',
])
  tables[name] ??= {};
export const item = (name: string) => content.id('item', name);

export interface Draw {
  name: string;
  showType: number;
  /** What the server has told of it. */
  state: (activityId: number) => void;
  more?: Record<string, unknown>;
  /** Other prizes than those of the first draw. */
  prizes?: [count: number, turn: number];
}

export const POOL = ['金创药', '强化石', '灵羽', '回春丹', '赤晶', '经验丹', '龙骨', '山君宝箱', '金锤', '凝神散'];
export const gains = (...names: [string, number][]) => names.map(([name, count]) => ({ itemId: item(name), count }));
const wheel = (canDrawCount: number) => (activityId: number) =>
  gd.activity.updateFuliWheelInfo({ activityId, alreadyExtractIndex: [2, 5], canDrawCount, extraRechargeCount: 1050, turn: 1 });

/** Two of the prizes were won. */
const eggs = (count: number) => (activityId: number) => {
  const allReward = Array.from({ length: count }, (_, at) => ({ itemId: item(POOL[at % POOL.length]!), count: at + 1 }));
  const rewardList = [2, 5].map(eggPos => ({ eggPos, item: allReward[eggPos - 1]! }));
  gd.activity.setGoldEgg({ activityId, rewardList, allReward, surplusRmb: 30 } as never);
};

/** Rewards of which one is chosen, and what a draw costs on each floor. */
function specials(table: 'activityfloor' | 'activityfloor2', activityId: number, column: 'boxid' | 'reward'): void {
  const rows = POOL.slice(3).map((name, at) => {
    const [id, box] = [at + 1, activityId * 100 + at];
    tables.box![box] = { items: `${item(name)}-${id}` };
    return [id, { id, activityid: activityId, type: 2, floor: id, turn: 1, cost: `${item('金锤')}#${id}`, num: 3, [column]: box }];
  });
  tables[table]![activityId] = Object.fromEntries(rows);
}

/** A box with ten prizes. */
function prizeBox(activityId: number): number {
  tables.box![activityId] = { items: POOL.map((name, at) => `${item(name)}-${at + 1}`).join(';') };
  return activityId;
}

function tree(activityId: number): void {
  specials('activityfloor2', activityId, 'reward');
  const turnList = [4, 4, 3, 2].map((count, at) => ({
    floor: at + 1,
    list: Array.from({ length: count }, (_, place) => ({
      ...{ ItemId: item(POOL[(at * 3 + place) % 10]!), count: place + 1, index: place },
      ...{ isSpecial: Number(place === count - 1), isHas: Number(at === 0 && place < 2) },
    })),
  }));
  gd.activity.updateWishTreeInfo({ activityId, turn: 1, floor: 2, turnList, specialCfgId: 4, spList: [] });
}

/** A tower of which one step was claimed, and another can be. */
function refine(activityId: number): void {
  const steps = POOL.slice(1, 7).map((name, at) => {
    const row = { id: at + 1, line: 100 * (at + 1), rewards: `${item(name)}#${at + 1}`, activitys: activityId };
    return [at + 1, { ...row, cost: `${item('赤晶')}#1`, txt: '炉火不灭，福泽自来。' }];
  });
  tables.lianqi![activityId] = { 1: Object.fromEntries(steps) };
  gd.activity.setLianQiInfo({ activityId, value: 260, turn: 1, reward: [1], count: 12 });
}

const DRAWS: Record<string, Draw> = {
  tower: { name: '炼器塔', showType: 610, state: refine, more: { param: '30' } },
  dial: { name: '幸运转盘', showType: 100_004, state: wheel(3) },
  board: { name: '积分抽奖', showType: 100_011, state: wheel(0), more: { param3: 3, timeText: 8801 } },
  'board-gold': { name: '金秋抽奖', showType: 100_013, state: wheel(2), more: { param3: 3 } },
  'board-lucky': { name: '幸运寻宝', showType: 100_018, state: wheel(2), more: { param3: 3 } },
  turntable: {
    name: '灵符转盘',
    showType: 100_006,
    more: { param: `${item('金锤')}#1` },
    state(activityId) {
      wheel(2)(activityId);
      const prizes = gains(
        ['灵羽', 5],
        ['赤晶', 1],
        ['强化石', 20],
        ['经验丹', 1],
        ['金创药', 20],
        ['龙骨', 1],
        ['回春丹', 10],
        ['赤晶', 5],
      );
      const beans = prizes.map(({ itemId, count: itemCount }, at) => ({ index: at + 1, itemId, itemCount }));
      gd.activity.updateLuckyTurntableInfo({ activityId, beans });
    },
  },
  currency: {
    name: '灵符大转盘',
    showType: 45,
    state: activityId => gd.activity.setDialInfo({ activityId, extraRechargeCount: 600, wheelNum: 4, income: 1880, cost: 20, index: 1 }),
  },
  daily: {
    name: '每日抽奖',
    showType: 406,
    prizes: [20, 1],
    state(activity) {
      gd.recharge.dayRealTotalRecharge = 30;
      gd.activity.updateDailyDial({ activity, count: 0, turn: 1, list: [2, 5] });
    },
  },
  fashion: {
    name: '时装抽奖',
    prizes: [20, 0],
    showType: 100_019,
    more: { param2: '201#101#301#0' },
    state: activity => gd.activity.updateFreeDial({ activity, count: 1, list: [2, 5, 7] }),
  },
  'egg-great': {
    name: '砸金蛋',
    showType: 100_005,
    prizes: [12, 0],
    state: eggs(12),
    more: { param2: '每砸一次，奖池里的奖品就少一样。' },
  },
  eggs: { name: '欢乐砸蛋', showType: 100_007, prizes: [10, 0], state: eggs(10) },
  'eggs-hammer': { name: '幸运宝锤', showType: 100_012, prizes: [10, 0], state: eggs(10), more: { param2: `0#${GROUP}#${FIRST}` } },
  thunder: { name: '雷霆转盘', showType: 100_010, prizes: [12, 0], state: eggs(12) },
  cards: { name: '翻牌有礼', showType: 1_000_070, prizes: [10, 0], state: eggs(10) },
  capsules: {
    name: '扭蛋机',
    showType: 35_009,
    prizes: [10, 0],
    more: { param: `${item('龙骨')}#3&${item('山君宝箱')}#5&${item('赤晶')}#2` },
    state: activityId =>
      gd.activity.setNiuDanData({ activityId, rewards: [3, 4], selectItem: item('龙骨'), itemCount: gains(['龙骨', 3], ['山君宝箱', 4]) }),
  },
  stars: {
    name: '观星台',
    showType: 30_008,
    more: {
      param: `0|${item('龙骨')}#5|21|${['角', '亢', '氐', '房', '心', '尾', '箕', '斗', '牛'].map((star, at) => `${at + 1}#${star}宿`).join('&')}`,
    },
    state(activityId) {
      const reward = `${item('山君宝箱')}#1&${item('赤晶')}#5&${item('灵羽')}#20`;
      tables.purchase![activityId] = { 1: { id: activityId, activityid: activityId, rmb: 6, time: 9, recharge: 1, reward } };
      gd.activity.setStarGift({ activityId, count: 2, luckStar: 0, activeStar: [4, 7] });
    },
  },
  tree: { name: '许愿树', showType: 35_024, more: { activityType: 35_023 }, state: tree },
  'tree-tall': { name: '心愿灵树', showType: 35_026, more: { activityType: 35_023 }, state: tree },
  koi: {
    name: '锦鲤抽奖',
    showType: 35_022,
    more: { param: '0#1439', param2: '500' },
    state(activityId) {
      const goals = [8021, 8022, 8023].map((_, at) => activityId * 100 + at);
      for (const [at, goal] of goals.entries())
        tables.goals![goal] = { id: goal, count: (at + 1) * 10, goInfo: `击败 ${(at + 1) * 10} 只怪物` };
      const rows = goals.map((goalsid, at) => ({
        type: 1,
        id: at,
        activityid: activityId,
        goalsid,
        reward2: `${item('灵羽')}#${at + 1}&${item('强化石')}#5`,
      }));
      const pack = { type: 2, id: 9, rechargeid: 1, time: 3, reward2: `${item('赤晶')}#3&${item('经验丹')}#1&${item('灵羽')}#10` };
      tables.brocadedcarp![activityId] = [...rows, pack, { type: 3, id: 10, reward2: `${item('龙骨')}#10` }] as never;
      const number = Long.createLongFromNumber;
      const goalBean = goals.map((goal, at) => ({
        goalType: 1,
        goal,
        rewardState: [2, 1, 0][at]!,
        leftCount: 0,
        now: number([10, 20, 14][at]!),
        total: number(0),
      }));
      gd.activity.setLuckKoiData({ activityId, goalBean, rechargeList: [{ cfgId: 9, count: 1 }], score: 12, quota: 5, count: 320 });
    },
  },
  chests: {
    name: '圣殿宝匣',
    showType: 27_000,
    more: { param2: `5#${item('金锤')}#1` },
    state(activityId) {
      const treasures = POOL.slice(3).map((name, at) => ({ id: at + 1, activityid: activityId, type: 1, item: `${item(name)}#${at + 1}` }));
      tables.activitycard![activityId] = Object.fromEntries(treasures.map(row => [row.id, row]));
      const cellBeans = [1, 4, 12].map(index => ({
        index,
        itemId: item(POOL[index % 10]!),
        itemCount: index,
        specialIndex: index === 12 ? 2 : 0,
      }));
      gd.activity.updateCardInfo({ activityId, floor: 3, special1: [1, 4, 5], special2: [], nextIndex: 12, cellBeans });
    },
  },
  layers: {
    name: '圣殿翻牌',
    showType: 27_001,
    state(activityId) {
      specials('activityfloor', activityId, 'boxid');
      const turnList = [0, 4, 12].map(index => ({ index, itemId: item(POOL[index % 10]!), count: index + 1, cfgId: index === 12 ? 3 : 0 }));
      gd.activity.updateNewCardInfo({
        activityId,
        floor: 2,
        turnList,
        specialCfgId: 3,
        specialIndex: 12,
        spList: [{ cfgId: 3, count: 1 }],
      });
    },
  },
  'crit-dial': {
    name: '暴击转盘',
    showType: 30_011,
    state(activityId) {
      tables.activitys![activityId]!.param = `${prizeBox(activityId)}#20#1`;
      gd.activity.setNewBaoJiInfo({ activityId, buyCount: 12, turnId: 1 });
    },
  },
  'crit-gift': {
    name: '暴击礼包',
    showType: 2002,
    state(activityId) {
      tables.activitys![activityId]!.param = `${prizeBox(activityId)}#1#20`;
      gd.activity.updateBaoJiGiftInfo({ activityId, buyCount: 3, turnCount: 2, totalCount: 12, turnId: 1, turn: 1 });
    },
  },
  'crit-wheel': {
    name: '翻倍转盘',
    showType: 720,
    more: { param: '1#2#3' },
    state(activityId) {
      const box = prizeBox(activityId);
      tables.activityCrtgift![activityId] = { 1: [{ box, multiple: 3 }], 2: [{ box, multiple: 5 }] };
      const beans = [1, 2, 3].map(num => ({ num, display: Number(num < 3), count: 2 - num, isPaid: Number(num === 1) }));
      gd.activity.updateBaojiData({ activityId, beans });
    },
  },
  'draw-cards': {
    name: '仙灵抽卡',
    showType: 30_003,
    more: { param: `${item('金锤')}#1` },
    state(activityId) {
      tables.global![135_326] = { value: '101#102#201|301#302#401' };
      tables.global![135_327] = { value: '1|2' };
      gd.activity.setHuntCardInfo({ activityId, count: 7, time: Math.ceil(gd.serv.servertime / 1000) + 3725 });
    },
  },
  prizes: {
    name: '寻宝转盘',
    prizes: [8, 1],
    showType: 36_000,
    more: { param: item('金锤') },
    state(activityId) {
      gd.activity.setNewPrizeWheelData({ activityId, turn: 1, turnList: [2, 5] });
      const names = ['山中人', '一剑霜寒', '月下听蝉', '不系舟', '南山南'];
      const RecordList = names.map((name, at) => ({ name, itemId: item(['龙骨', '赤晶', '山君宝箱'][at % 3]!), time: at }));
      gd.activity.updatePrizeWheelJiLu({ activityId, RecordList });
    },
  },
};

const wheelOf = ([count, turn]: [count: number, turn: number]) =>
  Object.fromEntries(
    Array.from({ length: count }, (_, at) => {
      const index = at + 1;
      return [index, { index, number: index, turn, item: `${item(POOL[at % POOL.length]!)}#${index}`, cost: `${item('金锤')}#${index}` }];
    }),
  );

/** Goals for the number of draws: two claimed, one that waits. */
function answerGoals(activityId: number): void {
  const number = Long.createLongFromNumber;
  const goalBean = ((tables.activitygoals![activityId] ?? []) as unknown as { goal: number }[]).map(({ goal }, at) => ({
    ...{ goalType: 1, goal, rewardState: [2, 2, 1][at] ?? 0, leftCount: 0 },
    ...{ now: number(15), total: number((at + 1) * 5) },
  }));
  ActivityModel.ins().send3 = groupId => gd.activity.updateActivity({ groupId: Number(groupId), activityList: [{ activityId, goalBean }] });
}

/** Adds pages to the hub, each opened by a scene of its own. */
export function addDraws(group: number, draws: Readonly<Record<string, Draw>>): void {
  for (const [at, [name, { name: title, showType, state, more, prizes }]] of Object.entries(draws).entries()) {
    const id = group * 1000 + at;
    tables.activitys![id] = { ...tables.activitys![FIRST], id, group, name: title, showType, index: at, ...more };
    tables.fuliwheel![id] = prizes ? wheelOf(prizes) : tables.fuliwheel![FIRST]!;
    const goals = Array.from({ length: 8 }, (_, index) => ({
      ...{ id, goal: id * 100 + index, type: 1, index, turn: 1 },
      ...{ goalShow: String((index + 1) * 5), showReward: `${item(POOL[index]!)}#5` },
    }));
    tables.activitygoals![id] = goals as never;
    for (const { goal, index } of goals) tables.goals![goal] = { id: goal, count: (index + 1) * 5 };
    scenes[`draw-${name}`] = () => {
      gd.serv.openDay = 2;
      gd.serv.openTime = gd.serv.servertime - 86_400_000;
      answerGoals(id);
      state(id);
      uim.show(536, new UIData(null, group, id));
      return () => uim.hide(536);
    };
  }
}
addDraws(GROUP, DRAWS);

/** Windows that the pages open, with the state of a page. */
const of =
  (name: string, ...args: unknown[]) =>
  () => {
    const id = GROUP * 1000 + Object.keys(DRAWS).indexOf(name);
    DRAWS[name]!.state(id);
    return new UIData(null, id, ...args);
  };
Object.assign(samples, {
  307: () => new UIData({ itemId: item('山君宝箱'), config: (tables.item as object as Record<number, never>)[item('山君宝箱')] }),
  320: () => {
    gd.activity.curEggItem = { itemId: item('龙骨'), count: 2 };
    return new UIData();
  },
  330: () => new UIData(gains(['龙骨', 1], ['灵羽', 10], ['赤晶', 3])),
  444: () => {
    gd.bag.guaGuaLeTotal = 12_345_678_901;
    return new UIData({ itemId: item('代金券') });
  },
  454: of('layers'),
  455: of('layers', item('龙骨'), 1),
  703: of('chests'),
  899: () => new UIData(gains(['龙骨', 1], ['灵羽', 10], ['赤晶', 3])),
  700: () => new UIData(gains(['龙骨', 1], ['灵羽', 10], ['赤晶', 3])),
  670: () => new UIData(gains(['龙骨', 1], ['灵羽', 10], ['赤晶', 3])),
  835: () => new UIData(gains(['龙骨', 1], ['灵羽', 10], ['赤晶', 3])),
  704: of('chests', item('赤晶'), 5),
});

samples[602] = () => {
  refine(FIRST);
  return new UIData({ itemList: gains(['强化石', 5], ['灵羽', 2], ['赤晶', 1]), value: 30, count: 13 }, FIRST, 10);
};
