import { afterEach, beforeEach, expect, test } from 'vitest';
import type { Cm } from '../../config/cm';
import { cm, gd, goLive } from '../../core/live';
import type { Gd } from '../../data/gd';
import { CommonUtils } from '../CommonUtils';
import { Html } from '../Html';
import { Logic } from '../Logic';

const before = { cm, gd };

/** An item row by what these rules read. */
const piece = (id: number, slot: number, power: number, more: object = {}) => ({ 0: id, 1: 2, 23: slot, 39: power, ...more });
const worn: Record<number, number> = {};
let item: Record<number, object>;
let fame: { titleDic: Record<number, object> };
const player = {
  uid: 'me',
  career: 1,
  sex: 1,
  level: 50,
  reinId: 0,
  xisuisubnum: 0,
  zhSSD: { 220: { 5: 2220 }, 222: { 5: 2222, 6: 3222 } },
  zhSSD1: {},
  getEquipByPos: (slot: number) => worn[slot] && { itemId: worn[slot], config: item[worn[slot]] },
};

beforeEach(() => {
  for (const slot in worn) delete worn[slot];
  fame = { titleDic: {} };
  item = {
    400: piece(400, 2, 400),
    497: piece(497, 2, 497, { 41: '3' }),
    500: piece(500, 2, 500),
    600: piece(600, 2, 600),
    550: piece(550, 222, 550),
    700: piece(700, 222, 700),
    1: piece(1, 1, 10, { 64: '10' }),
    4: piece(4, 4, 10, { 64: '11' }),
    5: piece(5, 5, 10, { 64: '10' }),
    6: piece(6, 6, 10, { 64: '10' }),
    7: piece(7, 6, 10, { 64: '0' }),
  };
  const suit = { subType: '1#4#5#6', name: '剑#盔#甲#靴', suit_name: '战神' };
  const equipsuit2 = {
    10: { ...suit, num: 4, superClass: 11, subClass: 11, desc1: '4件', desc2: '加攻' },
    11: { ...suit, num: 3, superClass: '10#0' },
  };
  goLive({
    cm: { item, equipsuit2, buff: { 3: { nbvalue: 7 } }, attribute_score: {}, textstyle2: {}, ring: {} } as unknown as Cm,
    gd: { player, fame, wing: {}, antique: { equipInfo: { 1: 1 } } } as unknown as Gd,
  });
});
afterEach(() => goLive(before));

const TITLE = { 5: {} };

test.each([
  ['the weaker ring gives way', { 2: 500, 9: 400 }, 500, 9, {}],
  ['equal rings: the first place', { 2: 500, 9: 500 }, 600, 2, {}],
  ['a ring whose buff makes it the stronger one stays', { 2: 500, 9: 497 }, 600, 2, {}],
  ['a free place of a series', {}, 550, 222, {}],
  ['a weaker piece of a series', { 222: 550 }, 700, 222, {}],
  ['a stronger piece and no title', { 222: 700 }, 550, 0, {}],
  ['a stronger piece and a free place by title', { 222: 700 }, 550, 2222, TITLE],
  ['stronger pieces everywhere', { 222: 700, 2222: 700 }, 550, 0, TITLE],
])('judge8: %s', (_what, pieces, newPiece, slot, titles) => {
  Object.assign(worn, pieces);
  fame.titleDic = titles;
  expect(CommonUtils.judge8(newPiece)).toBe(slot);
});

test.each([
  ['a ring beside a free place', { 2: 500 }, 2, 9, 0],
  ['equal rings', { 2: 500, 9: 500 }, 2, 2, 500],
  ['a series without a title', { 222: 700 }, 222, 222, 700],
])('checkSubType and checkNbvalue: %s', (_what, pieces, slot, target, toBeat) => {
  Object.assign(worn, pieces);
  expect(Logic.checkSubType(slot, { config: item[550] })).toBe(target);
  expect(Logic.checkNbvalue(slot)).toBe(toBeat);
});

test('power counts buffs and extra attributes, rolled ones not for two pieces', () => {
  item[800] = piece(800, 1, 10, { 2: '剑', 41: '3#3' });
  item[801] = piece(801, 1, 10, { 2: '龙城神器' });
  expect(Logic.getAllPower(item[800], { power: 100 }, { power: 1000 })).toBe(1124);
  expect(Logic.getAllPower(item[801], null, { power: 1000 })).toBe(10);
  expect(Logic.getAllPower(null)).toBe(0);
});

test.each<[what: string, slot: number, more: object, rolled: number, worn: Record<number, number>, gain: unknown]>([
  ['stronger', 1, {}, 0, { 1: 500 }, [100, 'me']],
  ['weaker', 1, {}, 0, { 1: 700 }, null],
  ['stronger by what it has rolled', 1, {}, 200, { 1: 700 }, [100, 'me']],
  ['for another career', 1, { 52: 2 }, 0, {}, null],
  ['that another career upgrades with', 1, { 59: 2 }, 0, {}, null],
  ['for the other sex', 1, { 56: 2 }, 0, {}, null],
  ['for a hero', 1, { 63: 2 }, 0, {}, null],
  ['stronger than the weaker one of two rings', 2, {}, 0, { 2: 700, 9: 500 }, [100, 'me']],
  ['weaker than both bracelets', 3, {}, 0, { 3: 700, 10: 700 }, null],
  ['for a series with a free place by title', 222, {}, 0, { 222: 700 }, [600, 'me']],
])('a piece %s', (_what, slot, more, rolled, pieces, gain) => {
  fame.titleDic = TITLE;
  for (const [place, id] of Object.entries(pieces)) worn[Number(place)] = id;
  item[900] = piece(900, slot, 600, more);
  expect(CommonUtils.gainOf({ itemId: 900, jiPinBean: { power: rolled } })).toEqual(gain);
});

test('a suit is complete with its last piece, whatever of its kin the others are', () => {
  Object.assign(worn, { 1: 1, 4: 4, 5: 5, 6: 7 });
  expect(CommonUtils.judgeSuit({ itemId: 6 })).toBe(true);
  worn[5] = 0;
  expect(CommonUtils.judgeSuit({ itemId: 6 })).toBe(false);
  worn[5] = 5;
  worn[6] = 6;
  expect(CommonUtils.judgeSuit({ itemId: 6 })).toBe(false);
});

test('the text of a suit tells what is worn and leaves its kin out', () => {
  Object.assign(worn, { 1: 1, 4: 4 });
  const runs = Html.toEle(CommonUtils.getSuitShow([10, 11]));
  expect(runs.map(run => run.text).join('')).toBe('战神(2/4)\n剑    盔    \n甲    靴    \n4件\n加攻');
  expect(runs.find(run => run.text.startsWith('甲'))!.color).toBe(0xb2b2b2);
});

test('antiques and realm pieces are compared by their step', () => {
  item[31] = { 4: 3, 22: '1' };
  item[32] = { 4: 3, 22: '' };
  item[33] = { 4: 0, 23: 1 };
  expect([31, 32].map(CommonUtils.compareAntiqueRank)).toEqual([true, false]);
  expect(CommonUtils.compareShengHunRank(33)).toBe(true);
  worn[1] = 1;
  expect(CommonUtils.compareShengHunRank(33)).toBe(false);
});

test.each([
  ['its level', 80, 2, 80, 0, true],
  ['its rebirth', 80, 2, 1, 2, true],
  ['neither', 80, 2, 79, 1, false],
  ['no need', 0, 0, 1, 0, true],
  ['a level that was lowered away', 10, 2, 1, 0, false],
])('itemConditon: %s', (_what, level, rebirth, playerLevel, reinId, met) => {
  Object.assign(player, { level: playerLevel, reinId, xisuisubnum: level === 10 ? 10 : 0 });
  expect(Logic.itemConditon(piece(1, 1, 1, { 24: level, 25: rebirth }))).toBe(met);
});
