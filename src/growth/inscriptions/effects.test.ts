import { afterEach, beforeEach, expect, test } from 'vitest';
import { cm, gd, goLive } from '../../core/live';
import { testGame } from '../../data/testGame';
import { MingWenData } from './MingWenData';

const before = { cm, gd };
beforeEach(() => {
  testGame({
    global: { 36701: { value: '2' }, 36702: { value: '1#4' }, 36705: { value: '9#1' } },
    mingwen: { 71: { group: 7, level: 1 }, 72: { group: 7, level: 2 }, 91: { group: 9, level: 1 } },
  });
});
afterEach(() => goLive(before));

test.each([
  ['the first ones of a family', 71, 1, 5, 1, 0],
  ['an earlier and a higher one do not add up', 71, 2, 6, 1, 0],
  ['one with two earlier ones of its level', 71, 3, 9, 1, 2],
  ['a family with a limit of its own', 91, 2, 8, 4, 1],
  ['a new one counts all others', 71, 0, 0, 0, 2],
])('inscriptions take effect: %s', (_, itemId, hole, time, slot, limit) => {
  const store = new MingWenData();
  const hole1 = (item: number, index: number, equipIndex: number, at: number) => ({
    itemId: item,
    index,
    equipIndex,
    time: at,
    isLock: false,
    awake: 0,
  });
  store.epigraphData = {
    1: { 1: hole1(71, 1, 1, 5), 2: hole1(71, 2, 1, 6), 3: hole1(71, 3, 1, 9) },
    4: { 1: hole1(91, 1, 4, 4), 2: hole1(91, 2, 4, 8), 3: hole1(72, 3, 4, 1) },
  };
  expect(store.checkActiveEffect1(itemId, hole, time, slot)).toBe(limit);
});
