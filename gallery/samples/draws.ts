import { gd, uim } from '../../src/core/live';
import { UIData } from '../../src/core/UIData';
import { Long } from '../../src/net/Long';
import { ActivityModel } from '../../src/net/modules/ActivityModel';
import { content, scenes } from '../game';

const GROUP = 52;
/** The draw of the sample content whose prizes the others show, too. */
const FIRST = 5201;
const tables = content.tables as Record<string, Record<number, Record<string, unknown>>>;
const item = (name: string) => content.id('item', name);

interface Draw {
  showType: number;
  /** What the server has told of it. */
  state: (activityId: number) => void;
  more?: Record<string, unknown>;
  /** Other prizes than those of the first draw. */
  prizes?: [count: number, turn: number];
}

const gains = (...names: [string, number][]) => names.map(([name, count]) => ({ itemId: item(name), count }));
const wheel = (canDrawCount: number) => (activityId: number) =>
  gd.activity.updateFuliWheelInfo({ activityId, alreadyExtractIndex: [2, 5], canDrawCount, extraRechargeCount: 1050, turn: 1 });

const DRAWS: Record<string, Draw> = {
  dial: { showType: 100_004, state: wheel(3) },
  board: { showType: 100_011, state: wheel(0), more: { param3: 3, timeText: 8801 } },
  'board-gold': { showType: 100_013, state: wheel(2), more: { param3: 3 } },
  'board-lucky': { showType: 100_018, state: wheel(2), more: { param3: 3 } },
  turntable: {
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
    showType: 45,
    state: activityId => gd.activity.setDialInfo({ activityId, extraRechargeCount: 600, wheelNum: 4, income: 1880, cost: 20, index: 1 }),
  },
  daily: {
    showType: 406,
    prizes: [20, 1],
    state(activity) {
      gd.recharge.dayRealTotalRecharge = 30;
      gd.activity.updateDailyDial({ activity, count: 0, turn: 1, list: [2, 5] });
    },
  },
  fashion: {
    prizes: [20, 0],
    showType: 100_019,
    more: { param2: '201#101#301#0' },
    state: activity => gd.activity.updateFreeDial({ activity, count: 1, list: [2, 5, 7] }),
  },
  prizes: {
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

const POOL = ['金创药', '强化石', '灵羽', '回春丹', '赤晶', '经验丹', '龙骨', '山君宝箱', '金锤', '凝神散'];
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

for (const [at, [name, { showType, state, more, prizes }]] of Object.entries(DRAWS).entries()) {
  const id = GROUP * 1000 + at;
  tables.activitys![id] = { ...tables.activitys![FIRST], id, showType, index: at, ...more };
  tables.fuliwheel![id] = prizes ? wheelOf(prizes) : tables.fuliwheel![FIRST]!;
  const goals = Array.from({ length: 8 }, (_, index) => ({
    id,
    goal: id * 100 + index,
    type: 1,
    index,
    showReward: `${item(POOL[index]!)}#5`,
  }));
  tables.activitygoals![id] = goals as never;
  for (const { goal, index } of goals) tables.goals![goal] = { id: goal, count: (index + 1) * 5 };
  scenes[`draw-${name}`] = () => {
    gd.serv.openDay = 2;
    gd.serv.openTime = gd.serv.servertime - 86_400_000;
    answerGoals(id);
    state(id);
    uim.show(536, new UIData(null, GROUP, id));
    return () => uim.hide(536);
  };
}
