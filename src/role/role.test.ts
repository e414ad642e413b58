import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Item } from '../config/item';
import { Capability } from '../core/Capability';
import { GameEvent, GameEventCenter } from '../core/GameEventCenter';
import { gd } from '../core/live';
import { UIData } from '../core/UIData';
import { Long } from '../net/Long';
import { EquipModel } from '../net/modules/EquipModel';
import { DragEventData, DragManager } from '../ui/DragManager';
import { testWindows } from '../ui/testWindows';
import '../game/features';
import { RolePop } from './RolePop';
import type { RolePop_zb } from './RolePop_zb';

const RING = 31;
const HELMET = 34;
const item = {
  [RING]: { [Item.bigType]: 2, [Item.slot]: 2, [Item.name]: '戒指' },
  [HELMET]: { [Item.bigType]: 2, [Item.slot]: 4, [Item.name]: '头盔' },
};

let world: ReturnType<typeof testWindows>;
let page: RolePop_zb;
const takeOff = vi.fn();
const showTips = vi.fn();
const wear = (slot: number, itemId: number) => {
  gd.player.equipInfo[slot] = { itemId, index: slot, lid: Long.createLongFromNumber(900 + slot) } as never;
};

beforeEach(() => {
  world = testWindows({ item, modelInfo: { 91018: { 99: {} }, 92000: { 99: {} } } });
  world.live({ tips: { showTips, closeTip() {} } as never });
  Object.assign(gd.angler, { checkShenQiHint: () => false });
  Object.assign(gd.bag, { getMohunId: () => 0 });
  Object.assign(gd.forge, { isShenZhuAndNeedShowEff: () => 0 });
  Object.assign(gd.arpgInst, { clickType: -1 });
  vi.spyOn(EquipModel.ins(), 'send3').mockImplementation(takeOff);
  wear(2, RING);
  wear(9, RING);
  page = (world.open(RolePop, new UIData(), 501).page as RolePop_zb)!;
  world.pass();
});
afterEach(() => {
  gd.player.equipInfo = {};
  vi.restoreAllMocks();
  takeOff.mockReset();
  showTips.mockReset();
  world.close();
});

/** The cell of a worn ring in the list beside the figure. */
const ring = (slot: 2 | 9) => page.equipItems.cells[slot === 2 ? 6 : 7]!;
const taken = () => takeOff.mock.calls.map(([slot]) => slot);

test('a second tap takes a ring off; a single one shows it, and so do two slow ones', () => {
  world.tap(ring(2));
  world.tap(ring(2));
  world.pass(500);
  expect([taken(), showTips.mock.calls.length]).toEqual([[2], 0]);
  for (let i = 0; i < 2; i++) {
    world.tap(ring(9));
    world.pass(500);
  }
  expect([taken(), showTips.mock.calls.length]).toEqual([[2], 2]);
});

test('on a desktop a double click takes a ring off, and nothing hangs on the mouse', () => {
  Capability.mobileUI = false;
  world.tap(ring(2));
  world.tap(ring(2));
  const { target, _touchStatus } = DragManager.instance;
  expect([taken(), target, _touchStatus]).toEqual([[2], null, false]);
});

test('taps on two rings take none off and show the second one', () => {
  world.tap(ring(2));
  world.tap(ring(9));
  world.pass(500);
  expect(taken()).toEqual([]);
  expect(showTips.mock.calls.map(([, record]) => record.index)).toEqual([9]);
});

test('who has chosen it takes off with one tap', () => {
  Object.assign(gd.arpgInst, { clickType: 2 });
  world.tap(ring(9));
  world.pass(500);
  expect([taken(), showTips.mock.calls.length]).toEqual([[9], 0]);
});

test.each([
  ['a helmet on the head is worn', HELMET, 'headGro', undefined, [4]],
  ['a helmet on the weapon is not', HELMET, 'weaponGro', undefined, []],
  ['a ring goes where a cell takes it', RING, 'equipItems', 9, [9]],
] as const)('an item of the bag is dropped: %s', (_what, id, place, cell, slots) => {
  const worn = vi.spyOn(gd.player, 'wearEquip').mockImplementation(() => {});
  const { x, y } = page[place].localToGlobal(20, 20);
  if (cell) gd.player.tell('overSlot', cell);
  const record = { type: 2, id, lid: Long.createLongFromNumber(5) } as const;
  GameEventCenter.dispatch(GameEvent.DRAG_END, new DragEventData(page, record, 1, { x, y }));
  expect(worn.mock.calls.map(([, , slot]) => slot)).toEqual(slots);
});

test('only what a change concerns is drawn anew', () => {
  const figure = vi.spyOn((page as unknown as { figure: { show(): void } }).figure, 'show');
  const lists = vi.spyOn(page.equipItems, 'data', 'set');
  const drawn = (...slots: number[]) => {
    figure.mockClear();
    lists.mockClear();
    gd.player.tell('worn', slots);
    return [figure.mock.calls.length, lists.mock.calls.length];
  };
  expect([drawn(7), drawn(414), drawn(61)]).toEqual([
    [0, 1],
    [1, 0],
    [1, 1],
  ]);
});
