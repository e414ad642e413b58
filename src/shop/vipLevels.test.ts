import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import type { Cm } from '../config/cm';
import { activityTimes, cm, gd, goLive, uim } from '../core/live';
import type { Gd } from '../data/gd';
import { NewFakeVipData } from './NewFakeVipData';
import { GoalVipData } from './sponsor/GoalVipData';

const before = { cm, gd, uim, activityTimes };
const GIFT = 855;
let left: Record<number, number>;
let paid: Record<number, { count: number }>;
let opened: number[];
let levels: NewFakeVipData;
let tiers: GoalVipData;

beforeEach(() => {
  left = { 901: 1, 902: 1, 903: 1 };
  paid = {};
  opened = [];
  levels = new NewFakeVipData();
  tiers = new GoalVipData();
  const row = (level: number, type: number, store?: number) => ({ level, type, store });
  const check = vi.fn();
  goLive({
    cm: {
      killSB: { 0: row(0, 1), 1: row(1, 1, 901), 2: row(2, 1, 902), 8: row(8, 1), 9: row(9, 2), 10: row(10, 2) },
      killVip: { 0: { level: 0, store: 0 }, 1: { level: 1, store: 901 }, 2: { level: 2, store: 902 }, 3: { level: 3, store: 903 } },
      store: { 901: { id: 901 }, 902: { id: 902 }, 903: { id: 903 } },
      global: { 135621: { value: '7' }, 135620: { value: '1#初入江湖|2#名动一方' } },
      purchase: { 7: { 1: { id: 1, rmb: 6 }, 2: { id: 2, rmb: 648 } } },
      activitys: { 7: { id: 7 } },
      conditions: {},
    } as unknown as Cm,
    gd: {
      store: { getLimitCount: (one?: { id: number }) => left[one?.id ?? 0] ?? -1 },
      recharge: { PurchaseInfo: paid },
      angler: { checkNewFakeVipHint: check, checkNewFakeVipHint2: check, checkRoleReinLevelUp: check },
    } as unknown as Gd,
    uim: { getUI: () => undefined, checkHasPopUI: () => false, show: (type: number) => void opened.push(type) } as unknown as typeof uim,
    activityTimes: { checkActivityState: () => true } as unknown as typeof activityTimes,
  });
});
afterAll(() => goLive(before));

const record = (...states: [level: number, state: number][]) =>
  levels.initData({
    fakeVipList: states.map(([level, isReceivePrize]) => ({
      level,
      isReceivePrize,
      fakeVipGoalBean: [{ goalId: level, curCount: 0, isDone: 0 }],
    })),
    hasUseItemCount: 0,
  } as never);

test('a gift comes when the ninth level is reached, not when it was reached before', () => {
  record([8, 2], [9, 1]);
  expect(opened).toEqual([]);
  record([8, 1], [9, 0]);
  record([8, 2], [9, 1]);
  record([8, 2], [9, 2], [10, 1]);
  expect([opened, levels.lv]).toEqual([[GIFT], 10]);
});

test('a level that a later record leaves out keeps its reward but not its goals', () => {
  record([1, 2], [2, 1]);
  record([2, 1]);
  expect([levels.getRewardState(1), levels.goalData[1], levels.allGaolsData[2]?.goalId]).toEqual([2, undefined, 2]);
});

test('points out the first pack that was earned and not bought', () => {
  left[901] = 0;
  record([0, 2], [1, 2], [2, 2]);
  expect(levels.storelv).toBe(2);
  left[902] = 0;
  levels.checkStoreHint();
  expect(levels.storelv).toBe(0);
});

test('the second track shows a waiting reward before the next level', () => {
  record([8, 2]);
  expect([levels.getNowFakeVipShow(), levels.checkHint(true)]).toEqual([9, false]);
  record([9, 1], [10, 1]);
  expect([levels.getNowFakeVipShow(), levels.checkHint(true), levels.checkHint()]).toEqual([9, true, false]);
  expect([levels.getZhangJieName(2), levels.getZhangJieName(3)]).toEqual(['名动一方', '']);
});

test('the sponsor tiers call after the first, then their packs until all are paid', () => {
  expect(tiers.checkTQHint()).toBe(false);
  left[901] = 0;
  expect(tiers.checkTQHint()).toBe(true);
  left[902] = left[903] = 0;
  expect([tiers.checkTQHint(), tiers.activityTqGift(648), tiers.activityTqGift(30)]).toEqual([true, true, false]);
  paid[2] = { count: 1 };
  expect([tiers.checkTQHint(), tiers.activityTqGift(648)]).toEqual([true, false]);
  paid[1] = { count: 1 };
  expect(tiers.checkTQHint()).toBe(false);
});
