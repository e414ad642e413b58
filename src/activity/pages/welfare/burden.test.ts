import { afterEach, expect, it } from 'vitest';
import { testWindows } from '../../../ui/testWindows';
import { saleOf } from '../savings/ActivityADiscountGift';
import { reachedStages } from './ActivityReduceBurden';

const HOLDS = 1;
const FAILS = 2;
const ACTIVITY = 7;
let world: ReturnType<typeof testWindows>;
afterEach(() => world?.close());

it('shows of each burden the last stage that was reached without a gap', () => {
  const stages = (type: number, conditions: number[], activityId = ACTIVITY) =>
    Object.fromEntries(conditions.map((condition, at) => [at + 1, { id: at + 1, type, activityId, condition }]));
  world = testWindows({
    conditions: { [HOLDS]: { conditionType: 1, conditionParam: 0 }, [FAILS]: { conditionType: 1, conditionParam: 999 } },
    clean: {
      1: stages(1, [HOLDS, HOLDS, FAILS, HOLDS]),
      2: stages(2, [FAILS, HOLDS]),
      3: stages(3, [HOLDS], 8),
      4: stages(4, [HOLDS, HOLDS]),
      15: stages(15, [FAILS, FAILS]),
      16: stages(16, [FAILS, FAILS, HOLDS, HOLDS, FAILS, HOLDS]),
    },
  });
  expect(reachedStages(ACTIVITY).map(({ type, id }) => [type, id])).toEqual([
    [1, 2],
    [4, 2],
    [16, 4],
  ]);
});

const row = { recharge: 64_800, moneyType: 20, price: 9, offprice: 3, reward: '' };
it.each([
  ['not enough paid', 1, { state: 0, totalRechargeCount: 32_400 }, true, ['立即购买', true, false]],
  ['unlocked', 1, { state: 1, totalRechargeCount: 64_800 }, true, ['立即购买', true, true]],
  ['too little money', 1, { state: 1, totalRechargeCount: 64_800 }, false, ['立即购买', true, false]],
  ['bought', 1, { state: 2, totalRechargeCount: 64_800, count: 1 }, true, ['已购买', false, false]],
  ['a second payment', 3, { state: 1, totalRechargeCount: 129_600, count: 1 }, true, ['立即购买', true, true]],
  ['payment used up', 3, { state: 1, totalRechargeCount: 129_599, count: 1 }, true, ['立即购买', true, false]],
  ['all bought', 3, { state: 1, totalRechargeCount: 999_999, count: 3 }, true, ['已售罄', false, false]],
])('offers the discounted gift: %s', (_case, most, offer, isAffordable, expected) => {
  const { label, isOpen, glows } = saleOf(row, { activityId: 7, cfgId: 1, count: 0, ...offer }, most, isAffordable);
  expect([label, isOpen, glows]).toEqual(expected);
});
