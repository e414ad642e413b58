import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { gd } from '../../core/live';
import { UIData } from '../../core/UIData';
import { EquipGridData } from '../../data/EquipGridData';
import { letTell } from '../../data/letTell';
import type { Group } from '../../engine/Group';
import { Label } from '../../engine/Label';
import { Long } from '../../net/Long';
import { FuwenModel } from '../../net/modules/FuwenModel';
import { hasDot, testWindows } from '../../ui/testWindows';
import '../../ui/hints/hintWorld';
import { GuJianQHDialog } from './dialogs';
import { GuJianEquipPanel } from './GuJianEquipPanel';
import { GuJianEquipUpPanel, pipsOf, socketNote } from './GuJianEquipUpPanel';
import { GuJianFuWenPanel } from './GuJianFuWenPanel';
import { socketsOf } from './sockets';

const RUNE = 50;
const sword = (slot: number, sockets: number) => ({ 2: `剑${slot}`, 22: String(sockets), 23: slot, 39: 5, 40: '1#10' });
const levels = { 1: { attribute: '1#5' }, 2: { attribute: '1#9', cost: `${RUNE}#1` } };
const tables = {
  item: { 1: sword(3331, 3), 2: sword(3332, 0), 3: sword(3341, 1), [RUNE]: { 2: '符石', 4: 1, 8: 36, 23: 1 } },
  strengthen: { 3331: levels },
  strengthengujian: {
    3331: { 1: { attribute: '1#5' }, 3: { fushi: '' }, 2: { attribute: '1#9', percentage: '1#500' }, 5: { fushi: 2 } },
    3332: { 1: {} },
  },
  textstyle2: { 46: { textColor: '460000' }, 50: { textColor: '500000' } },
  attribute_score: { 1: { description: '生命', type: 1, sort: 1, display: 1 } },
};

let game: ReturnType<typeof testWindows>;
const wear = (index: number, itemId: number, more: object = {}) => {
  const config = tables.item[itemId as 1] as never;
  gd.player.equipInfo[index] = Object.assign(new EquipGridData(), { index, itemId, lid: new Long(index, 0), config, ...more });
};
beforeEach(() => {
  game = testWindows(tables);
  Object.assign(gd.bag, { getCount: () => 0, bagDic: {}, itemList: [] });
});
afterEach(() => {
  game.close();
  vi.restoreAllMocks();
});

it('adds the sockets of a level behind those of the piece', () => {
  wear(3331, 1, { zhuLingLevel: 5 });
  expect(socketsOf(3331).map(({ bSpecBg }) => bSpecBg)).toEqual([false, false, false, true, true]);
  expect(socketsOf(3332)).toEqual([]);
});

const [off, first, second] = ['ui:star.off', 'ui:star.on', 'ui:star.on:E59BFF'];
it.each([
  [0, [off, off, off, off, off], '5阶激活\n孔位+2'],
  [3, [first, first, first, off, off], '5阶激活\n孔位+2'],
  [5, [first, first, first, first, first], '孔位+2'],
  [6, [second, first, first, first, first], '孔位+2'],
  [10, [second, second, second, second, second], '孔位+2'],
])('marks level %i', (level, pips, note) => {
  expect([pipsOf(level), socketNote(3331, level).replace(/<[^>]+>/g, '')]).toEqual([pips, note]);
  expect(socketNote(3332, level)).toBe('');
});

it('keeps names and values of demon pieces apart, and shows all that the next level adds in its colour', () => {
  wear(3331, 1, { zhuLingLevel: 1 });
  expect(game.open(GuJianEquipPanel).txt_gains.text).toBe('生命 10');
  const page = game.open(GuJianEquipUpPanel, null, 5001);
  const labels = (page.att_cur.viewport as Group).children.filter(part => part instanceof Label);
  const inked = labels.filter(({ runs }) => runs[0]?.color === 0x500000).map(({ text }) => text);
  expect([page.att_cur.text, inked]).toEqual(['生命 5 › 9 生命加成 › 5%', ['9', '5%']]);
});

it('shows an empty slot without buttons, and the suits of what is worn', () => {
  wear(3341, 3);
  const page = game.open(GuJianEquipPanel);
  expect([page.txt_empty.visible, page.btn_strengthen.visible, page.btn_suit1.visible, page.btn_suit2.visible]).toEqual([
    ...[true, false, false, true],
  ]);
  game.tap(page.list_below.cells[0]!);
  expect([page.txt_name.text, page.btn_strengthen.visible, page.list_sides.selectedIndex]).toEqual(['剑3341', true, -1]);
});

it('marks a piece as long as the bag holds what strengthens it', () => {
  wear(3331, 1);
  gd.forge.mineStrength = { fightValue: 0, list: { 3331: { index: 3331, level: 1, luck: 0, cindex: 0, roletype: 1 } } };
  const page = game.open(GuJianEquipPanel);
  const dots = [0, 1, 0].map(count => {
    gd.bag.getCount = () => count;
    letTell(gd.bag, 'items');
    return hasDot(page.btn_strengthen);
  });
  expect(dots).toEqual([false, true, false]);
});

it.each([
  [0, '(下级：生命：5)', true],
  [1, '生命：5 (下级：生命：9)', true],
  [2, '生命：9', false],
])('compares strengthen level %i with the next one', (level, text, canRise) => {
  wear(3331, 1);
  gd.forge.mineStrength = { fightValue: 0, list: { 3331: { index: 3331, level, luck: 0, cindex: 0, roletype: 1 } } };
  const dialog = game.open(GuJianQHDialog, new UIData(tables.item[1]));
  expect([dialog.txt_gains.text, dialog.btn_up.enabled]).toEqual([text, canRise]);
});

it('begins with the first free socket and sets the chosen rune there', () => {
  const sent: unknown[] = [];
  vi.spyOn(FuwenModel.ins(), 'send1').mockImplementation((lid, itemId, slot, place) => void sent.push([String(lid), itemId, slot, place]));
  vi.spyOn(FuwenModel.ins(), 'send2').mockImplementation((slot, place) => void sent.push([slot, place]));
  wear(3331, 1, { fuwenList: [{ place: 1, itemId: RUNE }] });
  gd.bag.itemList = [{ lid: new Long(9, 0), itemId: RUNE, count: 1, gridIndex: 0 }];
  const page = game.open(GuJianFuWenPanel);
  game.tap(page.btn_inlay);
  gd.bag.chooseSocket(1, 3331);
  game.pass();
  expect([page.btn_out.visible, page.btn_replace.enabled]).toEqual([true, false]);
  game.tap(page.btn_out);
  expect(sent).toEqual([
    ['9', RUNE, 3331, 2],
    [3331, 1],
  ]);
});
