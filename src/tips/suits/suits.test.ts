import { afterEach, beforeEach, expect, test } from 'vitest';
import { Item, type ItemRow } from '../../config/item';
import { cm, gd, goLive } from '../../core/live';
import { testGame } from '../../data/testGame';
import '../../game/features';
import { Piece } from '../equip/Piece';
import { suitOfPiece } from '.';
import { thunderSuit } from './itemSuits';
import { fusionSuit, infusionSuit, treasureTiers } from './seriesSuits';
import type { Suit } from './suit';

const before = { cm, gd };
/** Items that are named by their slot and step. */
const item: Record<number, ItemRow> = {};
const itemOf = (slot: number, step: number): number => {
  const id = slot * 100 + step;
  item[id] = { [Item.id]: id, [Item.slot]: slot, [Item.step]: step, [Item.name]: `${slot}` };
  return id;
};
const soul = (step: number, more: object = {}) => ({ name: `魂${step}`, param: 8, ...more });

beforeEach(() => {
  testGame({
    item,
    global: { 15202: { value: '1#2' } },
    shenqiupsuit: { 1: { id: 1, level: 10 }, 2: { id: 2, level: 20 } },
    zhanhunSuit: { 1: { 1: soul(1, { txt: '甲#乙' }) }, 3: { 3: soul(3), 203: soul(3, { param: 2 }) } },
    zhanlingSuit1: {
      1: { 1: soul(1, { param: 4, txt: '甲#乙#丙#丁', txt1: '先集齐' }) },
      2: { 2: soul(2, { param: 4, txt1: '再上一层' }) },
      3: { 3: soul(3, { param: 4, txt1: '登顶' }) },
    },
    shengxiaoSuit: { 2: { equipid: `${itemOf(666, 2)}#${itemOf(667, 2)}`, name: '生肖', param: 2, attribute: '' } },
    shishensuit: { 3: { equipid: `${itemOf(408, 2)}#${itemOf(409, 2)}`, name: '十神', param: 2, attribute: '' } },
    equipguanzhusuit: { 2: { 5: { txt: '二' } }, 4: { 1: { txt: '四' } } },
    zhenyanupsuit: { 3: { pos: '159#160' } },
    leishensuit: { 1: { 2: { 1: {}, 3: {}, 5: { buffdesc: '加成' } } } },
  });
  // The game reads them once for the whole run.
  Object.defineProperties(gd.player, {
    zhSSD: { value: { 220: { 0: 220, 1: 2200 }, 221: { 0: 221, 1: 2201 }, 227: { 0: 227, 1: 2207 } } },
    zhSSD1: { value: { 3101: { 0: 3101 }, 3102: { 0: 3102 }, 3103: { 0: 3103 }, 3104: { 0: 3104 } } },
  });
  Object.assign(gd.bag, { getMohunId: () => 0, getStarArmId: () => 0 });
});
afterEach(() => goLive(before));

const wear = (slot: number, step: number, at = slot) => {
  const itemId = itemOf(slot, step);
  gd.player.equipInfo[at] = { itemId, index: at, config: item[itemId] } as never;
  return itemId;
};
const suitFor = (itemId: number, from: number, index = 0): Suit | null =>
  suitOfPiece(new Piece({ itemId, index }, item[itemId]!, from), false);
const met = (suit: Suit | null) => suit?.tiers.map(tier => tier.met);

test.each([
  ['below the first tier', 5, [false]],
  ['between two', 15, [true, false]],
  ['at the last one', 20, [true]],
])('treasures %s', (_, total, tiers) => {
  expect(met(treasureTiers(total))).toEqual(tiers);
});

test('war souls count within their set, and their weakest step decides', () => {
  expect(suitFor(itemOf(220, 9), 3)).toMatchObject({ name: '魂1', count: 0, total: 8 });
  const shown = wear(220, 5, 220);
  wear(221, 3, 221);
  expect(suitFor(shown, 2, 220)).toMatchObject({ name: '魂3', count: 2, tiers: [{ met: true }, { met: false }] });
  // The other set of the same family has nothing.
  gd.player.equipInfo = {};
  expect(suitFor(shown, 2, 2200)).toMatchObject({ name: '魂1', count: 0 });
});

test('war spirits rise together', () => {
  const shown = wear(3101, 2);
  for (const slot of [3102, 3103]) wear(slot, 3);
  const told = () => suitFor(shown, 2, 3101)!.tiers.map(({ met, text }) => [met, text]);
  expect([suitFor(shown, 2, 3101)!.name, told()]).toEqual(['魂1', [[false, '先集齐']]]);
  wear(3104, 4);
  // What the present step gives, and what the next one would.
  const complete = [
    [true, '再上一层'],
    [false, '登顶'],
  ];
  expect([suitFor(shown, 2, 3101)!.name, told()]).toEqual(['魂2', complete]);
  wear(3101, 3);
  expect([suitFor(shown, 2, 3101)!.name, told()]).toEqual(['魂3', [[true, '登顶']]]);
});

test('zodiac pieces light up only where they are worn', () => {
  const shown = wear(666, 2);
  wear(667, 4);
  const names = (from: number) => suitFor(shown, from, 666)!.pieces!.map(([, have]) => have);
  expect([names(2), met(suitFor(shown, 2, 666)), names(1), met(suitFor(shown, 1, 666))]).toEqual([
    [true, true],
    [true],
    [false, false],
    [false],
  ]);
});

test("another player's pieces light up by what he wears, but ten-god pieces only where the own character wears them", () => {
  const lit = (shown: number, from: number) => suitFor(shown, from, cm.item[shown]![Item.slot])!.pieces!.map(([, have]) => have);
  const [god, beast] = [wear(408, 2), wear(666, 2)];
  wear(409, 2);
  gd.player.otherPlayer = { shengxiaoList: [{ index: 667, itemId: itemOf(667, 2) }] } as never;
  expect([lit(god, 2), lit(god, 4), lit(beast, 4)]).toEqual([
    [true, true],
    [false, false],
    [false, true],
  ]);
});

test('infusions of at least the level of the piece count', () => {
  gd.forge.guanZhuData = { 1: { index: 1, level: 5 }, 2: { index: 2, level: 5 }, 3: { index: 3, level: 3 } };
  const piece = (more: object = {}) => new Piece({ index: 1, ...more }, { [Item.slot]: 1 }, 2);
  expect(infusionSuit(piece())).toMatchObject({
    count: 2,
    total: 4,
    tiers: [
      { met: true, text: '二' },
      { met: false, text: '四' },
    ],
  });
  expect(infusionSuit(piece({ bGuanZhuNextLevel: true }))?.count).toBe(0);
  // The zone may name slots that aren't infused.
  gd.forge.guanZhuData = { 1: { index: 1, level: 0 }, 2: { index: 2, level: 0 } };
  expect(infusionSuit(piece())).toBeNull();
  expect(infusionSuit(new Piece({ index: 12 }, { [Item.slot]: 12 }, 2))).toBeNull();
});

test('a suit that asks for no number of pieces is named once, by its special text', () => {
  const suit = { suit_name: '青冥', teshudesc: '剑气护体' };
  Object.assign(cm, { equipsuit2: { 7: suit, 8: { ...suit, num: 2 } } });
  const nameOf = (id: number) => suitOfPiece(new Piece({}, { [Item.suits]: id }, 1), true)?.name;
  expect([nameOf(7), nameOf(8)]).toEqual(['', '青冥']);
});

test('a fusion is complete when every eye has its level', () => {
  gd.bag.zhenYanInfo = { 159: 3, 160: 4 };
  expect(fusionSuit(159)).toMatchObject({ name: '3阶融合套装', count: 2, total: 2 });
  expect(fusionSuit(1)).toBeNull();
});

test('thunder-god parts reach the highest level that enough of them have', () => {
  Object.assign(gd.thor, { getThorEquipByPart: (_: number, __: number, part: number) => ({ index: part, level: part === 1 ? 3 : 7 }) });
  const [tier] = thunderSuit(1)!.tiers;
  expect([tier!.met, tier!.above]).toEqual([true, expect.stringContaining('装备达到Lv.3')]);
});
