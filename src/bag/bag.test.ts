import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import type { Cm } from '../config/cm';
import { Answer } from '../core/Answer';
import type { CallBack3 } from '../core/callbacks';
import { cm, gd, goLive, ncm, uim } from '../core/live';
import { js_gameVars, zara } from '../core/settings';
import type { Gd } from '../data/gd';
import { clock } from '../engine/clock';
import { Long } from '../net/Long';
import { BagModel } from '../net/modules/BagModel';
import { turns } from '../ui/turns';
import { BagData, type ItemEntry } from './BagData';

const before = { cm, gd, ncm, uim };
const COIN = 1;
const STONE = 100;
const SCROLL = 101;
const SWORD = 200;
const EXPANSION = 410;

let bag: BagData;
let lines: string[];
let opened: [number, unknown][];
let sent: unknown[][];

const long = (value: number): Long => Long.createLongFromNumber(value);
const stack = (lid: number, itemId: number, count: number, more: Partial<ItemEntry> = {}): ItemEntry => ({
  lid: long(lid),
  itemId,
  count,
  gridIndex: lid,
  extraType: [],
  extraValue: [],
  ...more,
});
const held = (itemId: number): number => bag.getCount(itemId);
type Full = Parameters<BagData['setBagInfo']>[0];
type Change = Parameters<BagData['change']>[0];
const fill = (...itemList: ItemEntry[]): void =>
  bag.setBagInfo({
    emptyGridCount: 48 - itemList.length,
    maxGridCount: 48,
    addGridCount: 0,
    coinList: [{ itemId: COIN, count: long(50) }],
    itemList,
  } as unknown as Full);
const change = (more: Partial<Record<keyof Change, unknown>>): void =>
  bag.change({ action: 0, coinList: [], itemList: [], removedIdList: [], ...more } as unknown as Change);

beforeEach(() => {
  clock.freeze();
  lines = [];
  opened = [];
  sent = [];
  bag = new BagData();
  const item = {
    [COIN]: { 1: 1, 2: '金币' },
    [STONE]: { 1: 3, 2: '强化石', 27: 1 },
    [SCROLL]: { 1: 3, 2: '回城卷', 33: 1 },
    [SWORD]: { 0: SWORD, 1: 2, 2: '青钢剑', 23: 1, 39: 10 },
    [EXPANSION]: { 1: 3, 2: '背包扩展' },
  };
  const player = {
    hasWorn: () => false,
    level: 50,
    career: 1,
    sex: 1,
    attribute: {},
    itemKeys: { [STONE]: 3 },
    TQAutoUse: {},
    equipInfo: {},
    itemRests: vi.fn(),
  };
  const stores = { player, bag, zhanchong: { battlePets: {} }, serv: { servertime: 0 }, angler: {}, fame: { titleDic: {} }, insure: {} };
  goLive({
    cm: { item, huishou: {}, resolve: {}, global: {}, textstyle2: {}, textstyle: {}, conditions: {} } as unknown as Cm,
    gd: stores as unknown as Gd,
    ncm: {
      show: (list: string[]) => lines.push(...list.map(line => line.replace(/<[^>]*>/g, ''))),
      err: (text: string) => lines.push(text),
    } as never,
    uim: { show: (type: number, data: { data: unknown }) => opened.push([type, data?.data]), getUI: () => undefined } as never,
  });
  vi.spyOn(BagModel.ins(), 'send4').mockImplementation((...fields) => void sent.push(fields.slice(0, 2)));
});
afterAll(() => {
  vi.restoreAllMocks();
  clock.release();
  goLive(before);
});

test('a change tells what came and went, and counts it', () => {
  fill(stack(1, STONE, 5), stack(2, SWORD, 1));
  change({
    coinList: [{ itemId: COIN, count: long(80) }],
    itemList: [stack(1, STONE, 8), stack(3, STONE, 2)],
    removedIdList: [long(2), long(9)],
  });
  expect([held(COIN), held(STONE), held(SWORD), bag.gold, bag.emptyItemGridCount]).toEqual([80, 10, 0, 80, 46]);
  expect(lines).toEqual(['获得 金币 *30', '获得 强化石*3', '获得 强化石*2', '消耗 青钢剑']);
  expect([bag.itemList.length, bag.equipList.length]).toEqual([2, 0]);
});

test('a stack on a quick key waits for a second when it shrinks', () => {
  fill(stack(1, STONE, 5));
  change({ itemList: [stack(1, STONE, 2)] });
  expect(bag.itemCDs[STONE]).toBe(clock.now + 1000);
});

test('items that are used at once say nothing; without permission they stay', () => {
  fill();
  change({ itemList: [stack(1, SCROLL, 3)] });
  expect([lines, sent]).toEqual([[], []]); // its use type can't be used yet
  bag.change({ action: 0, coinList: [], itemList: [stack(2, STONE, 3)], removedIdList: [] } as unknown as Change, false);
  expect(lines).toEqual([]);
  expect(held(STONE)).toBe(3);
});

test.each([
  [true, [[3, 90]]],
  [false, []],
])('a foreign build uses its gifts at once only while it is reviewed: %s', (isIOSbuild, used) => {
  Object.assign(js_gameVars, { foreignSH: true, isIOS: true });
  Object.assign(zara, { isIOSbuild });
  Object.assign(cm.item, { 90: { 1: 3 } });
  fill(stack(1, 90, 3));
  for (const flag of ['foreignSH', 'isIOS'] as const) delete js_gameVars[flag];
  delete zara.isIOSbuild;
  expect(sent).toEqual(used);
});

test('a blind box keeps its change until the box has opened', () => {
  fill();
  const waits = vi.spyOn(bag, 'sendNotif');
  const isOpen = vi.spyOn(uim, 'getUI').mockReturnValue({} as never);
  change({ action: 887, itemList: [stack(1, STONE, 3)] });
  expect([held(STONE), waits.mock.calls[0]![0]]).toEqual([0, 'boxOpened']);
  change({ action: 44, itemList: [stack(1, STONE, 3)] });
  expect(held(STONE)).toBe(3);
  isOpen.mockReturnValue(undefined);
  change({ action: 887, itemList: [stack(1, STONE, 7)] }); // nobody is there to show it
  expect(held(STONE)).toBe(7);
});

test.each<[action: number, windows: number[], lines: number]>([
  [0, [], 1],
  [45, [337], 1],
  [501, [700], 0],
  [546, [836], 0],
  [140, [670], 0],
  [932, [340], 1],
])('reason %i opens %j and shows %i lines', (action, windows, count) => {
  fill();
  Object.assign(gd, { activity: { welFareBoxIndex: 0 } });
  change({ action, itemList: [stack(1, STONE, 3)] });
  expect([opened.map(([type]) => type), lines.length]).toEqual([windows, count]);
});

test('a question after a change names the gains in the order of their lines', () => {
  const asked = vi.fn();
  goLive({ alerts: { showAlertById: asked } as never });
  fill(stack(1, SCROLL, 1));
  change({ action: 134, coinList: [{ itemId: COIN, count: long(52) }], itemList: [stack(2, STONE, 30)], removedIdList: [long(1)] });
  expect([asked.mock.calls.map(([id, , texts]) => [id, texts]), lines]).toEqual([[[60, ['金币 *2强化石*30']]], []]);
});

test('counts of equipment can leave out what carries upgrades', () => {
  const fused = { extraType: [1], extraValue: [7] };
  fill(stack(1, SWORD, 1), stack(2, SWORD, 1, fused), stack(3, SWORD, 1, { extraType: [5], extraValue: [9] }));
  expect([held(SWORD), bag.getCount(SWORD, false, false), bag.getCount(SWORD, false, false, false, false)]).toEqual([3, 2, 1]);
  expect(bag.getStarArmId()).toBe(0);
});

test('the bag is never expanded beyond its limit', () => {
  fill();
  bag.maxItemGridCount = 1000;
  bag.sendReqUseItem(20, EXPANSION);
  bag.maxItemGridCount = 1008;
  bag.sendReqUseItem(1, EXPANSION);
  expect([sent, lines]).toEqual([[[8, EXPANSION]], ['背包上限已满！']]);
});

test('an expired item is refused', () => {
  clock.freeze(10_000_000);
  bag.useItem({ itemId: STONE, count: 1, time: 1 });
  expect([lines, sent]).toEqual([['该物品已过期无法使用'], []]);
});

test.each<[what: string, row: Record<number, unknown>, result: unknown[]]>([
  ['shards become one thing each', { 21: 34, 22: '5#1' }, [[[2, STONE]], []]],
  ['too few shards are refused', { 21: 34, 22: '50#1' }, [[], ['材料数量不足']]],
  ['shards of something else do nothing', { 21: 34, 22: '5#1#9' }, [[], []]],
  ['an appearance that is owned already is kept', { 21: 4, 22: '77#0#9' }, [[], ['已激活踏云']]],
  ['an appearance that is new is put on', { 21: 4, 22: '78#0#9' }, [[[12, STONE]], []]],
])('a double tap uses an item: %s', (_what, row, result) => {
  Object.assign(cm.item, { [STONE]: { 1: 3, 2: '石', ...row } });
  Object.assign(cm, { title: { 77: { name: '踏云', type: 16 }, 78: { type: 16 } } });
  Object.assign(gd.fame, { titleDic: { 77: {} } });
  bag.useItem({ itemId: STONE, count: 12 });
  expect([sent, lines]).toEqual(result);
});

test.each([
  ['agrees: for the role', Answer.AGREE, [1]],
  ['declines: for the hero', Answer.CANCEL, [2]],
  ['closes the question with its box ticked: for nobody', Answer.CLOSE_SELECT, []],
])('an item that serves one of two is used by who %s', (_what, answer, who) => {
  Object.assign(cm.item, { [STONE]: { 1: 3, 2: '石', 21: 111 } });
  goLive({ alerts: { showAlertById: (_id: number, asked: CallBack3) => void asked.exec(answer) } as never });
  const use = vi.mocked(BagModel.ins().send4);
  use.mockClear();
  bag.useItem({ itemId: STONE, count: 1 });
  expect(use.mock.calls.map(([, , , option]) => option)).toEqual(who);
});

test('keeps each antique in its own cell, also when stacks change places or take that of one that goes', () => {
  Object.assign(gd.angler, { checkShengHunHint: () => undefined });
  const cells = (): (number | undefined)[] => Array.from({ length: 3 }, (_, cell) => bag.SpecBagList[7]?.[cell]?.itemId);
  const move = (list: ItemEntry[], removed: number[] = []): void =>
    bag.changeSpecBag({ group: 7, list, removedIdList: removed.map(id => long(id)) } as never);
  move([stack(1, 1, 1, { gridIndex: 0 }), stack(2, 2, 1, { gridIndex: 1 })]);
  move([stack(1, 1, 1, { gridIndex: 1 }), stack(2, 2, 1, { gridIndex: 0 })]);
  expect(cells()).toEqual([2, 1, undefined]);
  move([stack(3, 3, 1, { gridIndex: 0 })], [2]);
  expect(cells()).toEqual([3, 1, undefined]);
  move([stack(3, 3, 1, { gridIndex: 2 })]);
  expect(cells()).toEqual([undefined, 1, 3]);
});

test('an entry of the catalogue is offered once, and not while it can be activated anyway', () => {
  const done = new Set<number>();
  goLive({ gd: { ...gd, tujian: { checkTuJianState: ({ id }: { id: number }) => done.has(id) } } as unknown as Gd });
  vi.spyOn(turns, 'offer').mockImplementation((_, open) => void open());
  const offer = (id: number) => bag.checkMoWuJiActive({ id } as Parameters<BagData['checkMoWuJiActive']>[0]);
  for (const id of [1, 1, 2, 1]) offer(id);
  expect(opened.map(([type]) => type)).toEqual([662, 662]);
  done.add(3);
  offer(3);
  expect(opened).toHaveLength(2);
  const book = vi.spyOn(uim, 'getUI').mockReturnValue({} as never); // the catalogue itself is open
  offer(4);
  book.mockRestore();
  offer(4);
  expect(opened).toHaveLength(3);
});

test('an item that serves one of two asks nobody in the window of one of them', () => {
  Object.assign(cm.item, { [STONE]: { 1: 3, 2: '石', 21: 112 } });
  const asked = vi.fn();
  goLive({ alerts: { showAlertById: asked } as never });
  const use = vi.mocked(BagModel.ins().send4);
  use.mockClear();
  bag.sendReqUseItem(3, STONE, 2);
  expect([use.mock.calls.map(([count, , , who]) => [count, who]), asked.mock.calls]).toEqual([[[3, 2]], []]);
});
