import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import { activityTimes, gd } from '../../core/live';
import { clock } from '../../engine/clock';
import { answer, FAILS, HOLDS, hintWorld } from '../../ui/hints/hintWorld';

beforeEach(() => clock.freeze());
afterEach(() => clock.release());

const openActivities = (): void => answer(gd.activity, { checkIsOpenActivity: () => true });
/** Marks the pages of activities as seen today. */
const see = (...ids: number[]): void => {
  for (const id of ids) gd.activity.isFirstOpenLim[id] = true;
};

it('marks the activities of a group that can be claimed from, and reminds of the weekly ones', () => {
  const told = hintWorld({ activitys: { 31: { remind: 1 }, 32: {} } });
  const bean = (activityId: number, rewardState: number) => ({ activityId, goalBean: [{ rewardState: 0 }, { rewardState }] }) as never;
  gd.activity.activitygroups = { 200: { 31: bean(31, 2), 32: bean(32, 1), 33: bean(33, 1) }, 7: { 71: bean(71, 1) } };
  answer(gd.activity, { checkIsOpenActivity: (id: number) => id !== 33 });
  gd.angler.checkActivityAngler(true, 200);
  gd.angler.checkWeeklyAngler();
  expect([gd.angler.activity_groups, gd.angler.actWeeklyHint, told]).toEqual([{ 200: { 31: 0, 32: 1, 33: 0 } }, false, ['hints']]);
  gd.activity.activitygroups[200]![31] = bean(31, 1);
  gd.angler.checkActivityAngler(false);
  gd.angler.checkWeeklyAngler();
  expect([gd.angler.activity_groups[7], gd.angler.actWeeklyHint, told]).toEqual([{ 71: 1 }, true, ['hints', 'hints']]);
});

describe('month cards', () => {
  const card = (expiredTime: number, isDailyReward: boolean) => ({ cardId: 1, type: 2, expiredTime, isDailyReward });

  it('forgets the offer of the dragon card once one was bought', () => {
    hintWorld();
    const state = (two?: ReturnType<typeof card>): boolean[] => {
      gd.activity.MonthCardDic = two ? { 2: two } : {};
      gd.angler.checkNewMonthCardHint();
      return [gd.angler.newMonthCardHint, gd.angler.isOoneOpen];
    };
    expect([state(), state(card(9, false)), state(card(9, true)), state(card(0, false))]).toEqual([
      [false, true],
      [true, false],
      [false, false],
      [false, false],
    ]);
  });

  it('shows the dragon box when the money is enough: as an offer until that was seen, as a reward with the card', () => {
    const told = hintWorld({ global: { 424003: { value: '100' } } });
    gd.angler.checShenLongHint();
    expect([gd.angler.isOoneOpen, told]).toEqual([false, []]);
    Object.assign(gd.recharge, { shenlongOpen: true, shenlongMoney: 100 });
    const state = (): unknown[] => {
      gd.angler.checShenLongHint();
      return [gd.angler.shenlongHint, gd.angler.shenlongOneOpen];
    };
    gd.activity.MonthCardDic = {};
    expect(state()).toEqual([false, 1]);
    gd.angler.shenlongOneOpen = 2;
    gd.recharge.shenlongMoney = 99;
    expect(state()).toEqual([false, 2]);
    Object.assign(gd.recharge, { shenlongMoney: 100 });
    gd.activity.MonthCardDic = { 2: card(9, true) };
    expect(state()).toEqual([true, 2]);
  });

  it('invites to a card on a page that was not seen today', () => {
    hintWorld();
    gd.angler.MonthCardHint = true;
    const at = (cards: object): boolean => {
      gd.activity.MonthCardDic = cards as never;
      return gd.angler.checkMonthCardHint2(5);
    };
    expect([at({}), at({ 1: card(0, false) })]).toEqual([false, true]);
    gd.angler.MonthCardHint = false;
    expect(at({ 1: card(9, false) })).toBe(false);
    see(5);
    expect(at({ 1: card(0, false) })).toBe(false);
  });
});

it('shows a lifelong card until it was looked at, then for its gift and its goals', () => {
  hintWorld({ activitys: { 500278: {} } });
  const lit = (isbuy: boolean, isget: boolean, ...states: number[]): boolean => {
    gd.activity.lifelongCardData = { 500278: { isbuy, isget, goalList: states.map(state => ({ goalId: 1, state, now: 0 })) } };
    gd.angler.setLifelongCardHint();
    return gd.angler.lifelongCardHint;
  };
  expect(lit(false, false)).toBe(true);
  see(500278);
  expect([lit(false, false), lit(true, false), lit(true, true), lit(false, false, 1), lit(false, false, 2), lit(true, true, 2)]).toEqual([
    false,
    true,
    false,
    true,
    false,
    true,
  ]);
});

it('offers an investment that can be paid, and shows days that pay', () => {
  const activityinvest1 = { 550200: { 1: [{ overtime: 1 }], 3: [{ overtime: 1 }, { overtime: 2 }] } };
  hintWorld({ activitys: { 550200: { param: '1#x#50&3#x#90' } }, activityinvest1 }, { 2: 60 });
  const lit = (invested: boolean, state: (type: number, day: number) => number, shown = false): boolean => {
    answer(gd.activity, {
      getThreeInvestBuy: () => invested,
      isShowTouZiPanel: () => shown,
      getThreeDayGetState: (_: number, type: number, day: number) => state(type, day),
    });
    gd.angler.checkTouZi1Hint();
    return gd.angler.touZi1Hint;
  };
  const secondDay = (type: number, day: number): number => Number(type === 3 && day === 2);
  expect([lit(false, () => 0), lit(true, () => 0), lit(true, secondDay)]).toEqual([true, false, true]);
  answer(activityTimes, { checkActivityState: () => false });
  expect([lit(false, () => 0), lit(true, secondDay), lit(true, secondDay, true)]).toEqual([false, false, true]);
});

it('looks at the conditions of rented gifts only when it looks at all activities', () => {
  hintWorld({ activitys: { 5: {} }, rental: { 5: { 1: { index: 1 }, 2: { index: 2, condition: FAILS } } } });
  const state = (bought: number[], done: boolean, id?: number): unknown[] => {
    gd.activity.hasBuyGifts = { 5: bought };
    gd.activity.szzlGiftInfo = { 5: done };
    gd.angler.checkShenZhuangZlHint(id);
    return [gd.angler.shenzhuangzlHint[5], gd.angler.is_sz_HasHint];
  };
  expect([state([1], false, 5), state([1], false), state([1, 2], false, 5), state([1, 2], false), state([1, 2], true)]).toEqual([
    [true, true],
    [false, false],
    [true, true],
    [true, false],
    [false, false],
  ]);
});

it.each([
  ['a free pack', { limit: 1, recharge: 0 }, 0, true],
  ['a free pack that was taken', { limit: 1, recharge: 0 }, 1, false],
  ['a pack that costs something else than a payment', { limit: 1, recharge: 0, zkbuy: 6 }, 0, false],
  ['a pack that costs', { limit: 1, recharge: 5 }, 0, false],
  ['a pack for others', { limit: 1, recharge: 0, showcondition: FAILS }, 0, false],
])('daily packs: %s', (_, pack, rewardCount, lit) => {
  hintWorld({ activitys: { 21000: {} }, m_spbox: { 21000: { 4: { id: 4, ...pack } } } });
  gd.activity.dayGiftBean = { 21000: { 4: { rewardCount } } };
  gd.angler.checkRechargeHint();
  expect(gd.angler.rechargeHint).toBe(lit);
});

it('pays the wage of the sponsor level, then looks at the next level', () => {
  hintWorld({ killVip2: { 1: {}, 2: {}, 3: { cost: '7#1', condition: HOLDS }, 4: { cost: '8#1', condition: FAILS } } }, { 7: 1 });
  const lit = (level: number, hasReward: boolean): boolean => {
    gd.activity.zanZhuData = { level, hasReward };
    return gd.angler.checkVipWageHint();
  };
  expect(gd.angler.checkVipWageHint()).toBe(false);
  expect([lit(2, false), lit(2, true), lit(3, true), lit(1, true)]).toEqual([true, true, false, false]);
});

it('calls for a tier of the sponsors as soon as enough was paid', () => {
  hintWorld({ sponsorVip: { 1: { id: 1, type: 1, money: 50 } } });
  const none = { infos: [], rechargeGold: 0, dayTotalRecharge: 0, realLifeTotalRecharge: 0, dayRealTotalRecharge: 0, turn: 0 };
  gd.recharge.updateSponorVip([]);
  const before = gd.angler.sponsorVipHint;
  gd.recharge.setDayPayInfo({ ...none, lifeTotalRecharge: 54 });
  expect([before, gd.angler.sponsorVipHint]).toEqual([false, true]);
});

it('shows the sponsor wings until they were seen, unless nothing is left to buy', () => {
  hintWorld({ sponsorVip: { 1: { id: 1, type: 2, money: 50 } } });
  const lit = (): boolean => {
    gd.angler.checkSponsorVipHint2();
    return gd.angler.sponsorVipHint2;
  };
  expect(lit()).toBe(true);
  gd.angler.sponsorVipWingFirst = false;
  expect(lit()).toBe(false);
  gd.recharge.allChargeState = 50;
  expect(lit()).toBe(true);
  gd.angler.sponsorVipWingFirst = true;
  answer(gd.recharge, { checkSponorEnd: () => true });
  expect(lit()).toBe(false);
});

it.each([
  ['an item that needs an exchange', 1, 0, 0, true],
  ['the same with none left', 1, 3, 0, false],
  ['an item that needs none', 2, 3, 0, true],
  ['one whose cell is empty', 3, 3, 0, true],
  ['nothing, but the right to exchange', 0, 0, 1, true],
])('treasure vault: %s', (_, held, used, right, lit) => {
  const exchange = {
    1: { goods: '1#1', recycle: 5 },
    2: { goods: '2#1', recycle: 0 },
    3: { goods: '3#1' },
  };
  hintWorld({ exchange }, held ? { [held]: 1 } : {});
  Object.assign(gd.activity, { limitCount: 3, dbcount: used });
  gd.player.attribute = { 1048: right };
  gd.angler.checkdabaobkRed();
  expect(gd.angler.dabaobkred).toBe(lit);
});

it('keeps the mark of a treasure box that ran out and was seen', () => {
  hintWorld();
  gd.serv.servertime = 100_000;
  const state = (timeOut: number, isReward = 0): unknown[] => {
    gd.activity.baibaoxiangInfo = { 5: { activityId: 6, timeOut, isReward } };
    gd.angler.baiBaoXiangHint(5);
    return [gd.angler.baiBaoxiang[5], gd.angler.baiBaoxiangHint[5], gd.angler.newActivityPopRedObj[6]];
  };
  expect([state(101), state(-1, 1), state(100)]).toEqual([
    [true, 0, true],
    [false, 0, false],
    [false, 1, false],
  ]);
  gd.angler.baiBaoxiangHint[5] = 2;
  expect([state(100)[1], state(101)[1]]).toEqual([2, 0]);
});

it('lets rewards for a recharge be chosen from their amount on', () => {
  hintWorld({ activityRechange: { 5: { 100: [{ money: 100 }], 300: [{ money: 300 }] } } });
  gd.activity.rechangeOptData = { 5: { rechargeMoney: 150 } };
  gd.angler.checkRechangeOpHint(5);
  expect([gd.angler.rechangeOpHint, gd.angler.rechangeOpHint_m]).toEqual([{ 5: true }, { 5: { 100: true, 300: false } }]);
  gd.activity.rechangeOptReward = { 5: { 100: 1 } };
  gd.angler.checkRechangeOpHint(5);
  expect(gd.angler.rechangeOpHint).toEqual({ 5: false });
});

it('offers a paid level gift only behind the one before it', () => {
  hintWorld({}, { 7: 1 });
  openActivities();
  see(5);
  const lit = (...usedUp: number[]): boolean | undefined => {
    answer(gd.activity, {
      getPackConditionCfg: () => [undefined, [{ id: 1 }, { id: 2, cost: '7#1', activityId: 5, fId: 3 }]],
      getPackConditionState: (_: number, id: number) => usedUp.includes(id),
    });
    gd.angler.checkLevelGiftHint(5);
    return gd.angler.levelGiftHints[5];
  };
  expect([lit(), lit(1), lit(1, 3), lit(1, 2, 3)]).toEqual([true, false, true, false]);
});

it('goes on with a chain of packs behind the last one that is sold out', () => {
  const pack = { 1: { id: 1, cost: '8#1' }, 2: { id: 2, fId: 1, cost: '7#1' }, 3: { id: 3, fId: 2, recharge: 6 } };
  hintWorld({ pack: { 5: pack } }, { 7: 1 });
  openActivities();
  const lit = (...soldOut: number[]): boolean | undefined => {
    answer(gd.activity, { getPackState: (_: number, id: number) => soldOut.includes(id) });
    gd.angler.checkPackGiftHint(5);
    return gd.angler.packGiftHints[5];
  };
  expect(lit()).toBe(true);
  see(5);
  expect([lit(), lit(1), lit(1, 2), lit(1, 2, 3)]).toEqual([false, true, false, false]);
});

it('looks at gifts again whose activity was closed for a player without a level', () => {
  hintWorld({ pack: { 5: { 1: { id: 1, cost: '7#1' } } } }, { 7: 1 });
  answer(gd.activity, { checkIsOpenActivity: () => false });
  gd.angler.checkLevelGiftHint(5);
  gd.angler.checkPackGiftHint(5);
  const lit = () => [gd.angler.levelGiftHints[5], gd.angler.packGiftHints[5]];
  const before = lit();
  openActivities();
  gd.angler.checkGiftHints();
  expect([before, lit()]).toEqual([
    [false, false],
    [true, true],
  ]);
});

describe('pages of activities', () => {
  it('looks at the stage of a prize wheel that is under way', () => {
    const goals = Array.from({ length: 12 }, (_, at) => ({ goal: at, type: at < 6 ? (at < 3 ? 1 : 2) : 2 }));
    hintWorld({ activitys: { 5: { param: '7' } }, activitygoals: { 5: goals } });
    const lit = (claimed: number, ...claimable: number[]): boolean => {
      const rewardState = (goal: number): number => (goal < claimed ? 2 : Number(claimable.includes(goal)));
      answer(gd.activity, { getActivityBean: (_: number, goal: number) => ({ rewardState: rewardState(goal) }) });
      return gd.angler.newPrizeWheelRed(5);
    };
    expect([lit(0, 7), lit(0, 2), lit(6, 7)]).toEqual([true, false, false]);
    gd.bag.itemCount = { 7: 1 };
    expect(lit(0)).toBe(true);
  });

  it('asks for the ticket of any of the three draws of a hunt', () => {
    hintWorld({ activitys: { 5: { param2: '7|8', param3: '5#6#7|9#9#2&x' } } }, { 7: 4, 8: 2 });
    expect(gd.angler.checkXunBaoCostHint1(5)).toBe(true);
    gd.bag.itemCount = { 7: 4, 8: 1 };
    expect(gd.angler.checkXunBaoCostHint1(5)).toBe(false);
  });

  it('pays the next egg and the next capsule, while there is one', () => {
    hintWorld({ fuliwheel: { 5: { 1: { cost: '8#1' }, 2: { cost: '7#1' } } } }, { 7: 1 });
    const row = { id: 5 } as never;
    const eggs = (broken: number): boolean => {
      gd.activity.goldEggInfor = { 5: Object.fromEntries(Array.from({ length: broken }, (_, at) => [at, null])) };
      return gd.angler.checkEggRed(row);
    };
    expect([eggs(0), eggs(1), eggs(2)]).toEqual([false, true, false]);
    gd.activity.niuDanData = { rewards: [1], itemCount: [0, 1].map(count => ({ itemId: 7, count })), selectItem: 0 };
    expect(gd.angler.checkNiuDanHint(row)).toBe(true);
    gd.activity.niuDanData!.itemCount[1]!.count = 0;
    expect(gd.angler.checkNiuDanHint(row)).toBe(false);
  });

  it('rewards the free levels of the ceremony that were reached and not taken', () => {
    hintWorld({ activitymilin: { 5: { 11: { rechargeid: 1 }, 12: {}, 13: {} } } });
    openActivities();
    const lit = (level: number, ...hasReward: number[]): boolean => {
      gd.activity.shengDianData = { level, hasReward };
      return gd.angler.checkActivityShengDianHint(5);
    };
    expect([lit(1), lit(2), lit(2, 12), lit(3, 12)]).toEqual([false, true, false, true]);
  });

  it('lets the holder name the zone', () => {
    hintWorld();
    const row = { id: 5, param: '1#50' } as never;
    expect(gd.angler.checkGuanMingHint(row)).toBe(true);
    see(5);
    gd.activity.zaraGuanmingMoneyInfo = { dailyRecharge: 0, totalRecharge: 50 };
    expect(gd.angler.checkGuanMingHint(row)).toBe(true);
    gd.activity.zaraGuanmRewards = { 50: true };
    expect(gd.angler.checkGuanMingHint(row)).toBe(false);
    gd.activity.zaraGuanmingInfo = { statue: 0, rid: gd.player.uid as never };
    expect(gd.angler.checkGuanMingHint(row)).toBe(true);
  });
});
