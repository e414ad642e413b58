/*
 * Checks the pairs that `splitCosts` makes of cost cells.
 */
import { expect, it } from 'vitest';
import { splitCosts } from './split';

// `3#4`, the second choice, drops out; `5` without a count gets 0.
it.each([
  [
    '1#2&3#4',
    [
      [1, 2],
      [3, 4],
    ],
  ],
  [
    '1#2|3#4&5',
    [
      [1, 2],
      [5, 0],
    ],
  ],
  ['', []],
  [0, []],
  ['0', []],
])('%j costs %j', (cell, costs) => {
  expect(splitCosts(cell)).toEqual(costs);
});
