import { beforeEach, expect, it, vi } from 'vitest';
import { Item } from '../config/item';
import { goLive } from '../core/live';
import { namedRows } from './namedRows';

let told: string[];
beforeEach(() => {
  told = [];
  vi.spyOn(console, 'error').mockImplementation(line => void told.push(line));
  const item = { 601: { [Item.bigType]: 3, [Item.name]: '狼牙' } };
  const monster = { 501: { id: 501, name: '狼' }, 502: { id: 502, name: '熊', model: 4002 } };
  goLive({
    cm: {
      item,
      monster,
      map: { 1: {} },
      npc: {},
      task: { 1: { name: '渡口有狼', type: 1, fnpc: 6, tnpc: 7, goals: '8|9' } },
      mapnpc: { 6: {} },
      goals: { 8: { count: 1 } },
    } as never,
  });
});

it('names each row and column once that the zone names and a table lacks', () => {
  for (let times = 0; times < 2; times++) {
    for (const mid of [501, 502, 503, 0]) namedRows.update(67003, { mid, performerBufferBean: [] });
    namedRows.update(67010, { mid: 2 }); // here it is a map
    for (const itemId of [601, 602]) namedRows.update(67015, { itemId });
    namedRows.update(67075, [null, { monsterId: 504 }]);
    namedRows.update(102001, { taskId: 1, goalDataList: [] });
    for (const nid of [3, 4]) namedRows.update(67004, { nid });
  }
  expect(told).toEqual([
    'row 501 of the table monster has no model: message 67003 names it',
    'the table monster has no row 503, which message 67003 names',
    'the table map has no row 2, which message 67010 names',
    'the table item has no row 602, which message 67015 names',
    'the table monster has no row 504, which message 67075 names',
    'the table mapnpc has no row 7, which row 1 of task names',
    'the table goals has no row 9, which row 1 of task names',
    'the table npc is empty, and the zone names rows of it',
  ]);
});
