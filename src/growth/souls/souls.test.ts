import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { gd } from '../../core/live';
import { GuanzhuupgradeModel } from '../../net/modules/GuanzhuupgradeModel';
import { testWindows } from '../../ui/testWindows';
import '../../ui/hints/hintWorld';
import { GuanZhuUpPanel } from './GuanZhuUpPanel';

const row = (cost?: string) => ({ name: '星', cost, attribute: '1#5' });
const group = { 0: { 0: row(), 1: row('7#1') }, 1: { 0: row() } };

let game: ReturnType<typeof testWindows>;
beforeEach(() => {
  game = testWindows({
    guanzhu: { 1: group, 2: group, 3: group, 4: group, 5: group, 6: group },
    attribute_score: { 1: { description: '生命', type: 1, sort: 1, display: 1 } },
    item: { 7: {} },
  });
});
afterEach(() => {
  game.close();
  vi.restoreAllMocks();
});

it('brings the weakest group to the front, turns the shorter way and infuses nothing meanwhile', () => {
  const sent: unknown[] = [];
  vi.spyOn(GuanzhuupgradeModel.ins(), 'send1').mockImplementation(group => void sent.push(group));
  gd.player.setGuanZhuUp([1, 2].map(group => ({ group, rank: 0, level: 1 })));
  const page = game.open(GuanZhuUpPanel);
  expect(page.btn_up.label).toBe('灌注');
  game.tap(page.btn_up);
  const cells = page.group_items.children;
  game.tap(cells[0]!); // the first group stands in the fifth place: two steps on
  game.pass(450);
  game.tap(page.btn_up);
  game.pass(100);
  game.pass(400);
  game.tap(page.btn_up);
  expect([sent, page.btn_up.label]).toEqual([[3, 1], '进阶']);
  game.tap(page.btn_left);
  game.pass(450);
  game.tap(page.btn_up);
  expect(sent).toEqual([3, 1, 2]);
});
