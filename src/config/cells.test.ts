import { beforeEach, expect, it, vi } from 'vitest';
import { tidy } from './cells';

let told: string[];
beforeEach(() => {
  told = [];
  vi.spyOn(console, 'error').mockImplementation(line => void told.push(line));
});

it.each([
  ['numbers as texts', { count: '80', type: '-1', goInfo: 7, link: '1#5', param: '007', mapId: '3' }],
  ['lists with a separator at their end', { count: 80, type: '-1#', goInfo: 7, link: '1#5&', param: '007', mapId: '3;' }],
  ['numbers as numbers', { count: 80, type: -1, goInfo: '7', link: '1#5', param: '007', mapId: 3 }],
])('reads %s', (_, row) => {
  const goals = tidy({ 1: row }, 'goals') as unknown as Record<number, object>;
  expect(goals[1]).toMatchObject({ count: 80, type: -1, goInfo: '7', link: '1#5', param: '007', mapId: 3 });
});

it.each(['', null, undefined, 0, '0'])('takes %j for an empty cell, and copies of a row keep what it stands for', empty => {
  const rows = { 1: { performance: 1, enlarge: 150 }, 2: { performance: 2, enlarge: empty, width: empty, title: empty } };
  const damage = tidy(rows, 'damage') as unknown as Record<number, object>;
  expect({ ...damage[2] }).toMatchObject({ enlarge: 100, scaling: 100, width: 0, delay: 0 });
  expect(tidy({ 1: { text: empty, title: empty } }, 'tipsBox')[1]).toEqual({ text: '', title: undefined });
  expect(tidy({ 5: { 1: empty, 2: empty, 4: '3' } }, 'item')[5]).toMatchObject({ 1: 0, 2: undefined, 4: 3, 9: 0 });
});

it.each<[name: string, table: unknown, left: object, isTold: boolean]>([
  ['goals', [{ id: 7, count: 1 }], [{ id: 7, count: 1 }], true],
  ['item', [{ 0: 0 }, { 0: 1 }], [{ 0: 0 }, { 0: 1 }], false],
  ['map', [], [], false],
  ['npc', '1', {}, true],
])('tells whether the rows of %s lie by their ids: %j', (name, table, left, isTold) => {
  expect(tidy(table, name)).toMatchObject(left);
  expect(told).toHaveLength(Number(isTold));
});

const goal = { id: 61, goal: 3, type: 1 };
const faults: [table: string, rows: object, left: object, says: string][] = [
  ['activitygoals', { 61: goal, 62: [goal, null], 63: [5], 64: [] }, { 62: [goal], 64: [] }, '61 and 1 more is no list of rows'],
  ['goals', { 1: 5, 2: [{ count: 1 }], 3: { 7: { count: 1 } }, 4: { count: 2 } }, { 4: { count: 2 } }, '1 and 2 more is no row'],
  ['goals', { 1: { count: 3, link: [1, 5] } }, { 1: { count: 3 } }, '1 holds more than a list in the column link'],
  ['goals', { 1: { count: 'many' } }, { 1: { count: 'many' } }, '1 holds no number in the column count'],
  ['open_level', { 5: { tips: '关' }, 6: { 0: { tips: '开' } } }, { 5: {}, 6: { 0: { tips: '开' } } }, '5/tips is no row'],
  ['open_level', { 5: 'x', 6: { 0: { tips: '开' } } }, { 6: { 0: { tips: '开' } } }, '5 has no rows by 2 ids'],
  ['lang', { 1: ['甲'], 2: 7 }, { 2: '7' }, '1 is no text'],
];
it.each(faults)("leaves out what it can't read of %s: %j", (table, rows, left, says) => {
  const read = tidy(rows, table);
  expect(read).toMatchObject(left);
  expect(Object.keys(read)).toEqual(Object.keys(left));
  expect(told).toEqual([`the table ${table}: ${says}. See docs/tables.md`]);
});

it.each<[id: number, list: unknown, isTold: boolean]>([
  [1, '1#30', false],
  [2, '1#30|4#5|5#20', false],
  [3, '4#5|5#20&92#5|93#20&94#5|95#20', false], // a list for each career
  [4, '', false],
  [5, '0', false],
  [6, '1#30&5#20', true],
  [7, '1#30&5#20&7#9', true],
  [8, '1#30;5#20', true],
  [9, 30, true],
])('names attributes that nobody can read: %i %j', (id, list, isTold) => {
  tidy({ [id]: { 0: id, 40: list } }, 'item');
  tidy({ [id]: { 2: { attribute: list, cost: '1#2&3#4' } } }, 'strengthen');
  const says = (row: string, column: string) =>
    `the table ${row} holds no list "id#value|id#value" in the column ${column}. See docs/tables.md`;
  expect(told).toEqual(isTold ? [says(`item: ${id}`, '40'), says(`strengthen: ${id}/2`, 'attribute')] : []);
});

it('builds the empty row anew once for a row of a thousand columns, not for each of them', () => {
  const row = Object.fromEntries(Array.from({ length: 1000 }, (_, at) => [`column${at}`, at]));
  const builds = vi.spyOn(JSON, 'parse');
  const goals = tidy({ 1: row }, 'goals') as unknown as Record<number, object>;
  expect([goals[1], builds.mock.calls.length]).toEqual([expect.objectContaining(row), 2]);
});
