import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { BagData, type ItemEntry } from '../bag/BagData';
import { Item } from '../config/item';
import { Capability } from '../core/Capability';
import { cm, emIns, gd } from '../core/live';
import { UIData } from '../core/UIData';
import { letTell } from '../data/letTell';
import type { DisplayObject } from '../engine/DisplayObject';
import type { List } from '../engine/List';
import { Long } from '../net/Long';
import { EquipModel } from '../net/modules/EquipModel';
import { DragManager } from '../ui/DragManager';
import type { CellRecord } from '../ui/item/CellRecord';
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

test('the life beside the figure follows the fight', () => {
  Object.assign(cm, { attribute_score: { 1: { id: 1, description: '生命', display: 1, type: 1 } } });
  const playerObject = { delayhp: 70 };
  world.live({ emIns: { ...emIns, firstPlayer: { playerObject } } as never });
  const shown = [70, 30, 123_456_789_012].map(life => {
    gd.player.attribute = { 1: Math.max(100, life) };
    playerObject.delayhp = life;
    letTell(gd.arpgInst, 'life');
    return page.txt_values.text.split('\n')[0];
  });
  expect(shown).toEqual(['70/100', '30/100', '1234亿/1234亿']);
});

test('of the attacks that of the own career stands beside the figure', () => {
  const row = (id: number) => [id, { id, display: 1, type: 1 }];
  Object.assign(cm, { attribute_score: Object.fromEntries([4, 92, 94].map(row)) });
  Object.assign(gd.player, { career: 3, attribute: { 4: 1, 5: 2, 92: 3, 93: 4, 94: 5, 95: 6 } });
  page.refr();
  expect(page.txt_values.text.split('\n')[0]).toBe('5﹣6');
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

/** The bag beside the page, with a ring and a helmet. */
const openBag = () => {
  gd.bag = new BagData();
  gd.bag.maxItemGridCount = 96;
  for (const [gridIndex, itemId] of [RING, HELMET].entries()) {
    const entry = { itemId, lid: Long.createLongFromNumber(itemId), count: 1, gridIndex } as ItemEntry;
    gd.bag.bagDic[entry.lid.toString()] = entry;
  }
  const bag = world.uim.show(541)!.setPosition(800, 0) as unknown as { list_items: List<CellRecord> };
  world.pass();
  return bag.list_items.cells;
};
const middle = (part: DisplayObject) => {
  const { x, y } = part.localToGlobal(part.width / 2, part.height / 2);
  return [x, y] as const;
};
/** Press, pull, let go. */
const pull = (from: DisplayObject, to: DisplayObject) => {
  const { touches } = world.stage;
  touches.begin(3, ...middle(from));
  touches.move(3, ...middle(to));
  touches.end(3, ...middle(to));
};
/** Click, carry, click. */
const carry = (from: DisplayObject, to: DisplayObject) => {
  world.tap(from);
  world.pass(450);
  world.tap(to);
};

test.each([
  ['with a finger', true, pull],
  ['with the mouse held', false, pull],
  ['by two clicks', false, carry],
])('what is carried %s from the bag is worn where it is let go, and nothing stays on the mouse', (_how, isPhone, move) => {
  Capability.mobileUI = isPhone;
  const worn = vi.spyOn(EquipModel.ins(), 'send17').mockImplementation(() => {});
  const [ringCell, helmetCell] = openBag();
  move(ringCell!, ring(9));
  move(helmetCell!, page.weaponGro);
  move(helmetCell!, page.headGro);
  world.pass(500);
  expect(worn.mock.calls.map(([slot, lid]) => [slot, Number(lid)])).toEqual([
    [9, RING],
    [4, HELMET],
  ]);
  expect(taken()).toEqual([]);
  move(ring(2), ringCell!); // another ring lies there
  world.pass(500);
  const { target, _touchStatus } = DragManager.instance;
  expect([target, _touchStatus, taken()]).toEqual([null, false, [2]]);
});

test('a piece reaches a place that the bag covers by way of the window below, and the bag lies in front again', () => {
  const worn = vi.spyOn(EquipModel.ins(), 'send17').mockImplementation(() => {});
  const [ringCell] = openBag();
  const bag = world.uim.getUI(541)!.setPosition(ring(9).localToGlobal().x - 20, 0);
  const { touches } = world.stage;
  touches.begin(3, ...middle(ringCell!));
  for (const place of [page.weaponGro, ring(9)]) {
    touches.move(3, ...middle(place));
    world.pass();
  }
  touches.end(3, ...middle(ring(9)));
  expect([worn.mock.calls.map(([slot]) => slot), bag.parent!.children.at(-1) === bag]).toEqual([[9], true]);
});

test('only what a change concerns is drawn anew', () => {
  const figure = vi.spyOn((page as unknown as { figure: { show(): void } }).figure, 'show');
  const lists = vi.spyOn(page.equipItems, 'data', 'set');
  const drawn = (...slots: number[]) => {
    figure.mockClear();
    lists.mockClear();
    gd.player.wornChanged(slots);
    return [figure.mock.calls.length, lists.mock.calls.length];
  };
  expect([drawn(7), drawn(414), drawn(61)]).toEqual([
    [0, 1],
    [1, 0],
    [1, 1],
  ]);
});

test('the own figure makes its entrance when the page opens, not when the player turns to the other layout', () => {
  const figure = vi.spyOn((page as unknown as { figure: { show(enters: boolean): void } }).figure, 'show');
  world.tap(page.btn_dj);
  expect(figure.mock.calls).toEqual([[false]]);
});
