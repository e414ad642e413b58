import { afterEach, beforeEach, expect, it } from 'vitest';
import { gd } from '../../core/live';
import { letTell } from '../../data/letTell';
import { requests } from '../../data/testGame';
import { SoulPetModel } from '../../net/modules/SoulPetModel';
import { testWindows } from '../../ui/testWindows';
import '../../ui/hints/hintWorld';
import { SoulPetPanel } from './SoulPetPanel';

const tables = {
  item: { 7: { 0: 7, 2: '灯灵兔' } },
  buff: { 501: { name: '夜视' } },
  huaxing: {
    1: { type: 4, attribute: '1#5', cost: '7#1', maxuse: 4, buffers: 501 },
    2: { type: 5, attribute: '1#9', cost: '7#1', maxuse: 1 },
  },
  attribute_score: { 1: { description: '生命', type: 1, sort: 1, display: 1 } },
};

let game: ReturnType<typeof testWindows>;
beforeEach(() => {
  game = testWindows(tables);
  Object.assign(gd.bag, { getCount: () => 1 });
});
afterEach(() => game.close());

it.each([
  [0, '激 活', false, false],
  [3, '升 级', true, false],
  [4, '', true, true],
])('at level %i offers "%s"', (level, label, canTurn, isLast) => {
  gd.soulPet.setInfo([{ type: 4, level }]);
  const page = game.open(SoulPetPanel);
  expect([page.btn_sj.visible ? page.btn_sj.label : '', page.btn_hh.visible, page.txt_max.visible]).toEqual([label, canTurn, isLast]);
  expect(gd.soulPet.checkHintByType(4)).toBe(!isLast);
});

it('leaves the pet standing while the bag changes', () => {
  const page = game.open(SoulPetPanel);
  const [pet] = page.modelGro.children;
  letTell(gd.bag, 'items', true);
  expect([pet?.disposed, page.modelGro.children[0] === pet]).toEqual([false, true]);
});

it('hides the skill of a kind that has none, and asks for the chosen kind', () => {
  const sent = requests(SoulPetModel.ins(), 'send4');
  const page = game.open(SoulPetPanel);
  const skills = [page.grp_buff.visible];
  game.tap(page.list_sz.cells[1]!);
  skills.push(page.grp_buff.visible);
  game.tap(page.btn_sj);
  expect([skills, sent]).toEqual([[true, false], [['send4', 5]]]);
});
