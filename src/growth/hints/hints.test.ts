import { describe, expect, it } from 'vitest';
import { fromZone } from '../../control/fromZone';
import { gd, goLive } from '../../core/live';
import { Long } from '../../net/Long';
import type { CheckName } from '../../ui/AnglerData';
import { answer, closed, FAILS, HOLDS, hintWorld } from '../../ui/hints/hintWorld';

const flag = (name: string): unknown => (gd.angler as unknown as Record<string, unknown>)[name];
const check = (name: CheckName): unknown => (gd.angler[name] as () => unknown)();

describe('growth tracks: the cost stands on the present star', () => {
  const STAR = 5;
  const bound = { 7: { 14: 70 } };
  const inList = (list: object, type: number) => Object.assign(list, { [type]: { star: STAR } });
  const tracks: [CheckName, string, number, Partial<typeof gd.fashen> | ((type: number) => void), boolean, boolean][] = [
    // check, flag, track, present star, needs a next star, counts bound items
    ['checkGuardHint', 'guardhint', 2, { guardstar: STAR }, true, true],
    ['checkShengJianHint', 'shengJianHint', 13, { sjstar: STAR }, true, true],
    ['checkWangGuanHint', 'wangguanHint', 5, { wgstar: STAR }, true, true],
    ['checkZhanWenHint', 'zhanwenHint', 6, { zwstar: STAR }, true, true],
    ['checkZhanGuHint', 'zhanguHint', 4, { zgstar: STAR, rewardGetCnt: 1 }, true, true],
    ['checkChiBangHint', 'chiBangHint', 7, { cbstar: STAR }, true, false],
    ['checkJingMaiHint', 'jingMaiHint', 8, { jmstar: STAR }, true, false],
    ['checkXingChengHint', 'xingChengHint', 10, type => inList(gd.fashen.xingChengList, type), true, false],
    ['checkJianZhenHint', 'jianZhenHint', 12, { jzstar: STAR }, true, false],
    ['checkXiuLuoXueMaiHint', 'xiuLuoXueMaiHint', 14, { xlstar: STAR }, true, false],
    ['checkJianZhongHint', 'jianZhongHint', 15, { jianZhongstar: STAR }, false, false],
    ['checkShengShouXueMaiHint', 'shengShouXueMaiHint', 18, type => inList(gd.fashen.shengShouList, type), false, false],
    ['checkWuhunHint', 'wuhunHint', 20, { whstar: STAR }, true, false],
  ];

  it.each(tracks)('%s', (name, dot, type, star, needsNext, withBound) => {
    const lit = (rows: object, held: Record<number, number>): unknown => {
      hintWorld({ item: bound, fashenlv: { [type]: rows } }, held);
      gd.recharge.shenlongOpen = true;
      if (typeof star === 'function') star(type);
      else Object.assign(gd.fashen, star);
      check(name);
      return flag(dot);
    };
    const steps = { 5: { cost: '7#1' }, 6: { cost: '8#1' } };
    expect([lit(steps, { 7: 1 }), lit(steps, { 8: 1 }), lit(steps, { 70: 1 }), lit({ 5: steps[5] }, { 7: 1 })]).toEqual([
      true,
      false,
      withBound,
      !needsNext,
    ]);
  });

  it('also offers the daily reward of the war drum once its first stage is reached', () => {
    const global = { 135615: { value: '3#1|4#1' }, 135616: { value: `${HOLDS}` } };
    const lit = (group: number): unknown => {
      hintWorld({ global, fashenlv: { 4: { 3: { group: 3 }, 5: { group } } } });
      gd.fashen.zgstar = STAR;
      check('checkZhanGuHint');
      return flag('zhanguHint');
    };
    expect([lit(2), lit(3)]).toEqual([false, true]);
  });
});

it('leaves the dots of the ring as they are while its page is closed, but tells', () => {
  const told = hintWorld(closed(560, 9));
  gd.angler.wingLvlUp = 1;
  gd.angler.checkWingLvlUp();
  expect([gd.angler.wingLvlUp, told]).toEqual([1, ['hints']]);
});

it('lets one covered part light an artefact, but the last part decide whether it can rise', () => {
  hintWorld({ faqi: { 1: { 0: { item1: '7#1&8#1' } } } }, { 7: 1 });
  gd.faqi.faqiData = [{ type: 1, level: 0, failCount: 0 }];
  gd.player.settingDic[2030] = { state: true } as never;
  gd.angler.checkFaqiHint();
  gd.angler.checkFaqiUpHint();
  expect([gd.angler.faqiHint_qz, gd.angler.faqiUpHint_qz]).toEqual([true, false]);
  gd.bag.itemCount = { 8: 1 };
  gd.angler.checkFaqiUpHint();
  expect(gd.angler.faqiUpHint_qz).toBe(true);
  gd.player.settingDic = {};
  gd.angler.checkFaqiUpHint();
  expect(gd.angler.faqiUpHint_qz).toBe(false);
});

it.each([
  ['what the next step takes', { 3: { upgrade: 5 }, 4: { upgrade: 9 } }, 0, true],
  ['the step to the last level, which leads no further', { 3: { upgrade: 6 }, 4: { upgrade: 0 } }, 0, false],
  ['the last level', { 3: { upgrade: 0 } }, 0, false],
  ['free points', {}, 1, true],
])('talents look at %s', (_, talentLevel, geniusCount, lit) => {
  hintWorld({ talentLevel }, { 8001: 5 });
  gd.talent.talentInfo = { geniusLevel: 3, geniusCount, geniusExp: 0 };
  gd.angler.checkTreasureJMAnger();
  expect(gd.angler.talentHint).toBe(lit);
});

it('sorts appearances with a hint by their kind', () => {
  const row = { 1: { cost: '7#1' }, 41: { cost: '7#1' } };
  hintWorld(
    {
      title: { 21: { id: 21, type: 2, devour: 1 }, 31: { id: 31, type: 11 }, 128007: { id: 128007, type: 2, devour: 1 } },
      fashionlevel: { 21: row, 31: row, 128007: row },
    },
    { 7: 1 },
  );
  gd.fame.titleDic = Object.fromEntries([31, 21, 128007].map(titleId => [titleId, { titleId, level: 1, timeout: 0 }]));
  gd.fame.fashionInfo = [{ titleId: 128007, level: 40 }];
  Object.assign(gd.fame, { TunShiGrowUp: { count: 1 }, titleRewards: { 31: 2, 128007: 1 } });
  answer(gd.fame, { getSpecChiBangLvMaxShow: (id: number) => id === 128007 });
  gd.angler.checkCosPlay();
  const { cosPlayRedHit, cosPlayDevourRedHit, cosPlayRewardRedHit, isCosPlayUpHit, isblCosPlayUpHit, ishlsCosPlayUpHit } = gd.angler;
  expect([cosPlayRedHit, cosPlayDevourRedHit, cosPlayRewardRedHit]).toEqual([{ 2: [21], 11: [31] }, { 2: [21] }, { 11: [31] }]);
  expect([isCosPlayUpHit, isblCosPlayUpHit, ishlsCosPlayUpHit]).toEqual([true, true, false]);
});

it('sums the levels of the ice dragon for the conditions, and asks the suit whether one may rise', () => {
  const levels = (fashiontype: number) => ({ 1: { fashiontype, level: 1 }, 4: { fashiontype, level: 4, cost: '7#1' } });
  const fashionsuit = { 1: { fashiontype: 11, level: 2, xianlinglevel: 3 }, 2: { fashiontype: 11, level: 5, xianlinglevel: 4 } };
  hintWorld({ fashionlevel: { 21: levels(11), 22: levels(11), 31: levels(2) }, fashionsuit }, { 7: 1 });
  gd.fame.fashionInfo = [
    { titleId: 31, level: 50 },
    { titleId: 21, level: 3 },
  ];
  expect([gd.angler.checkXianLing(), gd.angler.xianlingLevel]).toEqual([false, 3]);
  gd.fame.fashionInfo.push({ titleId: 22, level: 2 });
  expect([gd.angler.checkXianLing(), gd.angler.xianlingLevel]).toEqual([true, 5]);
});

it('offers the first entry of the collection book that can be activated, or tells that there is none', () => {
  const entries = { 1: { id: 1, condition: FAILS }, 2: { id: 2 }, 3: { id: 3, upgrada: 5 }, 4: { id: 4 } };
  hintWorld({ tujian1id: { 1: entries } });
  const offered: unknown[] = [];
  const heard: unknown[] = [];
  gd.bag.addObserver({ update: id => void heard.push(id) });
  answer(gd.tujian, { checkTuJianState: () => true, checkSingleCfgRedState: () => true });
  answer(gd.bag, { checkMoWuJiActive: (row: unknown) => offered.push(row) });
  gd.angler.checkXiangYangPuHint();
  expect([gd.angler.xiangYaoPuRedHint, offered, heard]).toEqual([true, [entries[3]], []]);
  answer(gd.tujian, { checkSingleCfgRedState: () => false });
  gd.angler.checkXiangYangPuHint();
  expect([gd.angler.xiangYaoPuRedHint, offered.length, heard]).toEqual([false, 1, ['suits']]);
});

it('tells of each treasure whether it can be refined', () => {
  hintWorld({ fabao_jl: { 1: { 0: { cost: '7#1' } }, 2: { 0: { cost: '8#1' } }, 3: { 0: { cost: '7#1' } } } }, { 7: 1 });
  gd.angler.fabaoJlreds = { 2: true };
  gd.angler.updateFaBaoJlred();
  expect([gd.angler.fabaoJlred, gd.angler.fabaoJlreds]).toEqual([true, { 1: true, 2: false, 3: true }]);
});

it('pays a level of a magic treasure by its way, and keeps the dot of one without a cost', () => {
  const levels = (first: object, next: object = {}) => ({ 0: first, 1: next });
  const group = {
    1: levels({ cost: '7#1' }),
    2: levels({ cost: '7#1', cost2: '8#1', upWay: 2 }),
    3: levels({}),
    4: levels({ cost: '7#1' }, { condition: FAILS }),
  };
  hintWorld({ faBao_new: { 1: group } }, { 7: 1 });
  gd.angler.fabaoHintAll = { 3: true, 4: true };
  gd.angler.updateFaBaoHint();
  expect([gd.angler.fabaoHint, gd.angler.fabaoHintAll]).toEqual([true, { 1: true, 2: false, 3: true, 4: false }]);
  const told = hintWorld(closed(423));
  gd.angler.updateFaBaoHint();
  expect([gd.angler.fabaoHint, told]).toEqual([false, ['hints']]);
});

it.each([
  ['a piece that is held', { 7: 1 }, [], 0, true],
  ['one that is in its set already', { 7: 1 }, [7], 0, false],
  ['a full set that can be raised', {}, [1, 2, 3, 4, 5, 7], 1, true],
  ['a full set without a layer', {}, [1, 2, 3, 4, 5, 7], 0, false],
])('ancient treasures: %s', (_, held, itemIds, count, lit) => {
  hintWorld({ mibaoUpgrade: { 1: { equipid: '7', suitid: '1#3' } } }, held as Record<number, number>);
  gd.miBao.mibaoDate = [{ suitId: 3, itemIds, level: 1, count, maxLevel: 2 }];
  gd.angler.checkMiBaoAnger();
  expect(gd.angler.mibaoHint).toBe(lit);
});

it('shows a task of the flying sword once its goal is reached', () => {
  hintWorld({ feijian_task: { 1: { goals: 501 } }, goals: { 501: { id: 501, count: 3 } } });
  const lit = (curCount: number, state = 0): unknown => {
    gd.feijian.beans = [{ goalId: 501, curCount, state }];
    gd.angler.checkFjlpTaskHint();
    return gd.angler.fjlpTaskHint;
  };
  expect([lit(2), lit(3), lit(3, 1)]).toEqual([false, true, false]);
});

it('looks at the catalogue once the player is in the game, and once both the cards and the hero that they raised are known', () => {
  hintWorld({ tulu: { 3: {} }, tuluLv: { 3: { 0: { cost: '7#1' }, 1: { cost: '7#9' } } } });
  goLive({ ncm: { show() {} } as never });
  const cards = (count: number) => [{ lid: Long.createLongFromNumber(1), itemId: 7, count }] as never;
  const lit = (): boolean => {
    gd.angler.updateLogic();
    return gd.angler.tuluHint;
  };
  gd.serv.enterComp = false;
  fromZone(10076, { emptyGridCount: 0, maxGridCount: 9, qunXiongList: cards(5) });
  gd.serv.enterComp = true;
  const atLogin = lit();
  fromZone(10075, { qunXiongList: cards(4), removedIdList: [] });
  fromZone(234004, { tid: 3, level: 0 });
  expect([atLogin, lit()]).toEqual([true, false]);
});
