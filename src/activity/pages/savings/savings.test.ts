import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Answer } from '../../../core/Answer';
import type { CallBack3 } from '../../../core/callbacks';
import { feature } from '../../../core/features';
import { cm, gd } from '../../../core/live';
import { UIData } from '../../../core/UIData';
import '../../../game/features';
import { ruleOf } from '../../../hud/activity/pageDots';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import { testWindows } from '../../../ui/testWindows';
import { nextDay, packState } from '../../firstCharge/NewFirstChargezhigou';
import { ActivityADiscountGift } from './ActivityADiscountGift';
import { chancesOf } from './ActivityButie';
import { levelOf } from './ActivityHeroAward';
import { ActivityRechangeOptionalReward, type ActivityRechangeOptionalRewardItem, offersOf } from './ActivityRechangeOptionalReward';
import { ActivityShengDian, type ActivityShengDianItemRender, floorsOf } from './ActivityShengDian';

const ACT = 7;
let world: ReturnType<typeof testWindows>;
const told: string[] = [];
beforeEach(() => {
  world = testWindows({ activitys: { [ACT]: { id: ACT, group: 1, name: '攒' } }, recharge: { 9: { id: 9, rmb: 6 } } });
  told.length = 0;
  world.live({ ncm: { err: (text: string) => void told.push(text) } as never });
});
afterEach(() => {
  world.close();
  vi.restoreAllMocks();
});

test('payments earn chances up to a number', () => {
  expect([chancesOf(250, 100, 5, 2), chancesOf(99, 100, 5, 0), chancesOf(9000, 100, 5, 1)]).toEqual([0, 0, 4]);
});

feature({ forms: { sample: () => ({ 3: 4, 4: 0 }) } });
test('a form that was raised once is one level higher than its number', () => {
  expect([levelOf({ group: 3 }), levelOf({ group: 4 }), levelOf({ group: 5 })]).toEqual([5, 0, 0]);
});

/** Two sums: of the first one reward asks for more than was paid. */
function offerChoices(): void {
  const row = (id: number, money: number, paymoney = 0) => ({ id, activityid: ACT, money, paymoney, rewards: '' });
  cm.activityRechange = {
    [ACT]: { 98: { 1: row(1, 98), 2: row(2, 98, 500) }, 198: { 3: row(3, 198) }, 648: { 4: row(4, 648, 600) } },
  } as never;
  gd.activity.updateRechangeOptData({ activityId: ACT, rechargeMoney: 200, chooseInfo: [{ group: 98, cfgId: 1 }] });
}

test('a sum shows the rewards for which enough was paid, and begins with the first that is open', () => {
  offerChoices();
  expect(offersOf(ACT).map(([sum, rows]) => [sum, rows.map(({ id }) => id)])).toEqual([
    [98, [1]],
    [198, [3]],
  ]);
  const page = world.open(ActivityRechangeOptionalReward, new UIData(cm.activitys[ACT]));
  expect(page.btnList.data.items).toEqual([
    { value: 98, label: '98元', hint: false },
    { value: 198, label: '198元', hint: true },
  ]);
  expect(page.btnList.selectedIndex).toBe(1);
});

test('a choice is asked about until the player ticks that away', () => {
  offerChoices();
  const answers = [Answer.CANCEL, Answer.AGREE_SELECT];
  const showAlertById = vi.fn((_id: number, answered: CallBack3) => void answered.exec(answers.shift()));
  world.live({ alerts: { showAlertById } as never });
  const sent = vi.spyOn(ActivityModel.ins(), 'send323').mockReturnValue(undefined as never);
  const page = world.open(ActivityRechangeOptionalReward, new UIData(cm.activitys[ACT]));
  const [option] = page.itemList.cells as ActivityRechangeOptionalRewardItem[];
  for (let taps = 0; taps < 3; taps++) world.tap(option!.btn_get);
  expect([sent.mock.calls.length, showAlertById.mock.calls.length]).toEqual([2, 2]);
});

test('a discount for which nothing was paid yet calls for one look', () => {
  const row = { ...cm.activitys[ACT]!, showType: 998 };
  gd.activity.aDiscountInfo = { [ACT]: { activityId: ACT, totalRechargeCount: 0, state: 0, cfgId: 0, count: 0 } };
  const calls = () => ruleOf('tab', row, {})(row);
  const before = calls();
  world.open(ActivityADiscountGift, new UIData(row));
  expect([before, calls()]).toEqual([true, false]);
});

test('floors are claimed from below, and shown up to the one that the present floor names', () => {
  const row = (id: number, more = {}) => ({ id, rewards: '', ...more });
  cm.activitymilin = { [ACT]: { 1: row(1), 2: row(2), 3: row(3, { goals2: 4 }), 4: row(4), 5: row(5) } };
  expect([0, 3, 4].map(level => floorsOf(ACT, level).length)).toEqual([5, 4, 5]);
  const sent = vi.spyOn(ActivityModel.ins(), 'send325').mockReturnValue(undefined as never);
  gd.activity.updateShengDianData({ activityId: ACT, level: 3, hasReward: [1], rechargeList: [] });
  const page = world.open(ActivityShengDian, new UIData(cm.activitys[ACT]));
  const floors = page.itemList.cells as ActivityShengDianItemRender[];
  expect(floors.map(({ btn_get }) => btn_get.enabled)).toEqual([false, true, true, false]);
  for (const at of [2, 1]) floors[at]!.btn_get.emit('tap', { stop: () => {} } as never);
  expect([told, sent.mock.calls]).toEqual([['请先领取上一级'], [[2]]]);
});

test('the first packs go on to the next day that needs the player', () => {
  const packs = [1, 2, 3].map(id => ({ id, time: 1 })) as never[];
  const states = (...drawn: (number | null)[]) => {
    gd.recharge.PurchaseInfo = {};
    for (const [at, hasDrawCount] of drawn.entries())
      if (hasDrawCount !== null) gd.recharge.PurchaseInfo[at + 1] = { cfgId: at + 1, count: 1, hasDrawCount };
    return packs.map(packState);
  };
  expect(states(null, 0, 1)).toEqual([0, 1, 2]);
  expect([1, 2, 3].map(day => nextDay(packs, day))).toEqual([2, 2, 1]);
  states(1, 1, 1);
  expect([1, 2, 3].map(day => nextDay(packs, day))).toEqual([1, 2, 3]);
});
