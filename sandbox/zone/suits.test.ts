import { expect, it } from 'vitest';
import { sampleContent } from '../content';
import type { Character, Stack } from './Character';
import { attributesOf } from './rules';
import { suitAttributes } from './suits';

const { content } = sampleContent();
const role = (fields: Partial<Character>) =>
  ({ level: 90, career: 1, worn: {}, bag: [], coins: {}, records: {}, ...fields }) as unknown as Character;
const piece = (name: string, star?: number): Stack => ({ lid: 1, itemId: content.id('item', name), count: 1, star });
const each = <Value>(count: number, first: number, value: (at: number) => Value): Record<number, Value> =>
  Object.fromEntries(Array.from({ length: count }, (_, at) => [first + at, value(at)]));
const RELICS = [...'杖戒镯冠袍履带链环珠'];

/** The cells of the sample's tables that a role gets for what it has. */
const rowOf = (table: string, ...keys: number[]) =>
  keys.reduce((rows, key) => rows[key] as Record<string, unknown>, content.tables[table] as Record<string, unknown>);
const given = (fields: Partial<Character>): string[] =>
  suitAttributes(content, role(fields)).flatMap(text => text.split('|').filter(Boolean).join('|') || []);

it.each<[what: string, whole: Partial<Character>, part: Partial<Character>, gives: unknown[]]>([
  [
    'two demon swords',
    { worn: { 3331: piece('魔装·弑月'), 3332: piece('魔装·吞日') } },
    { worn: { 3331: piece('魔装·弑月') } },
    [rowOf('equipsuit2', 811).att],
  ],
  [
    'two parts of a dragon soul',
    { worn: { 531: piece('龙魂·角'), 532: piece('龙魂·鳞') } },
    { worn: { 531: piece('龙魂·角'), 537: piece('龙魂·须') } },
    [rowOf('equipsuit2', 831).att],
  ],
  [
    'refined slots',
    { forged: { refine: each(10, 1, () => 2) } },
    { forged: { refine: each(9, 1, () => 9) } },
    [rowOf('refineSuit', 1).attribute],
  ],
  [
    'strengthened slots',
    { forged: { strengthen: { 1: 6, 4: 4 } } },
    { forged: { strengthen: { 1: 9 } } },
    [rowOf('strengthensuit', 1).attribute],
  ],
  [
    'pieces with star-arms',
    { worn: { 1: piece('青竹阔刀', 1), 4: piece('青竹头冠', 1), 5: piece('青竹战甲', 1) } },
    { worn: { 1: piece('青竹阔刀', 1), 4: piece('青竹头冠', 1), 5: piece('青竹战甲') } },
    [rowOf('mergesuit', 1).att],
  ],
  [
    'a mount that fits',
    { raised: { fits: { 401: 250 } } },
    { raised: { fits: { 401: 99 } } },
    [rowOf('qihesuit', 401, 100).attribute, rowOf('qihesuit', 401, 200).attribute],
  ],
  ['weapon souls', { souls: { 1: [1, 2, 3, 4] } }, { souls: { 1: [1, 2, 3] } }, [`buff#${rowOf('binghunsuit', 1).buff}`]],
  [
    'a puzzle',
    { puzzles: { 1: each(6, 1, () => 2) } },
    { puzzles: { 1: each(5, 1, () => 9) } },
    [`buff#${rowOf('pintusuit', 1, 6, 2).buff}`],
  ],
])('gives for %s what their page tells, once they are whole', (_, whole, part, gives) => {
  expect(given(whole)).toEqual(gives);
  expect(given(part)).toEqual([]);
});

it('raises what lies in a refined realm slot, and the relics of a series that holds a whole set', () => {
  const armour = piece('凡尘甲');
  expect(given({ worn: { 6004: armour }, raised: { realms: { 6004: 10 } } })).toEqual(['1#4|4#0|5#0']);
  const relics = each(10, 620, at => piece(`狩猎${RELICS[at]}`));
  const [set, staff] = given({ starGear: { 1: relics } });
  expect([set, staff]).toEqual(['1#50%', '1#14|6#1|7#1|525#1']);
  delete relics[629];
  expect(given({ starGear: { 1: relics } })).toEqual([]);
});

it('counts a buff once, however many bring it', () => {
  const life = (stages: Record<number, number>) => attributesOf(content, role({ raised: { stages } }))[1]!;
  const [none, one, two] = [life({}), life({ 1: 0 }), life({ 1: 0, 2: 0 })];
  expect(one - none).toBeGreaterThan(two - one);
  expect(two - one).toBe(300);
});
