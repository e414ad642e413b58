import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { gd } from '../../core/live';
import { clock } from '../../engine/clock';
import { Long } from '../../net/Long';
import { BagModel } from '../../net/modules/BagModel';
import { heard, requests, testGame } from '../testGame';

const change = (values: Record<number, number>, type = 0) => ({
  type,
  power: Long.createLongFromNumber(77),
  attr: {
    attributeType: Object.keys(values).map(Number),
    attributeValue: Object.values(values).map(one => Long.createLongFromNumber(one)),
  },
});

let lines: { name: string; text: string }[][];
let game: ReturnType<typeof testGame>;

beforeEach(() => {
  clock.freeze(0);
  lines = [];
  const score = { show: 1, type: 1 };
  const rows = { 1: { ...score, description: '生命' }, 4: score, 5: score, 6: { type: 1 }, 51: { ...score, type: 2, description: '暴击' } };
  game = testGame({ attribute_score: rows }, { homeScreen: { checkShowAttribute: (set: never) => void lines.push(set) } as never });
  gd.player.career = 1;
});
afterEach(() => {
  clock.release();
  vi.restoreAllMocks();
});

it.each([
  ['both bounds in one line', { 4: 100, 5: 300 }, 0, ['攻　　击：+ 100-300']],
  ['one bound', { 5: 300 }, 0, ['攻　　击：+ 0-300']],
  ['a share in percent', { 51: 250 }, 0, ['暴击：+ 2.5%']],
  ['a loss and what is never shown', { 1: -5, 6: 9 }, 0, []],
  ['a holy domain', { 1: 40, 4: 7 }, 1, ['圣域生命：+ 40', '圣域攻击：+ 7']],
])('shows %s', (_, values, type, expected) => {
  gd.player.attributeChange(change(values, type));
  clock.advance(100);
  expect(lines.flat().map(({ name, text }) => name + text)).toEqual(expected);
  expect(gd.player.attribute).toEqual(type === 1 ? {} : values);
  expect(gd.player.power).toBe(77);
});

it('derives attack interval, shield and main attack', () => {
  const { player } = gd;
  player.setBasicAttribute(change({ 1: 1000, 5: 50, 11: 500, 514: 1000, 515: 7 }).attr);
  expect([player.attIntval, player.lastAttribute]).toEqual([667, { 0: 50, 1: 0, 2: 0 }]);
  player.attributeChange(change({ 11: 1000, 1: 2000 }));
  expect([player.attIntval, player.maxHuDun, game.windows]).toEqual([500, 207, []]);
  player.attributeChange(change({ 5: 60 }));
  expect([game.windows, player.lastAttribute[0]]).toEqual([[['show', 868]], 50]);
});

it('weighs how strong the character is', () => {
  const { player } = gd;
  player.attribute = { 4: 100, 5: 300, 6: 10, 7: 30, 15: 1000, 51: 5000, 52: 15000, 50: 20, 87: 10000, 169: 5, 11: 100, 158: 2, 41: 1000 };
  // hit = (200 * 1.1 * 1.25 + 20) * 1 + 5 = 300; damage = 300 * 1.1 + 300000
  expect(player.getTuiJianValue()).toBeCloseTo((0.8 * 300_330 + 26) / 0.9 + 260, 6);
  expect(player.getTuiJianMJValue()).toBeCloseTo((0.8 * 300_330 + 2) / 0.9 + 20, 6);
  const told = heard(player);
  player.checkTuiJian();
  player.checkTuiJian();
  expect(told).toEqual([['recommended']]);
});

it('follows the privileges that come as attributes', () => {
  const sent = requests(BagModel.ins(), 'send36');
  gd.serv.servertime = 50_000;
  gd.player.attributeChange(change({ 1001: 1, 1002: 1 }));
  expect([sent, gd.player.petOverTime]).toEqual([[['send36', -1, 0, true]], 4_070_880_000]);
  gd.player.attributeChange(change({ 1002: 0 }));
  expect(gd.player.petOverTime).toBe(50);
});
