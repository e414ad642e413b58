import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { cm, gd } from '../../../core/live';
import { UIData } from '../../../core/UIData';
import '../../../game/features';
import { Long } from '../../../net/Long';
import { RechargeModel } from '../../../net/modules/RechargeModel';
import { testWindows } from '../../../ui/testWindows';
import type { ActivityPage } from '../ActivityPage';
import { ActivityCaiShen } from '../packs/offers/ActivityCaiShen';
import { ActivityTrolley } from '../packs/shops/ActivityTrolley';
import { turnGoals } from './ActivityChaoZHileiChong5w';
import { ActivityChargeDouble } from './ActivityChargeDouble';
import { ActivityDailyRecharge, dayOffer } from './ActivityDailyRecharge';
import { ActivityNewLianChong2, stateOf } from './ActivityNewLianChong2';
import { awardsOf } from './ActivityOneChargeAward';
import { todaysGifts } from './dailyPay';
import { byDays, rebateGoals } from './rebate';

const ACT = 7;
let world: ReturnType<typeof testWindows>;
beforeEach(() => {
  world = testWindows({ activitys: { [ACT]: { id: ACT, group: 1, name: '充', param: '0#5' } }, activitygoals: {}, goals: {} });
  gd.serv.openDay = 2;
});
afterEach(() => {
  world.close();
  vi.restoreAllMocks();
});
const long = Long.createLongFromNumber;

test('goals of a turn come once the one before them is reached, and claimable ones stand first', () => {
  const rows = [{ goalid: 1 }, { goalid: 2, front: 1 }, { goalid: 3, front: 2 }, { goalid: 4 }, { goalid: 5 }];
  cm.reloadactivity = { [ACT]: { 2: Object.fromEntries(rows.map(row => [row.goalid, { id: ACT, reward: '', ...row }])) } };
  const states: Record<number, number> = { 1: 2, 2: 0, 3: 0, 4: 1 };
  const goalList = Object.entries(states).map(([goal, rewardState]) => ({
    goalType: 1,
    goal: Number(goal),
    rewardState,
    leftCount: 0,
    now: long(0),
    total: long(0),
  }));
  expect(turnGoals(ACT)).toEqual([]);
  gd.activity.setMonthRechargeInfo({ activityId: ACT, turn: 2, endTime: 0, goalList });
  expect(turnGoals(ACT).map(({ goalid }) => goalid)).toEqual([4, 2, 5, 1]);
});

test('single payments list what can be claimed first, and last what was used up', () => {
  const rows = [3, 1, 2, 4].map((index, at) => ({ id: at, index, goalShow: String(index), reward: '' }));
  cm.dbchongzhi = { [ACT]: Object.fromEntries(rows.map(row => [row.id, row])) };
  const award = (id: number, CanReward: boolean, curRewardCount: number) => ({ id, CanReward, curRewardCount, maxRewardCount: 2 });
  gd.activity.updateOneRecharge({ activityId: ACT, infoList: [award(0, true, 1), award(1, false, 2), award(2, false, 1)] });
  expect(awardsOf(ACT).map(({ text, button, status }) => `${text} ${button ?? status}`)).toEqual(['3 立即领取', '2 立即充值', '1 2']);
});

test.each([
  [1, 6, 11],
  [5, 30, 12],
  [8, 68, 13],
])('on day %i of the activity %i yuan bring the box %i', (day, needed, box) => {
  expect(dayOffer('1#6#11&4#30#12&8#68#13', day)).toEqual({ needed, box });
});

test("today's gifts tell what is missing, and claimed ones stand last", () => {
  const row = { round: 1, startTime: 1, overTime: 9, reward: '' };
  cm.dailypay = {
    1: { ...row, id: 1, sequence: 1, show: 0, money: 0 },
    2: { ...row, id: 2, sequence: 2, show: 60, money: 6000 },
    3: { ...row, id: 3, sequence: 3, show: 200, money: 20_000 },
    4: { ...row, id: 4, sequence: 4, show: 1, money: 100, startTime: 3 },
    5: { ...row, id: 5, sequence: 5, show: 1, money: 100, round: 2 },
  };
  gd.recharge.dayTotalRecharge = 12_345;
  gd.recharge.dayPayRewards = { 1: { sequence: 1, state: 2 }, 2: { sequence: 2, state: 1 } };
  const gifts = todaysGifts();
  expect(gifts.map(({ text, note, status }) => [text, note, status])).toEqual([
    ['今日累充60元', '', 1],
    ['今日累充200元', '再充值76.55元可领取', 99],
    ['免费礼包', '', 2],
  ]);
  const sent = vi.spyOn(RechargeModel.ins(), 'send5').mockReturnValue(undefined as never);
  gifts[0]!.tap!();
  expect(sent.mock.calls).toEqual([[2]]);
});

test('days with a payment of a sum open its rewards one by one', () => {
  const beanList = [{ group: 3, day: 3, rewardList: [1], bigRewardList: [] }];
  gd.activity.setLianChongData({ activityId: ACT, turn: 1, time: 0, beanList });
  const row = (day: number, type: number, group = 3) => stateOf(ACT, { group, type, day });
  expect([row(1, 1), row(2, 1), row(4, 1), row(3, 2), row(7, 2), row(1, 1, 9)]).toEqual([2, 1, 0, 1, 0, 0]);
});

test('a sum can be chosen also by who was there before the sums', () => {
  const page = world.open(ActivityNewLianChong2, new UIData(cm.activitys[ACT]));
  const buttons = [page.btn_0, page.btn_1, page.btn_2, page.btn_3];
  const chosen = () => buttons.map(({ selected }) => Number(selected)).join('');
  const seen = [chosen()];
  cm.sevenpay = { 1: Object.fromEntries([18, 38, 58, 98].map(sum => [sum, [{ group: sum, type: 1, day: 1 }]])) };
  gd.activity.setLianChongData({ activityId: ACT, turn: 1, time: 0, beanList: [] });
  world.pass();
  seen.push(chosen());
  for (const button of [...buttons].reverse()) {
    world.tap(button);
    seen.push(chosen());
  }
  expect(seen).toEqual(['0000', '1000', '0001', '0010', '0100', '1000']);
});

test('the page of payments day by day counts to the end that the server told last', () => {
  const page = world.open(ActivityNewLianChong2, new UIData(cm.activitys[ACT]));
  const seconds = gd.serv.servertime / 1000;
  const lines = [30, 50].map(left => {
    gd.activity.setLianChongData({ activityId: ACT, turn: 1, time: seconds + left, beanList: [] });
    world.pass(2000);
    world.second();
    return Number(/(\d+)秒/.exec(page.txt_time.text)?.[1]);
  });
  expect(lines[0]).toBeLessThan(30);
  expect(lines[1]! - lines[0]!).toBe(18);
});

test('rebates without a record count as reached when their condition holds', () => {
  Object.assign(cm.activitygoals, { [ACT]: [3, 1, 2].map(goal => ({ id: ACT, goal, type: 1, conditions: goal === 3 ? 1 : undefined })) });
  cm.conditions = { 1: { conditionType: 1, conditionParam: 0 } } as never;
  expect([...rebateGoals(ACT)].sort(byDays).map(({ goal }) => goal)).toEqual([3, 1, 2]);
});

test.each([
  [3, 3, false],
  [4, 3, true],
  [9, 5, false],
])('of %i counted payments %i gave their reward: the button glows %s', (totalRechargeCount, currentDrawRewardCount, glows) => {
  gd.activity.updateRechargeDoubleInfo({ activityId: ACT, totalRechargeCount, currentDrawRewardCount });
  const page = world.open(ActivityChargeDouble, new UIData(cm.activitys[ACT]));
  const pictures = page.btn_go.children.map(child => String((child as { source?: unknown }).source ?? ''));
  expect(pictures.some(picture => picture.startsWith('ui:glow'))).toBe(glows);
});

test.each<[new () => ActivityPage, boolean]>([
  [ActivityDailyRecharge, false],
  [ActivityChargeDouble, true],
  [ActivityCaiShen, true],
  [ActivityTrolley, true],
])('a look at %s darkens its red dot only where it called for that: %s', (Page, isSeen) => {
  world.open(Page, new UIData(cm.activitys[ACT]));
  expect(!!gd.activity.isFirstOpenLim[ACT]).toBe(isSeen);
});
