import { expect, it, vi } from 'vitest';
import { cm, goLive } from '../core/live';
import { least, lists, number, numbers, setting } from './setting';

it('takes a setting apart once, and again when its row or the whole table has changed', () => {
  const read = vi.fn(lists('|', numbers()).read);
  const days = setting(1, { words: '', read });
  goLive({ cm: { global: { 1: { value: '1#2|3' } } } as never });
  expect([days(), days()]).toEqual([
    [[1, 2], [3]],
    [[1, 2], [3]],
  ]);
  expect(read).toHaveBeenCalledTimes(1);
  Object.assign(cm.global, { 1: { value: 4 } });
  expect(days()).toEqual([[4]]);
  cm.global = {};
  expect(days()).toEqual([]);
});

it.each([
  [undefined, 5],
  ['', 5],
  [0, 5],
  ['20#0', 20],
])('reads %j as the number %j where 5 is usual', (value, is) => {
  goLive({ cm: { global: { 1: { value } } } as never });
  expect(setting(1, number(5))()).toBe(is);
});

it.each([
  [undefined, Number.POSITIVE_INFINITY],
  ['', Number.POSITIVE_INFINITY],
  [0, 0],
  ['8', 8],
])('reads %j as the least number %j', (value, is) => {
  goLive({ cm: { global: { 1: { value } } } as never });
  expect(setting(1, least)()).toBe(is);
});
