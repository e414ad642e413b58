import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { gd, goLive, uim } from '../../core/live';
import { Vars } from '../../core/settings';
import { clock } from '../../engine/clock';
import { ActivityModel } from '../../net/modules/ActivityModel';
import { FAILS, hintWorld } from '../../ui/hints/hintWorld';

const before = { uim };
const channel = Vars.$channel;
beforeEach(() => clock.freeze());
afterEach(() => {
  clock.release();
  Vars.$channel = channel;
  goLive(before);
  vi.restoreAllMocks();
});

const totals = (dayTotalRecharge: number, more = {}) => ({
  infos: [],
  rechargeGold: 0,
  dayTotalRecharge,
  lifeTotalRecharge: 0,
  realLifeTotalRecharge: 0,
  dayRealTotalRecharge: 0,
  turn: 1,
  ...more,
});

test('the steps of the first charge: nothing is left once all are claimed', () => {
  hintWorld();
  const told: unknown[] = [];
  gd.recharge.addObserver({ update: id => void told.push(id) });
  const state = (...types: number[]) => {
    gd.recharge.setFirstCharge(types.map((rewardType, at) => ({ rewardType, curPos: at + 1 })));
    return [gd.recharge.firstChargeState, gd.recharge.firstChargeBol, gd.recharge.firstTotalGetBol];
  };
  expect([state(3, 3), state(1, 3), state(2, 2)]).toEqual([
    [3, false, 0],
    [1, true, 0],
    [2, true, 1],
  ]);
  expect(told).toEqual(['firstChargeTaken', 'firstChargeTaken', 'firstChargeTaken', 'tip']);
});

test('money that came without a payment is told once the used items have all counted', () => {
  const shown: unknown[] = [];
  hintWorld({ activitygoals: { 2004: [{ id: 2004, goal: 1, type: 1 }] }, goals: { 1: { count: 64_800 } } });
  goLive({
    uim: {
      getUI: () => undefined,
      checkHasPopUI: () => false,
      show: (type: number, data: { data: unknown }) => void shown.push([type, data.data]),
    } as never,
  });
  Object.assign(gd.recharge, { freeMoney: '600#3', freeMsgCnt: 3 });
  for (const paid of [600, 1200, 1800]) gd.recharge.setDayPayInfo(totals(paid, { rechargeGold: 600 }));
  expect([shown, gd.recharge.freeMoney]).toEqual([[[842, '18']], '']);
  gd.recharge.setDayPayInfo(totals(64_800, { rechargeGold: 600 }));
  expect(shown).toHaveLength(1);
});

test('a new sum asks for the goals that it may have reached, up to the first that waits', () => {
  const goals = (id: number) => [{ id, goal: 1, type: 1 }];
  const payments = { activityType: 129, group: 5 };
  hintWorld({
    activitys: { 51: { id: 51, ...payments }, 52: { id: 52, ...payments }, 53: { id: 53, ...payments } },
    activitygoals: { 51: goals(51), 52: goals(52), 53: goals(53) },
  });
  const asked = vi.spyOn(ActivityModel.ins(), 'send3').mockImplementation(() => {});
  const bean = (activityId: number) => ({ activityId, goalBean: [{ goal: 1, goalType: 1, rewardState: 0 }] }) as never;
  gd.activity.activitygroups = { 5: { 51: bean(51), 52: bean(52), 53: bean(53) } };
  gd.angler.activity_groups = { 5: { 51: 0, 52: 1, 53: 0 } };
  gd.recharge.setDayPayInfo(totals(0));
  expect(asked).not.toHaveBeenCalled();
  gd.recharge.setDayPayInfo(totals(600));
  expect(asked.mock.calls).toEqual([[5]]);
});

test('large payments wait for trust on careful channels', () => {
  hintWorld({ global: { 421001: { value: '7#8' } } });
  const offered = (rmb: number, RechargeCnt: number, $channel: number): boolean => {
    Vars.$channel = $channel;
    gd.recharge.RechargeCnt = RechargeCnt;
    return gd.recharge.bShowBigPurchase({ rmb } as never);
  };
  expect([offered(648, 0, 8), offered(1000, 4, 8), offered(1000, 5, 8), offered(1000, 0, 9)]).toEqual([true, false, true, true]);
});

test('finished turns use up payments', () => {
  const goal = (turn: number, index: number, goalShow: string) => ({ id: 1_010_101, goal: index, type: 1, turn, index, goalShow });
  hintWorld({
    activitys: { 1010101: { id: 1_010_101, group: 5 } },
    activitygoals: { 1010101: [goal(1, 2, '300'), goal(1, 1, '100'), goal(2, 3, '500'), goal(3, 4, '900')] },
  });
  const goalBean = [1, 2, 3].map(one => ({ goal: one, goalType: 1, rewardState: 2 }));
  gd.activity.activitygroups = { 5: { 1010101: { activityId: 1_010_101, goalBean } as never } };
  expect(gd.recharge.getHisCountByTurn()).toBe(800);
});

test.each([
  [{}, undefined, true],
  [{ time: 2 }, undefined, true],
  [{ time: 2 }, 1, true],
  [{ time: 2 }, 2, false],
  [{}, 1, true], // no limit
  [{ show: FAILS }, undefined, false],
])('a page with the pack %j, bought %s times, calls the player: %s', (pack, count, calls) => {
  hintWorld({ purchase: { 7: { 1: { id: 1, ...pack } } } });
  if (count) gd.recharge.PurchaseInfo[1] = { cfgId: 1, count, hasDrawCount: 0 };
  expect(gd.recharge.checkShowHint(7)).toBe(calls);
});
