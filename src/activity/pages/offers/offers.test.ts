import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { ActivityRow } from '../../../config/rows';
import { fromZone } from '../../../control/fromZone';
import { cm, gd } from '../../../core/live';
import { UIData } from '../../../core/UIData';
import '../../../game/features';
import { Long } from '../../../net/Long';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import type { RewardRow } from '../../../ui/RewardRow';
import { testWindows } from '../../../ui/testWindows';
import type { PurchaseRow } from '../../../util/conditions/purchase';
import { DateUtil } from '../../../util/DateUtil';
import { barShare, pageAhead } from './ActivityDailyTeQuan';
import { ActivityLimitGift } from './ActivityLimitGift';
import { ActivityLimitGift2, openedPacks } from './ActivityLimitGift2';
import { ActivityLongHungift } from './ActivityLongHungift';
import { ActivityOneChargeRew } from './ActivityOneChargeRew';
import { canBuy, chainOf } from './ActivityOpenServerGift';
import { superGoals } from './ActivitySuperGift';
import { ActivityXianShiLiBao } from './ActivityXianShiLiBao';
import { nextPacks } from './ActivityYiXingZhiGou';
import { openings } from './dragon/ShenLongBaoXiangPanel';

const ID = 7;
const activity = { id: ID, group: 1, showType: 1 } as ActivityRow;
const HOLDS = 1;
const FAILS = 2;
const conditions = { [HOLDS]: { conditionType: 1, conditionParam: 0 }, [FAILS]: { conditionType: 1, conditionParam: 999 } };

let world: ReturnType<typeof testWindows>;
beforeEach(() => {
  world = testWindows({ activitys: { [ID]: activity }, conditions, effect: {}, box: {}, item: {} });
  gd.serv.servertime = 1.7e12;
});
afterEach(() => {
  world.close();
  vi.restoreAllMocks();
});

/** Packs: how often each is sold and was bought, and what else its row says. */
function sell(...packs: [time: number, bought: number, more?: Partial<PurchaseRow>][]): void {
  const rows = packs.map(([time, , more], at) => [at + 1, { id: at + 1, index: at + 1, time, ...more }]);
  cm.purchase = { [ID]: Object.fromEntries(rows) };
  for (const [at, [, count]] of packs.entries()) if (count) gd.recharge.PurchaseInfo[at + 1] = { cfgId: at + 1, count, hasDrawCount: 0 };
}
const ids = (rows: readonly { id: number }[]): number[] => rows.map(({ id }) => id);

it('asks before a cheaper pack is paid, and takes the question back when the offer is over', () => {
  Object.assign(cm.activitys, { 230001: { ...activity, id: 230_001, param: 60 } });
  cm.purchase = { 230001: Object.fromEntries([6, 30].map((rmb, at) => [at + 1, { id: at + 1, rmb, recharge: 1, time: 1 }])) };
  const asked = { offRect: false, closeUI: vi.fn() };
  world.live({ alerts: { showAlertById: () => asked } as never });
  const window = world.open(ActivityXianShiLiBao, null, 569);
  world.tap(window.btn_buy);
  const before = asked.closeUI.mock.calls.length;
  world.uim.hide(569);
  expect([before, asked.offRect, asked.closeUI.mock.calls.length]).toEqual([0, true, 1]);
});

it('shows of each group the first pack that is for sale, and what is sold out last', () => {
  const group = (group2: number, more: object = {}) => ({ group2, show: HOLDS, ...more });
  sell(
    [1, 1, group(1)],
    [1, 1, group(1)],
    [2, 1, group(2)],
    [1, 0, group(2)],
    [1, 0, group(3, { show: FAILS })],
    [1, 1, group(4)],
    [1, 0, group(4, { show: FAILS })],
  );
  expect(ids(nextPacks(activity))).toEqual([3, 7, 2]);
});

it('has a tab for each opened pack that is left', () => {
  sell([1, 1], [2, 1, { index: 9 }], [1, 0]);
  gd.activity.updateConditionGift([{ activity: ID, giftList: [1, 2, 3, 8].map(purchaseId => ({ purchaseId, startTime: 5 })) }]);
  expect(ids(openedPacks(activity).map(({ pack }) => pack))).toEqual([3, 2]);
});

it('takes an opened pack without a price for those who meet its condition', () => {
  const sent = vi.spyOn(ActivityModel.ins(), 'send192').mockReturnValue(undefined as never);
  cm.activitys = { [ID]: { ...activity, activityType: 997 } };
  sell([1, 0, { condition: HOLDS }], [1, 0, { condition: FAILS }]);
  gd.activity.updateConditionGift([{ activity: ID, giftList: [1, 2].map(purchaseId => ({ purchaseId, startTime: 5 })) }]);
  const window = world.open(ActivityLimitGift2, new UIData(null, ID));
  world.tap(window.btn_buy);
  world.tap(window.list_tabs.cells[1]!);
  world.tap(window.btn_buy);
  expect([sent.mock.calls, world.notices.map(([kind]) => kind)]).toEqual([[[1, ID]], ['err']]);
});

it('shows a pack of the group that takes the place of one that is sold out', () => {
  world.live({ activityTimes: { checkActivityState: () => true } as never });
  const rows = [1, 1, 2].map((model, at) => [1 + model, 0, { model, rmb: at + 1, show: HOLDS, time: model }] as const);
  sell(...(rows as unknown as Parameters<typeof sell>));
  const buy = (...bought: number[]) => gd.recharge.updataPurchaseInfo(bought.map(cfgId => ({ cfgId, count: 1, hasDrawCount: 0 })));
  buy(1, 3);
  const window = world.open(ActivityLongHungift, new UIData(null, ID));
  world.tap(window.btn_day1);
  world.tap(window.btn_buy);
  buy(1, 2, 3);
  world.pass();
  expect([window.btn_day0.label, window.btn_buy.visible, window.btn_buy.label]).toEqual(['充值3元', true, '购 买']);
});

it('begins a chain with what the shop sells', () => {
  const forMoney = { sellId: '0' } as object; // the table has the column for all packs
  sell([1, 1, forMoney], [1, 0, forMoney], [1, 0, { condition: FAILS }]);
  const left: Record<number, number> = { 21: 1, 22: -1, 23: 0 };
  cm.store = Object.fromEntries(Object.keys(left).map(id => [id, { id: Number(id), sellId: 310 }])) as never;
  gd.store.getLimitCount = row => left[row?.id ?? 0]!;
  const chain = chainOf({ ...activity, param2: '21#22#23#99' });
  expect(ids(chain)).toEqual([21, 2]);
  expect(chain.map(canBuy)).toEqual([true, true]);
});

/** A gift for ingots that the server offers until `left` seconds from now; 0: without end. */
function offer(left: number, isBuy: number, buyCount = 0, limit?: number) {
  cm.limitgift = { [ID]: { 3: { id: 3, buy: '20#9', reward: '', limit } } };
  const time = left && Math.ceil(DateUtil.serverNow() / 1000) + left;
  gd.activity.setLimitGift({ activityId: ID, cfgId: 3, time, buyCount, isBuy, timeOut: [], startTime: 0 });
}

it.each([
  ['runs', 60, 0, true],
  ['is over', -1, 0, false],
  ['was taken', 60, 1, false],
  ['was taken but has no end', 0, 1, true],
])('the window of an offer that %s', (_, left, isBuy, stays) => {
  offer(left, isBuy);
  const window = world.open(ActivityLimitGift, new UIData(null, ID));
  expect(window.inView).toBe(stays);
});

it('sells an offer for ingots until its limit is reached', () => {
  const sent = vi.spyOn(ActivityModel.ins(), 'send192').mockReturnValue(undefined as never);
  offer(60, 0, 1, 2);
  const window = world.open(ActivityLimitGift, new UIData(null, ID));
  world.tap(window.btn_buy);
  offer(60, 0, 2, 2);
  world.tap(window.btn_buy);
  expect(sent.mock.calls).toEqual([[3, ID]]);
  expect(window.txt_limit.runs.map(({ text }) => text).join('')).toBe('终身限购：0/2');
});

/** The server has told of the goals of an activity in this order. */
function reach(id: number, states: Record<number, number>): void {
  cm.activitys = { [id]: { ...activity, id } };
  cm.activitygoals = { [id]: Object.keys(states).map(goal => ({ id, goal: Number(goal), type: 1 })) };
  const none = Long.createLongFromNumber(0);
  const goalBean = Object.entries(states).map(([goal, rewardState]) => ({
    goalType: 1,
    goal: Number(goal),
    rewardState,
    leftCount: 0,
    now: none,
    total: none,
  }));
  gd.activity.updateActivity({ groupId: 1, activityList: [{ activityId: id, goalBean }] });
}

it.each([
  ['waits for the great goal', 7, { 600: 2, 500000: 1, 600000: 0 }, [600, 500_000]],
  ['shows two of the larger goals', 7, { 500000: 2, 600000: 0, 700000: 1, 800000: 0 }, [500_000, 600_000, 700_000]],
  [
    'shows the next one for one that was claimed',
    7,
    { 500000: 2, 600000: 2, 700000: 1, 800000: 0, 900000: 0 },
    [500_000, 600_000, 700_000, 800_000],
  ],
  ['has a lower gate', 89, { 300000: 0, 400000: 0 }, [300_000]],
])('the great gifts: the list %s', (_, id, states, shown) => {
  reach(id, states as unknown as Record<number, number>);
  expect(superGoals({ id }).map(({ goal }) => goal)).toEqual(shown);
});

it('pays what became ready on the last day of its activity also on the day after', () => {
  const sent = vi.spyOn(ActivityModel.ins(), 'send1').mockReturnValue(undefined as never);
  reach(ID, { 600: 1 });
  const seconds = gd.serv.servertime / 1000;
  const over = { timeType: 1, startTime: 1, showStartTime: 1, overTime: seconds - 9, showOverTime: seconds + 9 };
  Object.assign(cm.activitys[ID]!, over);
  const window = world.open(ActivityOneChargeRew, new UIData(null, ID));
  world.tap((window.list.cells[0] as RewardRow).btn_get);
  expect(sent.mock.calls).toEqual([[ID, 1, 600, 1]]);
});

it('offers a reward as soon as a payment has reached its goal, while the window stands', () => {
  reach(ID, { 600: 0 });
  const window = world.open(ActivityOneChargeRew, new UIData(null, ID));
  const now = Long.createLongFromNumber(600);
  fromZone(4012, { activityId: ID, type: 1, group: 1, goal: 600, state: 1, now, total: now });
  world.pass();
  expect((window.list.cells[0] as RewardRow).btn_get.label).toBe('立即领取');
});

it.each([
  [8, 7, 1],
  [12, 12, 1],
  [8, 0, 0],
  [0, 3, 0],
])('of %i goals with %i activations it shows page %i', (goals, count, page) => {
  expect(
    pageAhead(
      [...Array(goals).keys()].map(at => at + 1),
      count,
    ),
  ).toBe(page);
});

it('fills the bar up to the last claimed goal, and the chest by whole sums', () => {
  expect([barShare(0, 3), barShare(2, 3), barShare(3, 3)]).toEqual([0, 78 / 429, 1]);
  expect([openings(99, 100), openings(199, 100), openings(5, Number.NaN)]).toEqual([0, 1, 0]);
});
