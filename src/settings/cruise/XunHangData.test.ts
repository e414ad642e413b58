import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import type { Cm } from '../../config/cm';
import { cm, gd, goLive, sceneManager } from '../../core/live';
import type { Gd } from '../../data/gd';
import { IdleWatch } from '../../scene/IdleWatch';
import { XunHangData } from './XunHangData';

const before = { cm, gd, sceneManager };
const [A, B, C] = [1001, 1002, 1003];
let cruise: XunHangData;
let ends: Record<number, number>;
let travels: unknown[];

beforeEach(() => {
  ends = { 1: Number.POSITIVE_INFINITY, 2: 0 };
  travels = [];
  cruise = new XunHangData();
  const assistant = { 40: { id: 1, recharge: 40, ai: 1 }, 41: { id: 2, recharge: 41, ai: 2 } };
  const map = Object.fromEntries([A, B, C].map(id => [id, { id, deliver: id }]));
  const deliver = Object.fromEntries([A, B, C].map(id => [id, { id }]));
  goLive({
    cm: { activityai: { 4618: assistant }, map, deliver, global: {}, conditions: {} } as unknown as Cm,
    gd: { activity: { getAIEndTime: (id: number) => ends[id] }, serv: { servertime: 0 }, player: { settingDic: {} } } as unknown as Gd,
    sceneManager: { travelTo: ({ id }: { id: number }) => travels.push(id) > 0 } as unknown as typeof sceneManager,
  });
  cruise.checkState();
});
afterAll(() => goLive(before));

test('travels from map to map, over empty slots and round again', () => {
  cruise.setlist = { 0: A, 1: 0, 2: C };
  cruise.index = 1;
  cruise.startXunHang();
  expect([travels, cruise.index, cruise.next_go]).toEqual([[C], 0, true]);
  cruise.goNextMap();
  cruise.goNextMap();
  expect(travels).toEqual([C, A, C]);
});

test('passes over a map that is closed now', () => {
  Object.assign(cm.deliver[A]!, { condition: 7 });
  Object.assign(cm.conditions, { 7: { conditionType: 1, conditionParam: 99 } });
  cruise.setlist = { 0: A, 1: B };
  cruise.startXunHang();
  cruise.goNextMap();
  expect(travels).toEqual([B, B]);
});

test('knows its own trips from those of the player, also after one that was refused', () => {
  cruise.setlist = { 0: A, 1: B };
  cruise.startXunHang();
  const own = [A, B].map(map => cruise.leadsTo(map));
  sceneManager.travelTo = () => false;
  cruise.goNextMap();
  expect([own, cruise.leadsTo(B)]).toEqual([[true, false], false]);
});

test('ends without a map, and when what was bought runs out', () => {
  const heard = vi.fn();
  cruise.addObserver({ update: heard });
  cruise.startXunHang();
  expect([cruise.state, travels, heard.mock.calls.map(([news]) => news)]).toEqual([1, [], ['ended']]);
  cruise.setlist = { 0: A };
  cruise.startXunHang();
  ends[1] = 0;
  heard.mockClear();
  cruise.goNextMap();
  expect([cruise.state, travels.length, heard.mock.calls[0]![0]]).toEqual([0, 1, 'ended']);
});

test('begins by itself after the rest that the table asks for, where a map is chosen that counts', () => {
  const watch = new IdleWatch();
  Object.assign(gd, { xunhang: cruise, map: { curMapId: 81 }, arpgInst: {}, player: { level: 99, settingDic: {} } });
  cruise.autoStart = true;
  const rest = (seconds: number) => {
    gd.serv.servertime += seconds * 1000;
    watch.check(5, 5);
    return cruise.state;
  };
  cruise.setlist = { 7: A };
  expect([rest(0), rest(299), rest(2)]).toEqual([1, 1, 1]);
  cruise.setlist = { 0: A };
  expect([rest(0), rest(299), rest(2)]).toEqual([1, 1, 2]);
});

test('the advanced cruise has ten slots, which stay when it ends', () => {
  ends[2] = Number.POSITIVE_INFINITY;
  cruise.checkState();
  expect([cruise.highstate, cruise.mapSetNum]).toEqual([1, 10]);
  ends[2] = 0;
  cruise.checkState();
  expect([cruise.highstate, cruise.mapSetNum]).toEqual([0, 10]);
});

test.each([
  ['the first free slot', { 0: A, 1: 0, 2: B }, 1],
  ['a slot that the zone has not told of yet', { 0: A }, 1],
  ['an existing one beyond those shown', { 0: A, 1: B, 2: C, 3: 0 }, 3],
  ['none when all are taken', { 0: A, 1: B, 2: C }, -1],
])('a further map takes %s', (_, setlist, slot) => {
  cruise.setlist = setlist;
  expect(cruise.getNextMapIndex()).toBe(slot);
});

test('settings of the cruise find their place', () => {
  const set = (key: number, value: number, state = false) => cruise.setInfo({ key, value, state, state1: false, value2: 0 });
  for (const [key, value] of [
    [3006, A],
    [3015, B],
    [3030, 3],
    [3031, 2],
  ])
    set(key!, value!);
  set(3027, 0, true);
  expect([cruise.setlist, cruise.getSetMinTime(), cruise.getSetRandTime(), cruise.autoStart]).toEqual([{ 4: A, 5: B }, 0, 20_000, true]);
  expect(cruise.getMapSetByIndex(5)).toBe(3015);
});
