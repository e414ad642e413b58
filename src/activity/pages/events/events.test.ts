import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { ActivityRow } from '../../../config/rows';
import { cm, gd } from '../../../core/live';
import { UIData } from '../../../core/UIData';
import { letTell } from '../../../data/letTell';
import '../../../game/features';
import { Long } from '../../../net/Long';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import { TrialModel } from '../../../net/modules/TrialModel';
import type { RewardItem } from '../../../ui/RewardRow';
import { testWindows } from '../../../ui/testWindows';
import { exchangeBar } from '../../store/exchanges';
import { neededFor, welfareBosses } from './boss/ActivityFuLiBossPanel';
import { nextSiege, siegeTime } from './castle/siege';
import { exchangeState } from './exchange/exchangeState';
import { ActivityMidAutumn } from './midautumn/ActivityMidAutumn';
import { ActivityZaraGuanming, endOf } from './naming/ActivityZaraGuanming';
import { ActivitySevenDayParty, dayTab, dayTasks } from './party/ActivitySevenDayParty';
import { treeGoals } from './party/ActivityTreeGoal';
import { shownDays, dayTasks as weekendTasks } from './party/ZhouMoHuoDongPop';
import { firstFinds, takenBack } from './recycle/ActivityRecycle';
import { ActivityRecycleLog } from './recycle/ActivityRecycleLog';

const ID = 7;
const DAY = 86_400;
/** The 22nd of the month, 08:00; the zone has been open for three days. */
const NOW = 1_700_611_200;

let world: ReturnType<typeof testWindows>;
/** The activity of each page, with what its row says besides. */
const activity = (row: Partial<ActivityRow> = {}): UIData => {
  cm.activitys = { [ID]: { id: ID, group: 1, showType: 1, name: '活动', ...row } };
  return new UIData(cm.activitys[ID]);
};

beforeEach(() => {
  world = testWindows({ activitygoals: {}, goals: {}, box: {}, item: {}, global: {} });
  const midnight = (NOW - 8 * 3600) * 1000;
  Object.assign(gd.serv, { servertime: NOW * 1000, curZeroTime: midnight, openTime: midnight - 2 * DAY * 1000, openDay: 3 });
});
afterEach(() => {
  world.close();
  vi.restoreAllMocks();
});

it.each([
  ['month', 22, DAY - 8 * 3600],
  ['month', 24, 3 * DAY - 8 * 3600],
  ['month', 21, undefined],
  ['zone', 4, 2 * DAY - 8 * 3600],
  ['zone', 2, undefined],
] as const)('a page that ends by the %s after day %i', (calendar, lastDay, left) => {
  const end = endOf(calendar, lastDay, { id: ID, group: 1, showType: 1, startTime: 1 });
  expect(end && end - NOW).toBe(left);
});

it('pays the boxes of naming sum by sum, each once', () => {
  const sent = vi.spyOn(ActivityModel.ins(), 'send160').mockReturnValue(undefined as never);
  for (const ask of ['send165', 'send167'] as const) vi.spyOn(ActivityModel.ins(), ask).mockReturnValue(undefined as never);
  const naming = { statue: 0, serverName: '', roleName: '', rid: 1, isReward: [100], resetTime: 0, openDayTime: 0 };
  gd.activity.getZaraGuanming(naming as never);
  gd.activity.zaraGuanmingMoneyInfo = { dailyRecharge: 0, totalRecharge: 300 };
  const open = (lastDay: number, sums = '1#100#2#500') => {
    const page = world.open(ActivityZaraGuanming, activity({ param: `${sums}#${lastDay}` }));
    return (page.list_sums.cells as unknown as { data: RewardItem }[]).map(({ data }) => data);
  };
  const faces = (rows: RewardItem[]) => rows.map(({ status, button }) => [status, button]);
  expect(faces(open(31))).toEqual([
    [2, undefined],
    [99, '前往充值'],
  ]);
  world.uim.hide(5000);
  expect(faces(open(3))[1]).toEqual([4, '已结束']);
  world.uim.hide(5000);
  open(31, '1#100#2#200')[1]!.tap!();
  expect(sent.mock.calls).toEqual([[ID, 200]]);
});

it.each([
  ['the own limit', { own: 2, all: 9 }, '1#3', { left: 2, most: 3, words: '每日限购  2/3' }],
  ['the own limit, used up', { own: 0, all: 9 }, '2#3', { left: 0, most: 3, words: '活动限购  0/3' }],
  ['the limit of the server', { own: -1, all: 9 }, undefined, { left: 9, most: 0, words: '全服限购  9/50' }],
  ['no limit', { own: -1, all: -1 }, undefined, { left: -1, most: 0, words: '' }],
  ['no limit of the server for who may not buy', { own: -1, all: 9, closed: 1 }, undefined, { left: -1, most: 0, words: '' }],
])('goods of a store tell %s', (_, { own, all, closed }: { own: number; all: number; closed?: number }, singleLimit, expected) => {
  cm.conditions = { 1: { conditionType: 1, conditionParam: 999 } } as never;
  Object.assign(gd.store, { getLimitCount: () => own, getAllLimitCount: () => all });
  const row = { id: 1, itemId: 1, price: 1, moneyType: 1, singleLimit, allLimit: '1#50', buyCondition: closed };
  expect(exchangeState(row)).toEqual({ open: !closed, ...expected });
});

/** The first siege on the second day of the zone, then every week; it is Wednesday, the third day, at 08:00. */
it.each([
  ['the first one while it is ahead', { openDay: 2, weekday: 6 }, [11, 'box 1', 0]],
  ['the weekly one on its day', { openDay: 3, weekday: 3 }, [12, 'box 2', 0]],
  ['the weekly one of this week', { openDay: 3, weekday: 6 }, [12, 'box 2', 3]],
  ['the weekly one of the next week', { openDay: 3, weekday: 2 }, [12, 'box 2', 6]],
  ['the next one where there are several a week', { openDay: 3, weekday: '2#5#7' }, [12, 'box 2', 2]],
])('announces a siege: %s', (_, { openDay, weekday }, expected) => {
  const siege = { activityType: 5, startTime: 1230, overTime: 1260, showTime: 1260 };
  cm.dailyActivityTime = { 11: { ...siege, id: 11, serviceStart: 2 }, 12: { ...siege, id: 12, serviceStart: 2, weekday } };
  if (openDay === 2) gd.serv.openTime += DAY * 1000;
  gd.serv.openDay = openDay;
  const next = nextSiege({ param: '5&1#2' })!;
  const days = (siegeTime(next) - gd.serv.curZeroTime - 1230 * 60_000) / DAY / 1000;
  expect([next.row.id, `box ${next.box}`, days]).toEqual(expected);
});

it('gives the great reward of a day for a tap on it while it waits', () => {
  const sent = vi.spyOn(TrialModel.ins(), 'send2').mockReturnValue(undefined as never);
  const showTips = vi.fn();
  world.live({ tips: { closeTip() {}, showTips } as never });
  cm.trial = { 1: { id: 1, sort: 1, type: 1, typename: '初日', allreward: '5#1' } };
  cm.item = { 5: { 0: 5, 1: 3 } };
  const page = world.open(ActivitySevenDayParty, activity());
  const tap = (isFinish: boolean, hasAllReward: boolean) => {
    gd.player.setTrial({ cfgId: 1, hasAllReward, beans: [{ goalId: 1, count: 0, boxId: 0, isFinish, isTaked: true }] });
    world.pass();
    world.tap(page.item_all);
    return [sent.mock.calls.length, showTips.mock.calls.length];
  };
  expect([tap(false, false), tap(true, false), tap(true, true)]).toEqual([
    [0, 1],
    [1, 1],
    [1, 2],
  ]);
});

it('opens a day of the festival after the one before it, and lists what can be claimed first', () => {
  const task = (goalId: number, isFinish: boolean, isTaked = false) => ({ goalId, count: 0, boxId: 0, isFinish, isTaked });
  cm.goals = { 3: { type: 542, link: '1#2' } } as never;
  gd.player.trialInfo = [
    { cfgId: 1, hasAllReward: false, beans: [task(1, true, true), task(2, false), task(3, false), task(4, true)] },
    { cfgId: 2, hasAllReward: false, beans: [task(5, true)] },
  ];
  const day = (id: number, type2?: number) => dayTab({ id, type2, sort: id, type: id, typename: '' });
  expect([day(1), day(2, 1)].map(({ closed, hint }) => [closed, hint])).toEqual([
    [false, true],
    [true, false],
  ]);
  expect(dayTasks(gd.player.trialInfo[0]!).map(({ status, progress }) => [status, progress !== undefined])).toEqual([
    [1, true],
    [0, true],
    [99, false],
    [2, true],
  ]);
});

it.each([
  ['enough of everything', { limit: 2 }, 1, false, ''],
  ['no turn left', { limit: 2 }, 2, true, ''],
  ['no limit', {}, 99, false, ''],
  ['too little', { costid: '5#9' }, 0, true, ''],
  ['a condition that fails', { condition: '1&2' }, 0, true, '兑换条件：达到999级'],
])('an exchange with %s', (_, more, made, closed, words) => {
  cm.conditions = { 1: { conditionType: 1, conditionParam: 0 }, 2: { conditionType: 1, conditionParam: 999, txt: '达到999级' } } as never;
  cm.item = { 5: { 0: 5 } } as never;
  gd.bag.getCount = () => 5;
  expect(exchangeBar({ costid: '5#5', ...more }, made)).toEqual({ closed, words });
});

it('calls for an exchange only while it can be made, of what was not worked on', () => {
  cm.item = { 5: { 0: 5 }, 6: { 0: 6 } } as never;
  cm.box = { 50: { items: '5-2;6-1' } } as never;
  const waits = (row: object, changeCount: number, fused = 0) => {
    cm.change = { 1: { costid: 50, ...row } } as never;
    gd.bag.getCount = (_item, _withBase, withFused = true, _withInscribed, withEnchanted = true) =>
      withFused || withEnchanted ? 2 : 2 - fused;
    gd.activity.updateLuxuryExcharge({ activityId: ID, beanList: [{ cfgId: 1, changeCount }], count: 0 });
    return gd.activity.checkLuxuryHint(ID);
  };
  expect([waits({ all: 0, limit: 2 }, 1), waits({ all: 0, limit: 2 }, 2), waits({ all: '', limit: '3' }, 2)]).toEqual([true, false, true]);
  expect([waits({ limit: 2 }, 1, 1), waits({ limit: 2, costid: '5#3' }, 1), waits({}, 1)]).toEqual([false, false, false]);
});

it.each([
  ['none', 15, 0, [0, 7]],
  ['the first seven', 15, 7, [7, 14]],
  ['the first seven of fourteen', 14, 7, [6, 13]],
  ['all', 15, 15, [7, 14]],
  ['the first seven of eight', 8, 7, [0, 7]],
])('the weekend event shows eight days: finished are %s', (_, days, finished, expected) => {
  const row = { id: ID, group: 1, showType: 421, param: '', param2: Array(days).fill(1).join('#') };
  gd.activity.zhizunTowerInfo = { [ID]: Array(finished).fill(2) };
  const shown = shownDays(row).map(({ index }) => index);
  expect([shown.length, shown[0], shown.at(-1)]).toEqual([8, ...expected]);
});

it('a weekend task offers nothing until the zone tells of it, and the fourth names the item of its day', () => {
  const row = { id: ID, group: 1, showType: 421, name: '' } as ActivityRow;
  const goals = [1, 2, 3, 4];
  cm.item = { 5: { 0: 5, 2: '灵羽' } } as never;
  cm.goals = Object.fromEntries(goals.map(id => [id, { id, count: 10, goInfo: `收集{0}${id}` }])) as never;
  cm.activitygoals = { [ID]: goals.map(goal => ({ id: ID, goal, type: 1, showReward: '5#1' })) } as never;
  const now = Long.createLongFromNumber(3);
  const goalBean = goals.slice(1).map(goal => ({ goalType: 1, goal, rewardState: goal - 2, leftCount: 0, now, total: now }));
  gd.activity.updateActivity({ groupId: 1, activityList: [{ activityId: ID, goalBean }] });
  const tasks = weekendTasks(row, { index: 0, goals, box: 0, words: '第一天&5#1&5#1' });
  expect(tasks.map(({ text, status, button }) => [text, status, button])).toEqual([
    ['收集{0}1', 0, undefined],
    ['收集{0}2', 99, '前往'],
    ['收集{0}3', 1, '领奖'],
    ['收集灵羽4', 2, undefined],
  ]);
});

it('opens welfare bosses by payments, and lists those that fell last', () => {
  cm.conditions = { 1: { conditionType: 1, conditionParam: 0 }, 2: { conditionType: 336, conditionParam: 98 } } as never;
  const boss = (id: number, showCondition?: number | string, param = `3#${ID}`) => [
    id,
    { id, duplicateType: 0, mapId: 1, param, showCondition },
  ];
  cm.duplicate = Object.fromEntries([boss(1), boss(2, 1), boss(3, '1&2'), boss(4, 1, '3')]);
  gd.activity.fuLiBossData = { [ID]: { 2: 1 } };
  expect(welfareBosses(ID).map(({ row, state }) => [row.id, state])).toEqual([
    [2, 1],
    [3, 0],
    [1, 2],
  ]);
  expect(neededFor(cm.duplicate[3]!)).toBe(98);
});

it('lists the goals of the tree whose condition holds, claimable ones first', () => {
  cm.conditions = { 2: { conditionType: 1, conditionParam: 999 } } as never;
  const row = (id: number, condition?: number) => ({ id, activityid: ID, goals: id, condition });
  cm.doublegoals = { [ID]: { 1: { 1: row(1), 2: row(2), 3: row(3), 4: row(4, 2) }, 2: {} } };
  gd.activity.doubleGoalsData = {
    [ID]: { score: 0, scoreReward: [], 1: { rewardState: 2 }, 3: { rewardState: 1 }, 4: { rewardState: 1 } } as never,
  };
  expect(treeGoals(ID).map(({ status }) => status)).toEqual([1, 0, 2]);
});

it('pays for first finds and for pieces that are taken back as long as rewards are left', () => {
  const row = (id: number, activityId = ID) => [id, { id, activityId, count: 2, showId: id, sort: id }];
  cm.huishouQuanFu = Object.fromEntries([row(1), row(2), row(3), row(4), row(5, 8)]);
  gd.activity.setSingleLimitInfo(
    [
      [1, 0, 2],
      [2, 2, 0],
      [3, 0, 0],
      [4, 0, 1],
      [5, 0, 1],
    ].map(([recycleCfgId = 0, times = 0, status = 0]) => ({ recycleCfgId, times, status })),
  );
  expect(firstFinds(ID).map(({ status }) => status)).toEqual([1, 0, 3, 2]);
  gd.activity.setRecycleInfo([1, 2, 3].map(recycleCfgId => ({ recycleCfgId, times: recycleCfgId - 1 })));
  gd.bag.getCount = itemId => Number(itemId === 2);
  expect(takenBack(ID).map(({ status }) => status)).toEqual([1, 0, 3]);
});

it('shows the log of recycling also to who comes by a link, without its activity', () => {
  activity({ showType: 426 });
  const page = world.open(ActivityRecycleLog);
  gd.activity.getRecycleLog([{ name: '青衫', cfgId: 1, time: Long.createLongFromNumber(NOW) }]);
  expect(page.list.data).toHaveLength(1);
});

it('shows the points of the festival as they rise, and goals that come later', () => {
  cm.midautumn = { 1: { activityId: ID, goal: 1, parame: 50, maxPoint: 50, reward: '' } };
  const page = world.open(ActivityMidAutumn, activity());
  const bean = { goal: 1, goalType: 1, rewardState: 0, leftCount: 0, total: Long.createLongFromNumber(0) };
  const told = [10, 30].map(points => {
    const goalBean = [{ ...bean, now: Long.createLongFromNumber(points) }];
    gd.activity.updateActivity({ groupId: 1, activityList: [{ activityId: ID, goalBean }] } as never);
    return page.txt_val.text;
  });
  gd.activity.activitygroups[1]![ID]!.goalBean[0]!.now = Long.createLongFromNumber(40);
  letTell(gd.activity, 'goalBeside', { activityId: ID });
  expect([...told, page.txt_val.text]).toEqual(['10分', '30分', '40分']);
  expect(world.told()).toHaveLength(1); // its goals are to come
});
