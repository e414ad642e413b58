import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { Cm } from '../config/cm';
import { cm, gd, goLive } from '../core/live';
import type { Gd } from '../data/gd';
import { BoxUtil } from './BoxUtil';
import { CommonUtils } from './CommonUtils';

const before = { cm, gd };
const box: Record<number, { items: string }> = {};

beforeEach(() => {
  const item = Object.fromEntries([100, 200, 300, 400].map(id => [id, { 0: id, 1: 3, 16: 1 }]));
  Object.assign(item, {
    1: { 0: 1, 1: 1 },
    5: { 0: 5, 1: 3, 16: 99 },
    7: { 0: 7, 1: 2 },
    50: { 0: 50, 21: 2 },
    51: { 0: 51, 21: 2, 33: 1 },
  });
  const conditions = { 1: { conditionType: 14 } };
  const hero = { career: 2, sex: 3 };
  goLive({
    cm: { item, box, conditions } as unknown as Cm,
    gd: { player: { career: 1, sex: 1 }, hero, serv: { openDay: 8 } } as unknown as Gd,
  });
});
afterEach(() => {
  for (const id in box) delete box[id];
  goLive(before);
});

const held = (items: string, open = (id: number) => BoxUtil.getBoxList(id)): string => {
  box[9] = { items };
  return open(9)
    .map(cell => `${cell.itemId}x${cell.count}`)
    .join(' ');
};

test.each([
  ['career and sex', '100-1;200-2-0-1;300-1-0-0-2', '100x1 200x2'],
  ['player and hero together', '100-1-0-4;200-1-0-5', '100x1'],
  ["the hero's sex, without a word for the next entry", '100-1-0-0-3;200-1-0-0-1', '100x1 200x1'],
  ['days of the server', '400-1-0-0-0-3-7;100-1-0-0-0-8-9', '100x1'],
  ['conditions', '100-1-0-0-0-0-0-1;200-1', '200x1'],
  ['items that the table lacks', '999-1;;100-1', '100x1'],
])('a box keeps to %s', (_what, items, cells) => {
  expect(held(items)).toBe(cells);
});

test('a box for another day, with a box in it', () => {
  box[50] = { items: '400-1-0-0-0-3-7' };
  expect(held('50-1;100-2', id => BoxUtil.getBoxList(id, ';', -1, -1, -1, -1, 5))).toBe('400x1 100x2');
});

test('a box may hold the same box twice, but not itself', () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  box[50] = { items: '100-1;50-1' };
  expect(held('50-1;50-1')).toBe('100x1 100x1');
  expect(log).toHaveBeenCalledOnce();
  log.mockRestore();
});

test('drops: only boxes that open by themselves are opened', () => {
  Object.assign(box, { 9: { items: '50-1;51-1;999-3' }, 50: { items: '100-1' }, 51: { items: '200-4-0-0-0-1-2' } });
  const drops: [number, number][] = [];
  BoxUtil.getDrops(9, 1, 1, drops, 2);
  expect(drops).toEqual([
    [50, 1],
    [200, 4],
    [999, 3],
  ]);
});

test('rewards are items or a box', () => {
  box[9] = { items: '100-1;200-2' };
  const shown = (reward: string | number) => BoxUtil.getItemOrBox(reward).map(cell => [cell.itemId, cell.count]);
  expect(shown('5#3&999#1&1#20')).toEqual([
    [5, 3],
    [1, 20],
  ]);
  expect(shown(9)).toEqual([
    [100, 1],
    [200, 2],
  ]);
  expect(shown('')).toEqual([]);
  expect(BoxUtil.getBoxList('5#3')).toEqual(BoxUtil.getItemOrBox('5#3')); // the items in place of a box
});

test('item lists sum what stacks and put it in front', () => {
  const jiPinBean = {};
  const list = [
    { itemId: 1, count: 100 },
    { itemId: 7, count: 1, jiPinBean },
    { itemId: 1, count: 50 },
    { itemId: 5, count: 3 },
    { itemId: 999, count: 1 },
  ];
  const cells = CommonUtils.getItemList(list);
  expect(cells.map(cell => [cell.itemId, cell.count])).toEqual([
    [5, 3],
    [1, 150],
    [7, 1],
  ]);
  expect(cells[2]!.jiPinBean).toBe(jiPinBean);
  expect(CommonUtils.getItemList(null)).toEqual([]);
});

test('leaves out of a reward what the table of items lacks, and names it', () => {
  const told = vi.spyOn(console, 'error').mockImplementation(() => {});
  expect(BoxUtil.getItemOrBox('100#2&998#1').map(({ itemId }) => itemId)).toEqual([100]);
  expect(told).toHaveBeenCalledWith(expect.stringContaining('item 998,'));
  told.mockRestore();
});
