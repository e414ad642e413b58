import { expect, it } from 'vitest';
import { cm, gd } from '../../core/live';
import { Long } from '../../net/Long';
import { answer, FAILS, HOLDS, hintWorld } from '../../ui/hints/hintWorld';

/** An item row by its columns. */
const item = (columns: Record<number, unknown>) => columns;
const wear = (...slots: number[]): void => {
  for (const slot of slots) gd.player.equipInfo[slot] = { index: slot, itemId: slot, lid: Long.createLongFromNumber(slot) } as never;
};
const stack = (itemId: number, more: object = {}) => ({ lid: Long.createLongFromNumber(itemId), itemId, count: 1, gridIndex: 0, ...more });

it('tells nirvana steps apart by their slots', () => {
  hintWorld({ niepanopen: { 160: {}, 9: {}, 3000: {}, 24: {} } });
  wear(160, 9, 3000, 24, 500);
  answer(gd.player, { checkArmNiepanUp: ({ index }: { index: number }) => index !== 9 });
  gd.angler.checkForgeNirvanaAngler();
  const { forgeshengxiao, jichuEnough, forgeNirvana, fabaoEnough, wuhunEquip, allforgestage } = gd.angler;
  expect([forgeshengxiao, jichuEnough, forgeNirvana, fabaoEnough, wuhunEquip, allforgestage]).toEqual([1, 0, 1, 1, 0, 1]);
});

it('lights the kind of each strengthening step that is open; war-soul armour has a condition for each slot', () => {
  const step = (type: number, condition = '') => ({ 1: { type, cost: '7#1', condition } });
  const armour = step(12, `${HOLDS}#${FAILS}`);
  const told = hintWorld(
    { strengthen: { 1: step(3), 2: step(4), 3: { 1: { type: 5, cost: '8#1' } }, 4: step(6, `${FAILS}`), 3081: armour, 3082: armour } },
    { 7: 1 },
  );
  wear(1, 2, 3, 4);
  gd.angler.checkQhAngler();
  expect(told).toEqual([]);
  gd.forge.mineStrength = { fightValue: 0, list: {} };
  gd.angler.checkQhAngler();
  expect([gd.angler.qhHint3, gd.angler.qhHint5, gd.angler.qhHint6, gd.angler.qhHint12, told]).toEqual([1, 0, 0, 0, ['hints']]);
  wear(3082);
  gd.angler.checkQhAngler();
  expect(gd.angler.qhHint12).toBe(0);
  wear(3081);
  gd.angler.checkQhAngler();
  expect(gd.angler.qhHint12).toBe(1);
});

it('offers a star-arm to the worn piece of its slot first, and tells only of that', () => {
  const tables = {
    global: { 20701: { value: '3' }, 80101: { value: '1#2' } },
    item: {
      11: item({ 8: 999, 23: 1 }),
      12: item({ 8: 999, 23: 2 }),
      21: item({ 4: 3, 23: 1 }),
      22: item({ 4: 9, 23: 2 }),
      23: item({ 4: 2, 23: 1 }),
    },
    star: { 1: { itemid: 11, cost: '7#1' }, 2: { itemid: 12, cost: '8#1' } },
  };
  const told = hintWorld(tables, { 7: 1 });
  gd.bag.equipList = [stack(11), stack(12), stack(21)];
  const put = (slot: number, itemId: number): void => void Object.assign(gd.player.equipInfo, { [slot]: { index: slot, itemId } });
  put(1, 23);
  put(2, 22);
  gd.angler.checkStarArmBuild();
  expect([gd.angler.starArmBuild, gd.angler.bagstarArmBuild, told]).toEqual([false, true, []]);
  put(1, 21);
  gd.angler.checkStarArmBuild();
  expect([gd.angler.starArmBuild, gd.angler.bagstarArmBuild, told]).toEqual([true, false, ['hints']]);
});

it('lets a fire form without a recipe end the search, and counts the worn form as a material', () => {
  const yihuo = { 1: { id: 1, product: 41, compound: 61 }, 2: { id: 2, product: 42, compound: 62 } };
  const recipes = [{ id: 62, itemid1: '41#2&7#1' }];
  const tables = { yihuo, compound: { 504: { 2: recipes } }, item: { 41: item({ 1: 2, 23: 404 }) } };
  const told = hintWorld(tables, { 41: 1, 7: 1 });
  gd.bag.equipList = [stack(41)];
  gd.angler.checkYihuoHint();
  expect([gd.angler.yihuoHint, told]).toEqual([false, []]);
  gd.player.equipInfo[404] = { index: 404, itemId: 41 } as never;
  gd.angler.checkYihuoHint();
  expect([gd.angler.yihuoHint, told]).toEqual([true, ['hints']]);
});

it('wants a free place in a worn sword and a rune in the bag', () => {
  hintWorld({ item: { 3331: item({ 22: '3' }), 50: item({ 8: 36 }) } });
  wear(3331);
  gd.player.equipInfo[3331]!.fuwenList = [
    { itemId: 5, place: 1 },
    { itemId: 5, place: 2 },
  ];
  const lit = (): boolean => {
    gd.angler.checkFuWenHint();
    return gd.angler.fuwenHint;
  };
  expect(lit()).toBe(false);
  gd.bag.bagDic = { 50: stack(50) };
  expect(lit()).toBe(true);
  gd.player.equipInfo[3331]!.fuwenList!.push({ itemId: 5, place: 3 });
  expect(lit()).toBe(false);
});

it('compares a sword of the bag with the worn one, and leaves empty slots alone', () => {
  hintWorld({ item: { 50: item({ 23: 3331, 39: 90 }), 3331: item({ 39: 80 }) } });
  gd.bag.bagDic = { 50: stack(50) };
  gd.angler.checkGuJianHint();
  expect(gd.angler.gujianHint).toBe(false);
  wear(3331);
  gd.angler.checkGuJianHint();
  expect(gd.angler.gujianHint).toBe(true);
});

it.each([
  [1, 29, undefined, true],
  [2, 29, undefined, false],
  [2, 29, 1, true],
  [3, 29, 2, false],
  [3, 30, 2, true],
])('divine casting: stage %i on day %i after stage %s: %s', (type, openDay, done, lit) => {
  const row = { 900: { cost: '7#1' } };
  hintWorld({ item: { 5: item({ 14: 900 }) }, equipshenzhu: { 1: row, 2: row, 3: row } }, { 7: 1 });
  wear(5);
  gd.serv.openDay = openDay;
  if (done) gd.player.shenZhuInfoLid = { [String(Long.createLongFromNumber(5))]: { type: done } };
  expect(gd.angler.checkShenZhuEquipHintByType(type)).toBe(lit);
});

it.each<[cost: string, level: number, lit: boolean, last?: object]>([
  ['7#1|10;8#1|20', 9, true],
  ['7#1|10;8#1|20', 10, false],
  ['8#1|10;7#1|20', 19, true],
  ['7#1|10;7#1|20', 20, false],
  ['7#1', 99, true],
  ['7#1', 100, false],
  ['7#1', 100, true, {}],
])('refining: the cost %s at level %i', (cost, level, lit, last = { levelMax: 100 }) => {
  hintWorld({ jinglian: { 1: { id: 10, subtype: 4, cost, ...last }, 2: { id: 11, subtype: 5, cost: '7#1' } } }, { 7: 1 });
  gd.forge.jinglianData = { 4: level };
  gd.angler.checkjinglianEquipHint();
  expect(gd.angler.jinalianHint).toBe(lit);
});

it('counts how often an awakening pill was used', () => {
  hintWorld({ itemdanyao: { 113: { num: 2 }, 114: { num: 2 } } }, { 113: 1 });
  const lit = (used: number): boolean => {
    gd.bag.attrItemList = { 113: used };
    gd.angler.checkAwakeUpHint();
    return gd.angler.awakeUpHint;
  };
  expect([lit(1), lit(2)]).toEqual([true, false]);
});

it('strengthens a holy soul where its position is open and its own condition holds', () => {
  hintWorld({ shenghun: { 1: { conditions: HOLDS }, 2: { conditions: FAILS } } }, { 7: 1 });
  const lit = (slot: number, condition: string): boolean => {
    gd.player.equipInfo = { [slot]: { index: slot, itemId: 1 } as never };
    answer(cm, { getShengHunStrength: (_: number, level: number) => (level === 4 ? { cost: '7#1', condition } : null) });
    gd.player.shengHunUpList = { [slot]: 3 };
    gd.angler.checkShengHunQiangHuaHint();
    return gd.angler.shengHunQiangHuaHint;
  };
  expect([lit(6001, `${FAILS}#${HOLDS}`), lit(6001, `${HOLDS}#${FAILS}`), lit(6010, `${HOLDS}`)]).toEqual([true, false, false]);
});

it('waits for the bag of holy souls before it tells', () => {
  const told = hintWorld({ item: { 50: item({ 23: 6003, 4: 2 }) } });
  gd.angler.checkShengHunHint();
  expect(told).toEqual([]);
  gd.bag.SpecBagDic = { 2001: { 50: stack(50) } };
  gd.angler.checkShengHunHint();
  expect([gd.angler.shengHunHint, told]).toEqual([true, ['hints']]);
});

it('lets worn thunder-god parts devour up to their limit', () => {
  const tables = { global: { 431009: { value: '7#1|9' } }, leishen: { 11: { 3: { 2: { type: 6, tunshiLimit: 5 } } } } };
  hintWorld(tables, { 7: 1 });
  gd.thor.thorEquip = { 11: [{ leiShenIndexInfo: [{ index: 3, level: 2 }], fightPower: 0 }] };
  const lit = (devoured: number): boolean => {
    gd.player.tunshiLv = { 6: devoured };
    gd.angler.checkTunShiHint();
    return gd.angler.tunshiHint;
  };
  expect([lit(4), lit(5)]).toEqual([true, false]);
});

it('lists the soul vessels that can be activated', () => {
  const hunqi = {
    1: { 1: { id: 1, cost: '7#3', condition: `${HOLDS}&${HOLDS}` }, 2: { id: 2, cost: '7#1' } },
    2: { 3: { id: 3, cost: '7#1', condition: FAILS }, 4: { id: 4, cost: '8#1' } },
  };
  const after = (held: number): readonly number[] => {
    hintWorld({ hunqi }, { 7: held });
    gd.hunqi.info = [2];
    gd.angler.checkHunQiHint();
    return gd.angler.hunqiIsHint;
  };
  expect([after(2), after(3)]).toEqual([[], [1]]);
});

it('pays the boost of a selection from the row of its present level', () => {
  const [paid, unpaid] = [{ cost: '7#1' }, { cost: '8#1' }];
  hintWorld({ shenxuanzengfu: { 2: { 1: paid, 2: paid, 3: unpaid, 4: paid } } }, { 7: 1 });
  const at = (level: number): boolean => {
    answer(gd.shenxuan, { getShenxuanZfInfo: () => ({ level }) });
    return gd.angler.checkOneshenxuan(2);
  };
  expect([at(0), at(1), at(3), at(4)]).toEqual([true, true, false, false]);
});
