import { afterEach, beforeEach, expect, test } from 'vitest';
import { activityTimes, gd, goLive, uim } from '../../core/live';
import { clock } from '../../engine/clock';
import { Long } from '../../net/Long';
import { HOLDS, hintWorld } from '../../ui/hints/hintWorld';

const before = { activityTimes, uim };
beforeEach(() => clock.freeze());
afterEach(() => {
  clock.release();
  goLive(before);
});

test('each broken egg opens one prize, though prizes are alike', () => {
  hintWorld();
  const prize = (itemId: number) => ({ itemId, count: 1 });
  const open = () => gd.activity.allReward![5]!.map(one => one.isOpen);
  gd.activity.setGoldEgg({ activityId: 5, rewardList: [{ eggPos: 2, item: prize(7) }], allReward: [7, 7, 8].map(prize), count: 1 });
  expect(open()).toEqual([true, false, false]);
  gd.activity.updateGoldEgg({ activityId: 5, eggPos: 3, item: prize(7), num: 2 });
  expect(open()).toEqual([true, true, false]);
});

test('many cards turned at once congratulate for the last special one', () => {
  hintWorld();
  const shown: unknown[] = [];
  goLive({
    uim: { getUI: () => undefined, show: (type: number, { args }: { args: unknown[] }) => void shown.push([type, ...args]) } as never,
  });
  const card = (index: number, specialIndex: number) => ({ index, itemId: 100 + index, itemCount: index, specialIndex });
  gd.activity.updateCardInfo({ activityId: 5, floor: 1, special1: [], special2: [], nextIndex: 1, cellBeans: [card(9, 4)] });
  gd.activity.updateCardQuickTurn({ activityId: 5, nextIndex: 6, cellBeans: [card(1, 1), card(2, 2), card(3, 0)], baojis: [0, 1, 0] });
  expect(shown).toEqual([[704, 5, 102, 2]]);
  expect([gd.activity.specialIndex, gd.activity.isplayIndex, gd.activity.baojises]).toEqual([{ 5: [4, 1, 2] }, [1, 2, 3], [2]]);
});

test('a floor without a cost has that of the floor before', () => {
  hintWorld({ activityfloor: { 5: { 1: { floor: 1, cost: '7#1' }, 2: { floor: 2 }, 3: { floor: 3, cost: '7#9' } } } });
  const cost = (floor: number) => {
    gd.activity.newCardFloor[5] = floor;
    return gd.activity.getNewCardCost(5);
  };
  expect([cost(1), cost(2), cost(3), cost(8)]).toEqual(['7#1', '7#1', '7#9', '7#9']);
});

test('an investment pays on the days that were reached, and shows until all is paid', () => {
  hintWorld({ activitys: { 5: { id: 5 } }, activityinvest1: { 5: { 1: [{ overtime: 1 }, { overtime: 2 }] } } });
  const bean = (isActive: number, reward: number[], day = 2) => ({ type: 1, day, reward, isActive, goalList: [] });
  const states = (one: ReturnType<typeof bean>) => {
    gd.activity.setThreeDayTouZi({ activityId: 5, beanList: [one], otherReward: 0 });
    return [undefined, 1, 2, 3].map(day => gd.activity.getThreeDayGetState(5, 1, day));
  };
  expect([states(bean(0, [])), states(bean(1, [1]))]).toEqual([
    [0, 0, 0, 0],
    [1, 2, 1, 3],
  ]);
  expect(gd.activity.getThreeDayGetState(5, '1', '1')).toBe(2); // as tables may write them
  expect(gd.activity.isShowTouZiPanel(5)).toBe(true);
  states(bean(1, [1, 2]));
  expect(gd.activity.isShowTouZiPanel(5)).toBe(false);
});

test('a fund reminds of its reached days only, and ends with its last', () => {
  const DAY = 86_400;
  hintWorld({ activitys: { 5: { id: 5, group: 3, showType: 137 } }, payTZ: { 5: { 1: {}, 2: {}, 3: {} } } });
  gd.serv.curZeroTime = 20_000 * DAY * 1000;
  const fund = (hasDrawList: number[]) => {
    const beginTime = (20_000 - 1) * DAY + 3600; // yesterday, an hour after midnight
    gd.activity.setPayTZData({ activityId: 5, beginTime, endTime: 0, hasAttend: true, hasDrawList });
    return [gd.activity.checkPayTZHintByAid(5, true), gd.activity.checkPayTouzi({ id: 5 } as never)];
  };
  expect([fund([1, 0, 0]), fund([1, 1, 0]), fund([1, 1, 1])]).toEqual([
    [true, true],
    [false, true],
    [false, false],
  ]);
  expect([gd.activity.payTZHasBought, gd.angler.activity_groups[3]]).toEqual([[5], { 5: 0 }]);
});

test('the first pass that comes leaves the others their call for a first look', () => {
  hintWorld({ activitys: Object.fromEntries([5, 6].map(id => [id, { id, showType: 165, conditions: HOLDS }])) });
  const comes = (activityId: number) => gd.activity.setKaoshangInfo({ activityId, isPaid: false, rewardTokenBeanList: [] });
  comes(5);
  gd.activity.checkKaoshangHint(6);
  comes(6);
  expect([5, 6].map(id => gd.activity.checkKaoshangHint(id))).toEqual([true, true]);
});

test('a pass that nobody looked at reminds of itself until it is bought', () => {
  hintWorld({ activitys: { 5: { id: 5, showType: 165, conditions: HOLDS } } });
  const level = (miLingid: number, freeRewardState: number) => ({ miLingid, process: 0, freeRewardState, payRewardState: 1 });
  const pass = (isPaid: boolean, ...levels: ReturnType<typeof level>[]) => {
    gd.activity.setKaoshangInfo({ activityId: 5, isPaid, rewardTokenBeanList: levels });
    return [gd.activity.checkKaoshangHint(5), gd.activity.checkKaoshangHint(5, true)];
  };
  expect(pass(false, level(1, 2), level(2, 0))).toEqual([true, false]);
  expect(pass(false, level(2, 1))).toEqual([true, true]);
  expect(Object.keys(gd.activity.KaoshangdDic![5]!)).toEqual(['1', '2']);
  gd.activity.kaoshangFirst![5] = false;
  expect([pass(false, level(2, 2)), pass(true)]).toEqual([
    [false, false],
    [true, true],
  ]);
});

test('a row of the card needs four cells, a column five', () => {
  const line = (id: number, type: number, param: number) => ({ id, type, param });
  hintWorld({ activitys: { 5: { id: 5 } }, goals: { 1: { count: 1 } }, activityline: { 1: line(1, 2, 2), 2: line(2, 3, 1) } });
  const cells = (...places: [x: number, y: number][]) => places.map(([x, y]) => ({ x, y, goalId: 1, count: 1 }));
  const open = { x: 4, y: 5, goalId: 1, count: 0 };
  const waits = (places: [number, number][], rewardX: number[] = []) => {
    gd.activity.updateBingGoInfo({ activityId: 5, bingoBeanList: [...cells(...places), open], rewardX, rewardY: [], totalReward: 0 });
    return gd.activity.checklineTaskHint(5);
  };
  const row: [number, number][] = [1, 2, 3, 4].map(x => [x, 2]);
  const column: [number, number][] = [1, 2, 3, 4, 5].map(y => [1, y]);
  expect([waits(row.slice(1)), waits(row), waits(row, [1]), waits(column.slice(1)), waits(column)]).toEqual([
    false,
    true,
    false,
    false,
    true,
  ]);
});

test('groups of packs that are sold out come last, and offer nothing', () => {
  const pack = (id: number, model: number, show: number | string = HOLDS) => [id, { id, model, time: 1, show }];
  hintWorld({ activitys: { 5: { id: 5 } }, purchase: { 5: Object.fromEntries([pack(1, 1), pack(2, 2), pack(3, 2), pack(4, 3, '')]) } });
  gd.recharge.PurchaseInfo = { 1: { cfgId: 1, hasDrawCount: 0, count: 1 } };
  const ids = (groups: { id: number }[][]) => groups.map(group => group.map(one => one.id));
  expect([ids(gd.activity.getAllgifts(5)), ids(gd.activity.getyihuoGifts(5))]).toEqual([[[2, 3], [1]], [[2, 3]]]);
});

test('the money pot asks for more than what was saved today', () => {
  hintWorld({ activitys: { 5: { id: 5, param: '1#100' } } });
  gd.recharge.dayRealTotalRecharge = 6;
  const lit = (money: number, dayMoney: number) => {
    gd.activity.updateMonsterMoneyInfo({ activityId: 5, money, dayMoney });
    return gd.activity.juBaoPenHint;
  };
  expect([lit(0, 100), lit(60, 40), lit(60, 39)]).toEqual([false, true, false]);
  clock.cancel(gd.activity.monsterMoneyTimerId!);
});

test('gains while away wait for their owner', () => {
  hintWorld({ activitys: { 160002: { id: 160_002, param: '8#24#6&1' } } });
  gd.activity.isFirstOpenLim[160_002] = true;
  const long = Long.createLongFromNumber;
  const lit = (remainTime: number, gained: number) => {
    const itemIds = [{ itemId: 7, count: long(gained) }];
    gd.activity.updateOfflineHand({ remainTime, vipTime: long(1e15), count: 0, itemIds, hangId: 0, nowId: 0, offTime: 0 });
    return gd.activity.checkOfflineHint();
  };
  expect([gd.activity.checkOfflineOpen(), gd.activity.off_hour, gd.activity.off_condition]).toEqual([true, 8, '1']);
  expect([lit(16 * 3600, 0), lit(16 * 3600 - 1, 0), lit(24 * 3600, 1)]).toEqual([false, true, true]);
});
