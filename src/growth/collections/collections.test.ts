import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { indexes } from '../../config/indexes';
import { gd } from '../../core/live';
import { UIData } from '../../core/UIData';
import { heard, requests } from '../../data/testGame';
import { ExclusiveModel } from '../../net/modules/ExclusiveModel';
import { testWindows } from '../../ui/testWindows';
import { Logic } from '../../util/Logic';
import '../hints';
import '../../ui/hints/hintWorld';
import type { BookPageCell } from './cells';
import { XiangYaoPuPanel } from './XiangYaoPuPanel';

const FAILS = 2;
const entry = (id: number, pages: string, more: object = {}) => {
  const [page1, page2, page3] = pages.split('.').map(Number);
  return { id, type: 1, page1, page2, page3, name: `图${id}`, cost: '7#2', attribute: '1#5', suitAttribute: '1#9', ...more };
};
const rows = [
  entry(1, '1.1.1', { cost: '8#1', link: '1#9' }),
  entry(2, '2.1.1', { upgrada: 3, cost: '8#1' }),
  entry(3, '2.1.1', { cost: '8#1|7#1' }),
  entry(4, '2.1.2', { condition: FAILS }),
  entry(5, '2.2.1', { cost: '8#1' }),
  ...Array.from({ length: 10 }, (_, at) => entry(11 + at, '3.1.1')),
];
const table = Object.fromEntries(rows.map(row => [row.id, row])) as never;

let game: ReturnType<typeof testWindows>;
const held: Record<number, number> = {};
beforeEach(() => {
  game = testWindows({
    conditions: { [FAILS]: { conditionType: 1, conditionParam: 999 } },
    item: { 7: {}, 8: {} },
    attribute_score: { 1: { description: '生命', type: 1, sort: 1, display: 1 } },
    tujian1: indexes.tujianIds!.tujian1!(table),
    tujian1id: indexes.tujianIds!.tujian1id!(table),
  });
  Object.assign(held, { 7: 0, 8: 0 });
  Object.assign(gd.bag, { getCount: (id: number) => held[id] ?? 0 });
});
afterEach(() => {
  game.close();
  vi.restoreAllMocks();
});

const collect = (eid: number[], level: number[]): void => gd.tujian.updateTuJianData([{ type: 1, eid, level }]);
const row = (id: number) => rows.find(one => one.id === id) as never;

it('marks the pages on which the player can do something', () => {
  const told = heard(gd.tujian);
  held[8] = 1;
  collect([1, 2, 3], [1, 3, 0]);
  expect(gd.tujian.tujianConfigRedInfo[1]).toEqual({ 2: { 2: { 1: 1 } } }); // done, at its highest level, for women, and one
  gd.player.sex = 1;
  gd.tujian.updateSingleTuJianData({ type: 1, eid: 2, level: 2 });
  expect(gd.tujian.tujianConfigRedInfo[1]).toEqual({ 2: { 1: { 1: 1 }, 2: { 1: 1 } } });
  expect([gd.tujian.checkConfigRedState(1, 2), gd.tujian.checkConfigRedState(1, 2, 1, 2)]).toEqual([true, false]);
  expect(told.at(-1)).toEqual(['levels']);
});

it('counts a suit by its weakest entry, and only what is active', () => {
  collect([2, 3], [3, 0]);
  expect(gd.tujian.checkGroupSuitInfo(row(2))).toEqual({ state: false, count: 1, max: 2, lv: 0 });
  collect([2, 3], [3, 1]);
  expect([gd.tujian.checkGroupSuitInfo(row(3)), gd.tujian.getActiveNum(2)]).toEqual([{ state: true, count: 2, max: 2, lv: 1 }, 2]);
  expect(gd.tujian.findWjhCfg(2)?.id).toBe(5);
  const total = (): string => gd.tujian.getAttrStrByType(1).replace(/<[^>]*>/g, '');
  const both = total();
  collect([2, 3], [3, 0]);
  expect([both, total()]).toEqual(['生命：10', '生命：5']);
});

it('opens the book on what can be done, activates it, and goes on to the next', () => {
  const sent = requests(ExclusiveModel.ins(), 'send3');
  const link = vi.spyOn(Logic, 'checkLinkOpen2').mockImplementation(() => {});
  const page = game.open(XiangYaoPuPanel);
  expect([page.btn_jh.label, page.list_tujian.selectedItem]).toEqual(['前往获取', row(1)]);
  game.tap(page.btn_jh);
  held[8] = 1;
  collect([1, 3], [1, 1]);
  game.pass(100);
  expect([page.btn_jh.label, page.list_tujian.selectedItem, page.list_tab.data.length]).toEqual(['激 活', row(2), 2]);
  game.tap(page.btn_jh);
  gd.tujian.updateSingleTuJianData({ type: 1, eid: 2, level: 3 });
  held[8] = 0; // the bag tells of it after the book
  game.pass(100);
  expect([page.btn_jh.label, page.btn_jh.enabled, link.mock.calls, sent]).toEqual(['已满级', false, [['1#9']], [['send3', 2]]]);
});

it('puts out the dots of what the bag no longer pays for', () => {
  held[8] = 1;
  collect([1], [1]);
  const page = game.open(XiangYaoPuPanel);
  const isLit = ({ img_red }: BookPageCell) => img_red.visible;
  const dots = () => [page.list_radio, page.list_tab, page.list_tujian].map(list => (list.cells as BookPageCell[]).some(isLit));
  const before = dots();
  held[8] = 0;
  gd.bag.itemsChanged();
  game.pass();
  expect([before, dots()]).toEqual([
    [true, true, true],
    [false, false, false],
  ]);
});

it('opens where a link or a reminder says', () => {
  const page = game.open(XiangYaoPuPanel, new UIData(null, 12, 2, 2));
  expect(page.list_tujian.selectedItem).toBe(row(5));
  expect(game.open(XiangYaoPuPanel, new UIData(row(3), 12), 5001).list_tujian.selectedItem).toBe(row(3));
});

it('brings the entry into sight for which it opens, also in a last row that has room left', () => {
  const page = game.open(XiangYaoPuPanel, new UIData(row(20), 12));
  game.pass();
  const cell = page.list_tujian.cells[9]!;
  const [top, bottom] = [0, cell.height].map(y => cell.localToGlobal(0, y).y - page.scr_main.localToGlobal().y);
  expect([top! >= 0, bottom! <= page.scr_main.height]).toEqual([true, true]);
});
