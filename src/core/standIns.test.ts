import { expect, it } from 'vitest';
import { standIns } from './standIns';

const odd = (n: number) => n % 2;
const never = () => false;

it.each<[name: string, owner: object, subject: unknown, ...args: unknown[]]>([
  ['at', Array.prototype, [1, 2, 3], -1],
  ['at', Array.prototype, [1, 2], 2],
  ['at', Array.prototype, [5], Number.NaN],
  ['at', String.prototype, 'lamp', -2],
  ['findLast', Array.prototype, [1, 2, 3, 4], odd],
  ['findLast', Array.prototype, [2], odd],
  ['findLastIndex', Array.prototype, [1, 2, 3, 4], odd],
  ['findLastIndex', Array.prototype, [1], never],
  ['toSorted', Array.prototype, [3, 1, 2]],
  ['toReversed', Array.prototype, [1, 2]],
  ['toSpliced', Array.prototype, [1, 2, 3], 1, 1, 7, 8],
  ['toSpliced', Array.prototype, [1, 2, 3], 1],
  ['hasOwn', Object, Object, {}, 'toString'],
  ['structuredClone', globalThis, globalThis, { list: [1, { deep: null }], text: 'a' }],
])('stands in for %s', (name, owner, subject, ...args) => {
  const own = standIns.find(([one]) => one === owner)![1][name] as () => unknown;
  const native = (owner as Record<string, () => unknown>)[name]!;
  expect(own).not.toBe(native);
  expect(own.apply(subject, args as [])).toEqual(native.apply(subject, args as []));
});
