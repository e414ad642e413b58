import { beforeEach, expect, it } from 'vitest';
import type { ActivityRow, StoreRow } from '../../../config/rows';
import { cm, gd, goLive } from '../../../core/live';
import { UIData } from '../../../core/UIData';
import { requests } from '../../../data/testGame';
import type { DisplayObject } from '../../../engine/DisplayObject';
import { Long } from '../../../net/Long';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import { FAILS, HOLDS, hintWorld } from '../../../ui/hints/hintWorld';
import { testWindows } from '../../../ui/testWindows';
import type { PurchaseRow } from '../../../util/conditions/purchase';
import { Html } from '../../../util/Html';
import { offeredPacks } from './ActivityXiangMoPop';
import { zeroOffers } from './boxes/ZeroPurchase';
import { ActivityAccumulatePurchase, wayOf } from './goals/ActivityAccumulatePurchase';
import { bonusItem } from './goals/ActivityCountGift';
import { packsOf } from './packRows';
import { buyState } from './sets/ActivityOrderGift';
import { isUsedUp, packSet, packSet2, setLimit } from './sets/bundles';
import { offersOf, priceInItems } from './shopOffers';
import { cartSums } from './shops/ActivityTrolley';
import { priceOf, shelfRows, timesWords } from './shops/mysterious';

const ID = 7;
const activity = { id: ID, group: 1, showType: 1 } as ActivityRow;
const MONEY = 20;
const errors: string[] = [];
beforeEach(() => void errors.splice(0));

/** Packs of the activity: each with its limit, how often it was bought (none: never), and what else its row says. */
const sell = (...packs: [time: number, bought?: number, more?: Partial<PurchaseRow>][]): void => {
  const rows = packs.map(([time, , more], at) => [at + 1, { id: at + 1, index: at + 1, time, rmb: 6, ...more }]);
  hintWorld({ purchase: { [ID]: Object.fromEntries(rows) } });
  goLive({ ncm: { err: (text: string) => void errors.push(text) } as never });
  for (const [at, [, count]] of packs.entries())
    if (count !== undefined) gd.recharge.PurchaseInfo[at + 1] = { cfgId: at + 1, count, hasDrawCount: 0 };
};
const ids = (rows: readonly { id: number }[]): number[] => rows.map(({ id }) => id);

it('lists what can be bought by its place, then what is sold out', () => {
  sell([2], [1, 1], [3, 2], [9999, 9999, { index: 0 }]);
  expect(ids(packsOf(activity))).toEqual([1, 3, 4, 2]);
  expect(ids(packsOf(activity, { fixed: 'index' }))).toEqual([4, 1, 2, 3]);
  expect(ids(packsOf(activity, { fixed: 'id' }))).toEqual([1, 2, 3, 4]);
});

it('lists only packs whose condition holds, on some pages only those that have one', () => {
  sell([1], [1, 0, { show: HOLDS }], [1, 0, { show: FAILS }], [1, 0, { rmb: 1000 }]);
  expect(ids(packsOf(activity))).toEqual([1, 2, 4]);
  expect(ids(packsOf(activity, { gated: true }))).toEqual([2]);
  gd.recharge.bShowBigPurchase = row => (row?.rmb ?? 0) < 648;
  expect(ids(packsOf(activity))).toEqual([1, 2]); // large payments wait for trust
  expect(ids(packsOf(activity, { large: true }))).toEqual([1, 2, 4]);
});

it('offers the first row of each group that is left, else its last one unless it hides', () => {
  const row = (id: number, left: number, more: object = {}) => [id, { id, singleLimit: `1#${left}`, ...more }];
  const store = Object.fromEntries([
    ...[row(11, 0), row(12, 1), row(21, 1), row(22, 1)],
    ...[row(31, 0), row(32, 0), row(41, 0), row(42, 0, { hide: 1 }), row(51, 1, { showCondition: FAILS }), row(52, 0)],
  ]) as Record<number, StoreRow>;
  hintWorld({ store });
  goLive({ ncm: { err: (text: string) => void errors.push(text) } as never });
  expect(offersOf(ID, '11#12&21#22&31#32&41#42&51#52&99#21')).toEqual([12, 21, 32, 52, 21]);
  expect(errors).toEqual(['7活动，store表没有id为：99']);
});

it.each([
  [150_000, '15万绑定元宝'],
  [99_999, '99999绑定元宝'],
  [0, '免费'],
])('a price of %i reads %s', (price, words) => {
  hintWorld({ item: { [MONEY]: { 2: '绑定元宝' } } });
  expect(priceInItems(price, MONEY)).toBe(words);
});

it('lets the bundle and its packs use up each other', () => {
  const limits = () => {
    const { singles, bundle } = packSet(activity);
    return [...singles, bundle!].map(pack => [pack.used, isUsedUp(pack)]);
  };
  sell([1, undefined, { index: 1 }], [1, 1, { index: 1 }], [1]);
  cm.purchase[ID]![3]!.index = 2;
  expect(limits()).toEqual([
    [0, false],
    [1, true],
    [1, true],
  ]);
  sell([3, 2, { index: 1, rest: 1 }], [3, 1, { index: 2, rest: 1 }]);
  expect(limits()).toEqual([
    [3, true],
    [3, true],
  ]);
  expect(Html.toEle(setLimit(packSet(activity).bundle!)).map(({ text }) => text)).toEqual(['今日限购 ', '0/3']);
  sell([undefined as never, 1], [undefined as never], ['' as never, undefined, { index: 2 }]); // no limit: sold once
  cm.purchase[ID]![2]!.index = 3;
  expect(limits()).toEqual([
    [1, true],
    [0, false],
    [1, true],
  ]);
});

it('sells the last pack as the bundle until anything was bought, listed or not', () => {
  sell([1, undefined, { index: 9 }], [1], [1, undefined, { show: FAILS }]);
  const closed = () => isUsedUp(packSet2(activity).bundle!);
  expect([ids(packSet2(activity).singles), packSet2(activity).bundle!.id, closed()]).toEqual([[2], 1, false]);
  gd.recharge.PurchaseInfo[3] = { cfgId: 3, count: 1, hasDrawCount: 0 };
  expect(closed()).toBe(true);
});

it('opens a chain pack by pack, once the server has told of it', () => {
  hintWorld();
  const chain = [{ id: 1 }, { id: 2, fId: 1 }, { id: 3, fId: 2, recharge: 5 }].map(pack => ({ ...pack, activityId: ID }));
  const states = () => chain.map(buyState);
  expect(states()).toEqual(['locked', 'locked', 'locked']);
  const know = (...counts: number[]) =>
    gd.activity.updatePackData({ activity: ID, packList: counts.map((count, at) => ({ id: at + 1, count, maxCount: 2 })) });
  know(1, 0, 0);
  expect(states()).toEqual(['open', 'locked', 'locked']);
  know(2, 2, 0);
  expect(states()).toEqual(['taken', 'taken', 'paid']);
});

it('gives a gift for each number of purchases once', () => {
  hintWorld();
  const gifts = () => [1, 3, 5].map(time => bonusItem({ activityId: ID, purchase: 4, time, reward: '' }).status);
  expect(gifts()).toEqual([0, 0, 0]);
  gd.activity.updateGiftCount({ activityId: ID, BeanList: [{ rechargeId: 4, count: 3, reward: [1], buyCount: 1 }] });
  expect(gifts()).toEqual([2, 1, 0]);
});

it('opens the great reward with the key box, and gives it once nothing is left', () => {
  const box = (id: number, buy: number) => ({ id, buy, limit: 1 });
  hintWorld({ m_spbox: { [ID]: { 1: box(1, 1), 2: box(2, 0), 3: box(3, 1) } } });
  const take = (allReward: number, ...taken: number[]) => {
    const giftBean = taken.map(cfgId => ({ cfgId, rewardCount: 1 }));
    gd.activity.updateEveryDayGift({ activityId: ID, giftBean, tokenBean: [], totalCount: 0, allReward });
    return zeroOffers(activity).map(row => ('id' in row ? row.id : [row.hint, row.hasbuy, row.num]));
  };
  expect(take(0, 1)).toEqual([2, 3, 1]);
  expect(take(0, 2)).toEqual([[false, 1, 1], 3, 1, 2]);
  expect(take(0, 3)).toEqual([[true, 2, 0], 1, 2, 3]);
  expect(take(1)).toEqual([[false, 2, 0], 1, 2, 3]);
});

it('lights the way from the first goal to the last', () => {
  const goals = [1, 3, 5].map(goal => ({ id: ID, goal, type: 1 }));
  hintWorld({ activitys: { [ID]: activity }, goals: Object.fromEntries(goals.map(({ goal }) => [goal, { count: goal }])) });
  const way = (bought: number) => {
    const now = Long.createLongFromNumber(bought);
    const goalBean = goals.map(({ goal }) => ({ goal, goalType: 1, rewardState: 0, leftCount: 0, now, total: now }));
    gd.activity.activitygroups = { 1: { [ID]: { activityId: ID, goalBean } } };
    return wayOf(goals);
  };
  expect([0, 1, 3, 9].map(way)).toEqual([0, 0, 0.5, 1]);
  expect(wayOf(goals.slice(0, 1))).toBe(1);
});

it.each([
  [1200, 1100, '500#50', { price: 1100, saved: 100, missing: 300, next: 50 }],
  [900, 900, '', { price: 900, saved: 0, missing: 300, next: 0 }],
])('a cart worth %i', (worth, discountPrice, param2, sums) => {
  hintWorld({ trolley: { [ID]: { 1: { id: 1, price: worth / 3 } } } });
  gd.activity.updatetrolleyarr({ activityId: ID, myTrolleyList: [{ trolleyId: 1, count: 3 }], discountPrice });
  expect(cartSums(ID, param2)).toEqual(sums);
});

it('takes the second price from whoever has enough of it for all pieces', () => {
  const offer = { id: 1, activityid: ID, goods: '', price: '20#100', price2: '21#10', singleLimit: '1#1', index: 2 };
  hintWorld({ mysterious: { 1: offer, 2: { ...offer, id: 2, index: 1 } } }, { 21: 20 });
  const shelf = (rate: number) =>
    void (gd.store.sm_storeData1 = { activityId: ID, flushList: [1, 2, 3], buyCountList: [4], totalCount: [], rate });
  shelf(2);
  expect(shelfRows().map(({ cfg, count }) => [cfg.id, count])).toEqual([
    [2, 0],
    [1, 4],
  ]);
  expect([priceOf(offer), timesWords(2), timesWords(0)]).toEqual([[21, 10], '二倍购买', '购买']);
  shelf(3);
  expect(priceOf(offer)).toEqual([20, 100]);
});

it('offers behind tabs what is open and left, and always the pack of the window', () => {
  const own = { id: 99, index: 2, time: 1 };
  sell([1, 1], [2, 1, { index: 3 }], [1, 0, { condition: FAILS }], [1, 0, { index: 1 }]);
  expect(ids(offeredPacks(activity, own))).toEqual([4, 99, 2]);
  const opened = { ...activity, activityType: 997 };
  expect(offeredPacks(opened, own)).toEqual([]);
  gd.activity.updateConditionGift([{ activity: ID, giftList: [null, { purchaseId: 3, startTime: 0 }, { purchaseId: 8, startTime: 0 }] }]);
  expect(ids(offeredPacks(opened))).toEqual([3]);
});

it('keeps the page of a set that is sold out as long as its prize waits', () => {
  sell([1, 1, { show: HOLDS }]);
  Object.assign(cm.activitys, { [ID]: { ...activity, showType: 35_019 } });
  expect(gd.activity.checkIsOpenActivity(ID)).toBe(false);
  gd.activity.updatePurchaseGift({ activityId: ID, isReward: 0 });
  expect(gd.activity.checkIsOpenActivity(ID)).toBe(true);
  gd.activity.updatePurchaseGift({ activityId: ID, isReward: 1 });
  expect(gd.activity.checkIsOpenActivity(ID)).toBe(false);
});

it('claims the reward of purchases by a tap on its glowing item', () => {
  const world = testWindows({
    activitys: { [ID]: activity },
    activitygoals: { [ID]: [{ id: ID, goal: 3, type: 1, showReward: '5#1' }] },
    purchase: {},
    goals: { 3: { count: 1 } },
    item: { 5: { 0: 5 } },
  });
  const [now, total] = [1, 1].map(Long.createLongFromNumber);
  const goalBean = [{ goal: 3, goalType: 1, rewardState: 1, leftCount: 0, now: now!, total: total! }];
  gd.activity.activitygroups = { 1: { [ID]: { activityId: ID, goalBean } } };
  const sent = requests(ActivityModel.ins(), 'send1');
  const page = world.open(ActivityAccumulatePurchase, new UIData(activity));
  const [marker] = page.list_goals.cells as unknown as { item: DisplayObject }[];
  world.tap(marker!.item);
  expect(sent).toEqual([['send1', ID, 1, 3, 1]]);
  world.close();
});
