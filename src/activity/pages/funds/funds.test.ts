import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { cm, gd } from '../../../core/live';
import { UIData } from '../../../core/UIData';
import '../../../game/features';
import { Long } from '../../../net/Long';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import { testWindows } from '../../../ui/testWindows';
import { Logic } from '../../../util/Logic';
import { tabDot } from '../../hub/tabDots';
import { ActivityTouZi1 } from './ActivityTouZi1';
import { daysOf, placed, tabled } from './fund';
import { daysOfTier } from './investments';

const DAY = 86_400;
const FUND = 7;
let world: ReturnType<typeof testWindows>;
beforeEach(() => {
  const days = Object.fromEntries([1, 2, 3, 4].map(day => [day, { activityId: FUND, day, txt: `${day}`, reward: '', rewardshow: '5#1' }]));
  world = testWindows({ activitys: { [FUND]: { id: FUND, group: 1, showType: 137 } }, payTZ: { [FUND]: days }, item: { 5: { 0: 5 } } });
  gd.serv.curZeroTime = 10 * DAY * 1000;
});
afterEach(() => {
  world.close();
  vi.restoreAllMocks();
});

/** A fund on its third day. */
const buy = (hasDrawList: number[], hasAttend = true) =>
  gd.activity.setPayTZData({ activityId: FUND, beginTime: 8 * DAY, endTime: 99 * DAY, hasAttend, hasDrawList });
const faces = () => daysOf(FUND, tabled).map(({ text, status }) => `${text}:${status}`);

test('a fund pays each day up to today once it was bought; claimed days stand last', () => {
  expect(faces()).toEqual(['1:4', '2:4', '3:4', '4:4']);
  buy([0, 1], false);
  expect(faces().every(face => face.endsWith('4'))).toBe(true);
  buy([0, 1]);
  expect(faces()).toEqual(['1:1', '3:1', '4:4', '2:2']);
  const sent = vi.spyOn(ActivityModel.ins(), 'send51').mockReturnValue(undefined as never);
  daysOf(FUND, tabled)[1]!.tap!();
  expect(sent.mock.calls).toEqual([[FUND, 3]]);
});

test('the rewards of the first time end with it', () => {
  const now = () => daysOf(FUND, tabled)[0]!.rewards.length;
  gd.serv.servertime = 1_727_798_399_000;
  expect(now()).toBe(1);
  gd.serv.servertime = 1_727_798_401_000;
  expect(now()).toBe(0);
});

test.each([
  ['behind all others', { 63: 999, 2380: 99 }, [63, 2380, 5, 7], [5, 7, 2380, 63]],
  ['before all others', { 2152: -1, 2: 0, 6: 0 }, [2, 40, 2152, 6], [2152, 2, 6, 40]],
])('some items stand %s', (_where, places, sent, shown) => {
  const items = sent.map(itemId => ({ itemId, count: Long.createLongFromNumber(1) }));
  expect(placed(items, places).map(({ itemId }) => itemId)).toEqual(shown);
});

/** An investment in tiers whose days are 1, 2 and 3. */
const invest = (beans: { type: number; day: number; reward: number[] }[]) => {
  cm.activityinvest1 = {
    [FUND]: Object.fromEntries([1, 2].map(type => [type, [1, 2, 3].map(overtime => ({ id: FUND, type, overtime }))])),
  };
  const beanList = beans.map(bean => ({ ...bean, isActive: 1, goalList: [] }));
  gd.activity.threeDayTouZiData = { [FUND]: { activityId: FUND, beanList, otherReward: 0 } };
};
const tier = (type: number) =>
  daysOfTier(cm.activityinvest1[FUND]![type]!, { status: 99, button: '投 资' }).map(({ text, status }) => `${text}:${status}`);

test('the days of a tier stand from what can be claimed to what was claimed', () => {
  invest([{ type: 1, day: 2, reward: [1] }]);
  expect(tier(1)).toEqual(['第二天:1', '第三天:0', '第一天:2']);
  expect(tier(2)).toEqual(['第一天:99', '第二天:99', '第三天:99']);
});

test('a bought tier is never offered again, also while its goals are ahead', () => {
  invest([]);
  const goalList = [1, 2, 3].map(overtime => ({ overtime, goal: { rewardState: overtime === 1 ? 1 : 0 } }));
  const beanList = [{ type: 1, day: 1, reward: [], isActive: 1, goalList }];
  gd.activity.threeDayTouZiData = { [FUND]: { activityId: FUND, beanList, otherReward: 0 } } as never;
  expect(tier(1)).toEqual(['第一天:1', '第二天:0', '第三天:0']);
});

test('who has bought all tiers is called for the reward of that, also while no goal is met', () => {
  invest([]);
  cm.activityinvest = { [FUND]: [1, 2].map(type => ({ type, overtime: 1 })) } as never;
  gd.activity.bFirstThreeDayTouZi = false;
  const calls = (...types: number[]) => {
    const goalList = [{ type: 1, overtime: 1, goal: { rewardState: 0 } }];
    const beanList = types.map(type => ({ type, day: 1, reward: [], isActive: 1, goalList }));
    gd.activity.threeDayTouZiData = { [FUND]: { activityId: FUND, beanList, otherReward: 0 } } as never;
    return tabDot({ ...cm.activitys[FUND]!, showType: 30_009 });
  };
  expect([calls(1), calls(1, 2)]).toEqual([false, true]);
});

test('a tier of the investment is asked for before it is bought, but for the best one, and only by who may buy it', () => {
  const param = '1#初级投资#188#0&2#中级投资#388#5&3#至尊投资#888#0';
  Object.assign(cm.activitys[FUND]!, { showType: 35_010, param });
  vi.spyOn(Logic, 'checkCondition').mockImplementation(condition => String(condition) !== '5');
  const asked: unknown[] = [];
  const sent = vi.spyOn(ActivityModel.ins(), 'send259').mockReturnValue(undefined as never);
  world.live({ alerts: { showAlertById: (id: number, _answer: unknown, args: unknown[]) => void asked.push([id, ...args]) } as never });
  invest([]);
  const page = world.open(ActivityTouZi1, new UIData(cm.activitys[FUND]));
  for (const index of [0, 1, 2]) {
    world.tap(page.titleList.cells[index]!);
    world.tap(page.btn_buy);
  }
  expect([asked, sent.mock.calls]).toEqual([
    [
      [250, 188],
      [249, '中级'],
    ],
    [[3, FUND]],
  ]);
});
