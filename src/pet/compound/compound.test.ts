import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { gd } from '../../core/live';
import { requests } from '../../data/testGame';
import { Long } from '../../net/Long';
import { UpgradeModel } from '../../net/modules/UpgradeModel';
import type { SlotRecord } from '../../ui/item/EquipItemRender';
import { testWindows } from '../../ui/testWindows';
import '../../ui/hints/hintWorld';
import { ZLEquipCompoundPanel } from './ZLEquipCompoundPanel';
import { ZLEquipCompoundPanel2 } from './ZLEquipCompoundPanel2';

const piece = (id: number, slot: number, step: number) => ({ 0: id, 2: `件${id}`, 4: step, 23: slot });
const recipe = (id: number, type: number, product: number, cost?: string | number) => ({ id, type, product: `${product}#1`, cost });
const tables = {
  item: {
    7: { 0: 7 },
    21: piece(21, 220, 1),
    22: piece(22, 220, 2),
    31: piece(31, 221, 1),
    32: piece(32, 221, 2),
    51: piece(51, 3101, 1),
    52: piece(52, 3101, 2),
    61: piece(61, 3102, 1),
  },
  title: { 401: { id: 401, type: 13, name: '虎' } },
  zhanlingup: { 1: { title: 401 } },
  zhanlingtwo: { 0: { name: '战灵' } },
  upgrade: {
    1: recipe(1, 14, 21, '7#1'),
    2: recipe(2, 14, 22, '21#1&7#5'),
    3: recipe(3, 15, 51),
    4: recipe(4, 15, 52, '51#1&7#5'),
    5: recipe(5, 15, 61, 0),
    6: recipe(6, 3, 99, '7#1'),
    7: recipe(7, 14, 32, '31#1&'),
  },
  zhanlingSuit1: { 1: { 1: { param: 4, txt1: '一' } }, 2: { 2: { param: 4, txt1: '二' } } },
};

let game: ReturnType<typeof testWindows>;
let sent: unknown[][];
const wear = (slot: number, itemId: number) => {
  gd.player.equipInfo[slot] = { index: slot, itemId, lid: new Long(slot, 0) } as never;
};
const table = (slots: readonly number[]) => Object.fromEntries(slots.map(slot => [slot, { 0: slot, 401: slot }]));
beforeEach(() => {
  game = testWindows(tables);
  sent = requests(UpgradeModel.ins(), 'send1');
  Object.defineProperty(gd.player, 'zhSSD', { value: table([220, 221, 222, 223, 224, 225, 226, 227]) });
  Object.defineProperty(gd.player, 'zhSSD1', { value: table([3101, 3102, 3103, 3104]) });
  gd.zhanling.initConfigData();
});
afterEach(() => {
  game.close();
  vi.restoreAllMocks();
});

it('finds the recipes of both series among all', () => {
  expect([gd.zhanling.upgrade, gd.zhanling.upgrade1].map(Object.keys)).toEqual([
    ['1', '2', '7'],
    ['3', '4', '5'],
  ]);
});

it('makes the first piece of an empty slot, raises the worn one, and stops at the top', () => {
  const page = game.open(ZLEquipCompoundPanel);
  const seen = () => [page.txt_equipName1.text, page.btn_compound.visible && page.btn_compound.label, page.txt_top.visible];
  const states = [seen()];
  game.tap(page.btn_compound);
  for (const worn of [21, 22]) {
    wear(220, worn);
    gd.player.wornChanged();
    game.pass();
    states.push(seen());
    if (worn === 21) game.tap(page.btn_compound);
  }
  game.tap(page.equip_list.cells[2]!);
  states.push(seen());
  expect(states).toEqual([
    ['件21', '合 成', false],
    ['件22', '升 级', false],
    ['', false, true],
    ['', false, true],
  ]);
  expect(sent).toEqual([
    ['send1', 1, 0, 220, 0, 0],
    ['send1', 2, 0, 220, 0, 0],
  ]);
});

it('betters a piece by a recipe without a material, and makes nothing of an empty slot by it', () => {
  const page = game.open(ZLEquipCompoundPanel);
  const seen = [0, 31].map(worn => {
    if (worn) wear(221, worn);
    gd.player.wornChanged();
    game.pass();
    game.tap(page.equip_list.cells[1]!);
    return [page.txt_equipName1.text, page.btn_compound.visible];
  });
  expect(seen).toEqual([
    ['', false],
    ['件32', true],
  ]);
});

it('shows what an ornament begins with, but makes only the next ones; four count by the lowest', () => {
  wear(3101, 51);
  const page = game.open(ZLEquipCompoundPanel2);
  expect([page.txt_equipName1.text, page.btn_compound.visible, page.img_suit.filter]).toEqual(['件52', true, 'grey']);
  game.tap(page.equip_list.cells[1]!);
  expect([page.txt_equipName1.text, page.btn_compound.visible]).toEqual(['件61', false]);
  for (const slot of [3102, 3103, 3104]) wear(slot, 52);
  gd.player.wornChanged();
  expect(page.img_suit.filter).toBe(null);
  expect((page.equip_list.selectedItem as SlotRecord).index).toBe(3102);
});
