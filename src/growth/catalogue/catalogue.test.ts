import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { cm, gd } from '../../core/live';
import { UIData } from '../../core/UIData';
import { requests } from '../../data/testGame';
import { TuluModel } from '../../net/modules/TuluModel';
import { testWindows } from '../../ui/testWindows';
import '../hints';
import '../../ui/hints/hintWorld';
import { QunXiongTuLuPanel } from './QunXiongTuLuPanel';

const hero = (id: number, type = 1) => ({ id, type, name: `将${id}`, sort: id, model: 0 });
const levels = { 0: { cost: '7#1', attribute: '1#5' }, 1: { cost: '8#1', attribute: '1#9' } };
const held: Record<number, number> = {};
let game: ReturnType<typeof testWindows>;
beforeEach(() => {
  game = testWindows({
    item: { 7: {}, 8: {} },
    attribute_score: { 1: { description: '生命', type: 1, sort: 1, display: 1 } },
    tulu: { 1: hero(1), 2: hero(2), 3: hero(3), 4: hero(4, 6) },
    tuluLv: { 1: levels, 2: levels, 3: { 0: { cost: '8#9' } }, 4: levels },
    tuluEquip: { 1: { 2: { 1: { cost: '8#1' } } } },
  });
  Object.assign(held, { 7: 1, 8: 0 });
  Object.assign(gd.bag, { getCount: (id: number) => held[id] ?? 0 });
});
afterEach(() => {
  game.close();
  vi.restoreAllMocks();
});

it('follows the last hero that can rise, until the player chooses one', () => {
  const sent = requests(TuluModel.ins(), 'send3', 'send5');
  const page = game.open(QunXiongTuLuPanel);
  expect([page.txt_hero.text, page.btn_up.label]).toEqual(['将2', '激 活']);
  game.tap(page.btn_up);
  gd.tuluData.updateTuluData({ tid: 2, level: 0 });
  game.pass(100);
  expect([page.txt_hero.text, page.list_heroes.data.items.map(({ id }) => id)]).toEqual(['将1', [2, 1, 3]]);
  game.tap(page.list_heroes.cells[0]!);
  game.tap(page.btn_up);
  gd.tuluData.updateTuluData({ tid: 2, level: 1 }); // the highest: the page follows again
  game.pass(100);
  expect([page.txt_hero.text, sent]).toEqual([
    '将1',
    [
      ['send5', 2],
      ['send3', 2],
    ],
  ]);
  expect(game.open(QunXiongTuLuPanel, new UIData(cm.tulu[4]), 5001).txt_hero.text).toBe('将4');
});

it('marks the pieces that can rise', () => {
  expect([gd.tuluData.checkTuLuEquipHintByType(1), gd.tuluData.checkTuLuEquipHint(2)]).toEqual([false, false]);
  held[8] = 1;
  expect(gd.tuluData.checkTuLuEquipHintByType(1)).toBe(true);
  gd.tuluData.updateTuLuEquipInfo({ tid: 1, tuLuEquipList: [{ type: 2, level: 1 }] });
  expect([gd.tuluData.getTuLuEquipLevel(1, 2), gd.tuluData.checkTuLuEquipHintByType(1)]).toEqual([1, false]);
});
