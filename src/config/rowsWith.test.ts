import { expect, test } from 'vitest';
import { clock } from '../engine/clock';
import { rowsWith } from './rowsWith';

test('rows are found by what they hold, also those that come later, and those of another table', () => {
  clock.freeze();
  const table: Record<number, { id: number; group: number }> = { 1: { id: 1, group: 5 }, 2: { id: 2, group: 6 }, 3: { id: 3, group: 5 } };
  const inGroup = (group: number, rows = table) => rowsWith(rows, 'group', group).map(({ id }) => id);
  expect([inGroup(5), inGroup(6), inGroup(7), inGroup(5, { 8: { id: 8, group: 5 } })]).toEqual([[1, 3], [2], [], [8]]);

  table[4] = { id: 4, group: 5 };
  clock.advance(1000);
  expect(inGroup(5)).toEqual([1, 3, 4]);
});
