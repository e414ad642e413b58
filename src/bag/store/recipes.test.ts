import { afterAll, beforeEach, expect, test } from 'vitest';
import type { Cm } from '../../config/cm';
import { cm, gd, goLive } from '../../core/live';
import type { Gd } from '../../data/gd';
import type { CompoundRow } from '../../data/player/prompts';
import { Long } from '../../net/Long';
import { BagData, type ItemEntry } from '../BagData';

const before = { cm, gd };
const INGOT = 20;
const STONE = 100;
const SWORD = { plain: 200, good: 201, best: 202 };
const FUSION = 202;

let bag: BagData;
let worn: Record<number, object>;

beforeEach(() => {
  bag = new BagData();
  worn = {};
  const sword = (id: number, step: number) => ({ 0: id, 1: 2, 2: `剑${step}`, 4: step, 23: 1 });
  goLive({
    cm: {
      item: {
        [INGOT]: { 1: 1, 2: '元宝' },
        [STONE]: { 1: 3, 2: '石' },
        [SWORD.plain]: sword(200, 1),
        [SWORD.good]: sword(201, 2),
        [SWORD.best]: sword(202, 3),
      },
      compound_group: {},
      conditions: {},
      global: {},
      star: {},
    } as unknown as Cm,
    gd: { bag, player: { attribute: {}, reinId: 0, getEquipByPos: (slot: number) => worn[slot] }, fame: { titleDic: {} } } as unknown as Gd,
  });
});
afterAll(() => goLive(before));

const hold = (itemId: number, count: number): void => {
  if (itemId === INGOT) bag.coins[itemId] = count;
  else {
    bag.itemCount[itemId] = count;
    const entry = { lid: Long.createLongFromNumber(itemId), itemId, count, gridIndex: 0 } as ItemEntry;
    if (itemId >= SWORD.plain) bag.equipList.push(entry);
  }
};
const recipe = (more: Partial<CompoundRow> = {}): CompoundRow => ({
  id: 1,
  product: `${SWORD.good}#1`,
  itemid1: `${SWORD.plain}#1&${STONE}#5`,
  ...more,
});

test.each<[what: string, more: Partial<CompoundRow>, wornStep: number, marked: boolean]>([
  ['all is there', {}, 0, true],
  ['as good a piece is worn', {}, SWORD.good, false],
  ['as good a piece is worn, but that is no matter', { tab: 1 }, SWORD.good, true],
  ['it is never marked', { prompt: 1 }, 0, false],
  ['it is used up', { limit: 2 }, 0, false],
  ['a material named twice is short', { itemid1: `${STONE}#5&${STONE}#6` }, 0, false],
])('a recipe is marked when it can be made: %s', (_what, more, itemId, marked) => {
  hold(SWORD.plain, 1);
  hold(STONE, 10);
  if (itemId) worn[1] = { itemId };
  bag.compoundCountList = { 1: 2 };
  expect(bag.checkCompoundInGroup(recipe(more))).toBe(marked);
});

test('of a group only the best that can be made is marked', () => {
  const [good, best] = [recipe({ group: 7 }), recipe({ id: 2, group: 7, product: `${SWORD.best}#1` })];
  Object.assign(cm, { compound_group: { 7: [good, best] } });
  hold(SWORD.plain, 1);
  hold(STONE, 10);
  expect([good, best].map(one => bag.checkCompoundInGroup(one))).toEqual([false, true]);
});

test('a privilege makes ingots of some recipes cheaper', () => {
  gd.player.attribute[4103] = 4200;
  hold(INGOT, 58);
  const dear = recipe({ itemid1: `${INGOT}#100` });
  expect([bag.timesMakeable({ ...dear, type: FUSION }), bag.timesMakeable(dear)]).toEqual([1, 0]);
});

test('a worn piece is a material where the recipe says so, unless it is enchanted', () => {
  worn[1] = { itemId: SWORD.plain };
  const one = recipe({ itemid1: `${SWORD.plain}#1`, type2: 1 });
  expect([bag.timesMakeable(one), bag.timesMakeable({ ...one, type2: 0 })]).toEqual([1, 0]);
  worn[1] = { itemId: SWORD.plain, extraType: [5], extraValue: [9] };
  expect(bag.timesMakeable(one)).toBe(0);
});
