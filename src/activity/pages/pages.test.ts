import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { ActivityGoalRow, ActivityRow } from '../../config/rows';
import { fromZone } from '../../control/fromZone';
import { activityPage } from '../../core/doors';
import { cm, gd, goLive, uim } from '../../core/live';
import { UIData } from '../../core/UIData';
import { Button } from '../../engine/Button';
import type { DisplayObject } from '../../engine/DisplayObject';
import '../../game/features';
import { Long } from '../../net/Long';
import { ActivityModel } from '../../net/modules/ActivityModel';
import { type GoalStatus, type RewardItem, RewardRow } from '../../ui/RewardRow';
import type { TabCell } from '../../ui/tabs';
import { testWindows } from '../../ui/testWindows';
import { ActivityTimeUtil, type TimeRecord } from '../ActivityTimeUtil';
import { ActivityPop } from '../hub/ActivityPop';
import { type ActivityRadio, COMBINED } from '../hub/ActivityRadio';
import { openTabs } from '../hub/groupTabs';
import { leftText } from './Countdown';
import { goalFace, goalsOf, isListed } from './goalRows';
import { ActivityGoal, inStep } from './goals/ActivityGoal';
import { ActivityLoginAward, startDay } from './logins/ActivityLoginAward';
import { startDays } from './logins/ActivityLoginAwardNew';
import { ActivityFanli } from './payments/ActivityFanli';
import { raceGoals } from './races/ActivityLevelAlthletics';

const DAY = 86_400;
let world: ReturnType<typeof testWindows>;
const activity = (id: number, more: Partial<ActivityRow> = {}): ActivityRow => ({
  id,
  group: 1,
  showType: 34_000,
  name: `页${id}`,
  timeType: 1,
  startTime: 1,
  overTime: 9,
  showStartTime: 1,
  showOverTime: 9,
  ...more,
});
const start = (
  activitys: ActivityRow[],
  activitygoals: object = Object.fromEntries(activitys.map(({ id }) => [id, [{ id, goal: 1, type: 1 }]])),
) => {
  const rows = Object.fromEntries(activitys.map(row => [row.id, row]));
  world = testWindows({
    activitys: rows,
    activitygoals,
    goals: { 1: { id: 1, count: 1 } },
    item: { 5: { 0: 5 } },
    activebuttons: {},
    global: {},
  });
  world.live({ activityTimes: ActivityTimeUtil, platform: { onUserViewSPView: () => {} } as never });
  Object.assign(gd.serv, { openDay: 2, servertime: 1.7e12, openTime: 1.7e12 - DAY * 1000 });
};
const time = ActivityTimeUtil.checkActivityLastTime;
beforeEach(() => start([activity(7)]));
afterEach(() => {
  ActivityTimeUtil.checkActivityLastTime = time;
  world.close();
  vi.restoreAllMocks();
});

/** Lets the server know goals of activity 7: what was reached, and how many places are left. */
const know = (...goals: [goal: number, rewardState: number, leftCount?: number][]): void => {
  const zero = Long.createLongFromNumber(0);
  const goalBean = goals.map(([goal, rewardState, leftCount = 0]) => ({
    goal,
    goalType: 1,
    rewardState,
    leftCount,
    now: zero,
    total: zero,
  }));
  gd.activity.activitygroups = { 1: { 7: { activityId: 7, goalBean } } };
};
const goal = (id: number, more: Partial<ActivityGoalRow> = {}): ActivityGoalRow => ({ id: 7, goal: id, type: 1, ...more });

test.each<[string, GoalStatus, state: number | undefined, count: number, left: number, Partial<TimeRecord>?]>([
  ['no record', 0, undefined, 0, 0],
  ['claimed, though all places are taken', 2, 2, 5, 0],
  ['taken by others', 3, 1, 5, 0],
  ['claimable', 1, 1, 5, 1],
  ['of an activity that has not begun', 4, 1, 0, 0, { open: false, timedis: 9 }],
  ['of one that is over', 4, 1, 0, 0, { open: true, timedis: 0 }],
])('a goal %s', (_, status, state, count, left, when) => {
  if (when) ActivityTimeUtil.checkActivityLastTime = () => when as TimeRecord;
  know(...(state === undefined ? [] : ([[1, state, left]] as [number, number, number][])));
  expect(goalFace(goal(1, { count }), activity(7)).status).toBe(status);
});

test.each([
  [{ open: false, timedis: -5, endtime: 9 }, '已结束'],
  [{ open: false, timedis: 0, endtime: 0 }, '未开启'],
])('a reward that waits at %j says %s', (when, words) => {
  ActivityTimeUtil.checkActivityLastTime = () => when as TimeRecord;
  know([1, 1]);
  expect(goalFace(goal(1), activity(7)).button).toBe(words);
});

test('goals are listed from what can be claimed to what was claimed, and only after those before them', () => {
  const rows = [goal(1), goal(2, { index: 2 }), goal(3, { index: 1 }), goal(4), goal(5, { goalsid: '4#1' }), goal(6, { goalsid: '1#1' })];
  start([activity(7)], { 7: rows });
  know([1, 2], [2, 0], [3, 0], [4, 1], [5, 0], [6, 0]);
  const ids = (goals: ActivityGoalRow[]) => goals.map(one => one.goal);
  expect(ids(goalsOf(activity(7)))).toEqual([4, 5, 6, 3, 2, 1]);
  expect([isListed(rows[4]!), isListed(rows[4]!, 2), isListed(rows[5]!, 2), isListed(goal(9, { goalsid: '8#1' }))]).toEqual([
    true,
    false,
    true,
    false,
  ]);
  expect([0, '0', ''].map(goalsid => isListed(goal(9, { goalsid }), 2))).toEqual([true, true, true]);
});

test('the progress of a goal is told in full', () => {
  const row = new RewardRow();
  row.data = { status: 0, text: '', rewards: [], progress: [12_345, 20_000] } satisfies RewardItem;
  expect(row.txt_jindu.text).toBe('12345/20000');
  row.dispose();
});

test('a reward that was taken says so, whatever stands beside one that is to come', () => {
  const row = new RewardRow();
  row.data = { status: 2, side: '未达成', text: '', rewards: [] } satisfies RewardItem;
  expect(row.img_ylq.caption).toBe('已领取');
  row.dispose();
});

test('the page of the login days stays on the chosen day while others come further', () => {
  start([activity(7), activity(8)], { 7: [1, 2, 3].map(day => goal(day, { showReward: '5#1' })) });
  know([1, 1], [2, 0], [3, 0]);
  const page = world.open(ActivityLoginAward, activityPage.tell(activity(7)));
  page.onSelectClick(3);
  const now = Long.createLongFromNumber(1);
  const progress = (activityId: number) => fromZone(4012, { activityId, type: 1, group: 1, goal: 1, state: 1, now, total: now });
  progress(8);
  const chosen = page.day_num.text;
  progress(7);
  expect([chosen, page.day_num.text]).toEqual(['第3天奖励', '第1天奖励']);
});

test('a row that told words has its count beside the bar again', () => {
  const row = new RewardRow();
  const item = { status: 0, text: '', rewards: [] } satisfies RewardItem;
  const places = [{ progress: [1, 2] as const }, { note: '今日剩余 1/2' }, { progress: [1, 2] as const }].map(more => {
    row.data = { ...item, ...more };
    return row.txt_jindu.x > row.bar_jindu.x + row.bar_jindu.width;
  });
  expect(places).toEqual([true, false, true]);
  row.dispose();
});

test('a race by days lists five of the goals that are not reached', () => {
  start([activity(7)], { 7: Array.from({ length: 10 }, (_, at) => goal(at, { index: at })) });
  know([8, 1], [9, 1]);
  expect(raceGoals(activity(7, { activityType: 67 })).map(one => one.goal)).toEqual([8, 9, 0, 1, 2, 3, 4]);
  expect(raceGoals(activity(7))).toHaveLength(10);
});

test('counts in steps of five thousand', () => {
  expect([0, 5000, 5001, 10_000].map(inStep)).toEqual([0, 5000, 1, 5000]);
});

test('a page that never speaks of an end says nothing once its time is over', () => {
  vi.spyOn(ActivityModel.ins(), 'send27').mockReturnValue(undefined as never);
  const line = (openDay: number) => {
    Object.assign(gd.serv, { openDay, openTime: 1.7e12 - (openDay - 1) * DAY * 1000 });
    return world.open(ActivityFanli, new UIData(cm.activitys[7])).txt_time.text;
  };
  expect([line(9), line(11)]).toEqual([expect.stringMatching(/^活动倒计时：\d/), '']);
});

test('a page that is shown again for another activity counts for that one alone', () => {
  start([activity(7), activity(8, { overTime: 9999, showOverTime: 9999 })]);
  vi.spyOn(ActivityModel.ins(), 'send27').mockReturnValue(undefined as never);
  const line = (id: number) => {
    const { txt_time } = world.open(ActivityFanli, new UIData(cm.activitys[id]));
    world.second();
    return txt_time.text;
  };
  expect([line(7), line(8)]).toEqual([expect.stringMatching(/^活动倒计时：\d/), '']);
});

test('a row without an end can tell the rest of the day alone', () => {
  const endless = { showOverTime: 999 };
  expect([leftText(90_000, 'standard', endless), leftText(90_000, 'remainder', endless)]).toEqual(['1天1小时', '1小时']);
  expect([leftText(90, 'long'), leftText(30, 'long')]).toEqual(['1分', '30秒']);
});

test('login days begin with what can be claimed', () => {
  expect([startDay([2, 0, 1]), startDay([2, 0, 0]), startDay([2, 2]), startDay([undefined, 0])]).toEqual([2, 1, 0, 1]);
  expect([startDays([2, 2, 1], [2, 2]), startDays([2, 1], [0, 0]), startDays([2, 0], [2, 0]), startDays([2, 2], [2, 2, 2])]).toEqual([
    [2, 1],
    [1, 1],
    [1, 1],
    [1, 2],
  ]);
});

test('pairs of funds share a tab; what has no tab is left out', () => {
  const rows = [
    activity(1, { index: 5 }),
    activity(2, { showType: 39 }),
    activity(3, { showType: 138, param3: 4, index: 1 }),
    activity(4, { showType: 138, param3: 3 }),
    activity(5, { showStartTime: 3 }),
    activity(6, { index: 5 }),
  ];
  start(rows);
  expect(openTabs(1).map(row => row.id)).toEqual([3, 1, 6]);
});

test('payments of several steps share a tab: theirs stand below it while it is chosen', () => {
  const step = (id: number) => activity(id, { group: 5, activityType: 85, remind: 1 });
  start([activity(7, { group: 5 }), step(8), step(9)]);
  vi.spyOn(ActivityModel.ins(), 'send3').mockReturnValue(undefined as never);
  const hub = world.open(ActivityPop, new UIData(null, 5), 536);
  const tap = (tab: number) => {
    world.stage.settle();
    world.tap(hub.radioDic.get(tab)!);
  };
  const tabs = () => hub.grp_menu.children.map(tab => (tab as ActivityRadio).value);
  expect(tabs()).toEqual([7, COMBINED]);
  gd.angler.activity_groups = { 5: { 9: 1 } };
  tap(COMBINED);
  expect([hub.actmsg?.id, tabs()]).toEqual([9, [7, COMBINED, 8, 9]]); // the one with a reward
  tap(8);
  expect([hub.actmsg?.id, tabs()]).toEqual([8, [7, COMBINED, 8, 9]]);
  tap(7);
  expect([hub.actmsg?.id, tabs()]).toEqual([7, [7, COMBINED]]);
});

test('an activity at the side that is closed to the player is refused, and the page stays', () => {
  const closed = { openCondition: 1, openCondition1: 1, tips: '达到100级开启' };
  start([activity(7, { group: 20 }), activity(8, { group: 20 }), activity(9, { group: 20 })]);
  Object.assign(cm, { conditions: { 1: { conditionType: 1, conditionParam: 100 } }, open_level: { 536: { 8: closed } } });
  const told: string[] = [];
  world.live({ ncm: { err: (text: string) => void told.push(text) } as never });
  vi.spyOn(ActivityModel.ins(), 'send3').mockReturnValue(undefined as never);
  const hub = world.open(ActivityPop, new UIData(null, 20), 536);
  const chosen = [2, 1].map(at => {
    world.tap(hub.radioList!.cells[at]!);
    return [hub.actmsg?.id, hub.occupation?.selectedValue];
  });
  expect([chosen, told]).toEqual([
    [
      [9, 9],
      [9, 9],
    ],
    [closed.tips],
  ]);
});

test('the arrow below a long column goes with it', () => {
  const column = Array.from({ length: 12 }, (_, at) => activity(at + 1, { group: 20 }));
  start([...column, activity(20)]);
  vi.spyOn(ActivityModel.ins(), 'send3').mockReturnValue(undefined as never);
  const isArrow = (part: DisplayObject) => part instanceof Button && part.icon?.source === 'ui:arrow.down' && part.visible;
  const arrows = [20, 1].map(group => world.open(ActivityPop, new UIData(null, group), 536).children.some(isArrow));
  expect(arrows).toEqual([true, false]);
});

test('the column of groups stays beside one whose activities would stand there', () => {
  start([activity(1), activity(2, { group: 20 }), activity(3, { group: 20 })]);
  Object.assign(cm.global, { 370106: { value: '1#甲&20#乙' } });
  vi.spyOn(ActivityModel.ins(), 'send3').mockReturnValue(undefined as never);
  const hub = world.open(ActivityPop, new UIData(null, 1), 536);
  const column = () => (hub.radioList!.cells as readonly TabCell[]).map(({ radio }) => radio.value);
  const before = column();
  world.tap(hub.radioList!.cells[1]!);
  world.pass();
  expect([before, column(), hub.actmsg?.id, [...hub.radioDic.keys()]]).toEqual([[1, 20], [1, 20], 2, [2, 3]]);
});

test('a menu of many activities shows the one that was asked for', () => {
  start(Array.from({ length: 18 }, (_, at) => activity(at + 1, { index: at })));
  vi.spyOn(ActivityModel.ins(), 'send3').mockReturnValue(undefined as never);
  const hub = world.open(ActivityPop, new UIData(null, 1, 18), 536);
  const { scrollV, height, maxV } = hub.scro_menu;
  const tab = hub.radioDic.get(18)!;
  expect([tab.y >= scrollV && tab.y + tab.height <= scrollV + height, scrollV]).toEqual([true, maxV]);
});

test('the hub opens at the asked page, gives it up with its tabs, and closes without any', () => {
  start([activity(7, { activityType: 20 }), activity(8), activity(9, { activityType: 20 })]);
  const sent: unknown[] = [];
  vi.spyOn(ActivityModel.ins(), 'send3').mockImplementation(group => void sent.push(group));
  const hub = world.open(ActivityPop, new UIData(null, 1, 999, 20, 3), 536);
  expect([hub.actmsg?.id, (hub.page as ActivityGoal).opd?.args, sent]).toEqual([9, [3], [1, 1]]);
  expect(hub.page).toBeInstanceOf(ActivityGoal);
  const before = hub.page;
  hub.changeTab(9);
  expect([before?.disposed, hub.page === before]).toEqual([true, false]);
  gd.serv.openDay = 99;
  const closed: number[] = [];
  goLive({ uim: { ...uim, hide: (type: number) => void closed.push(type), getUI: () => undefined } as never });
  gd.activity.rebuildPage();
  expect(closed).toEqual([536]);
});
