import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { gd } from '../../core/live';
import { RefineModel } from '../../net/modules/RefineModel';
import { testWindows } from '../../ui/testWindows';
import '../../game/features';
import { refineSuits } from '../../util/common/refineSuits';
import { NewForgePop_jl } from './NewForgePop_jl';

const STONE = 7;
const HAMMER = 8;
const row = (more: object = {}) => ({ condition: 1, cost: `${STONE}#2`, chance: 5000, attribute: '1#5', ...more });
const slots = { 1: row(), 2: row({ choiceCost: `${HAMMER}#1` }) };
const tables = {
  conditions: { 1: { conditionType: 1, conditionParam: 0 }, 2: { conditionType: 1, conditionParam: 999 } },
  item: { [STONE]: {}, [HAMMER]: { 2: '金锤' } },
  refines: { 1: slots, 4: { 1: row({ condition: 2, showCondition: '还早' }) }, 5: slots },
  refineSuit: {
    1: { id: 1, name: '甲', level: 2, equipSlot: '1#5' },
    2: { id: 2, name: '乙', level: 5, equipSlot: '1#5' },
  },
  attribute_score: { 1: { description: '生命', type: 1, sort: 1, display: 1 } },
};

let game: ReturnType<typeof testWindows>;
let page: NewForgePop_jl;
const sent: unknown[][] = [];
const refined = (levels: Record<number, number>, roleType = 1) =>
  gd.forge.setRefineInfo({
    roleType,
    fightValue: 0,
    refineInfoList: Object.entries(levels).map(([slot, refileLevel]) => ({ equipSlot: Number(slot), refileLevel })),
  });

beforeEach(() => {
  game = testWindows(tables);
  Object.assign(gd.bag, { itemCount: {}, getCount: () => 99 });
  sent.length = 0;
  vi.spyOn(RefineModel.ins(), 'send2').mockImplementation((...args) => void sent.push(args));
  page = game.open(NewForgePop_jl);
});
afterEach(() => {
  game.close();
  vi.restoreAllMocks();
});

it('pays for protection only where a level can be protected', () => {
  page.protect(1);
  game.tap(page.upBtn);
  refined({ 1: 1 });
  game.pass();
  expect(page.txt_cost2.text).toContain('金锤*1');
  game.tap(page.upBtn);
  refined({ 1: 2 });
  game.pass();
  expect([page.upBtn.label, page.upBtn.enabled, page.txt_attr1.text]).toEqual(['已满级', false, '已满级']);
  game.tap(page.upBtn);
  expect(sent).toEqual([
    [1, 1, 0],
    [1, 1, 1],
  ]);
});

it('says why a slot is closed and stays where it was', () => {
  game.tap(page.lists.cells[1]!);
  expect([page.selectIndex, game.notices.at(-1)]).toEqual([0, ['err', '还早']]);
  game.tap(page.lists.cells[2]!);
  expect(page.selectIndex).toBe(2);
});

it.each([
  ['no slot', {}, ['甲 (0/2)', '乙 (0/2)']],
  ['one short', { 1: 3, 5: 1 }, ['甲 (1/2)', '乙 (0/2)']],
  ['the first suit', { 1: 3, 5: 3 }, ['甲 (2/2)', '乙 (0/2)']],
  ['the last suit', { 1: 9, 5: 9 }, ['乙 (2/2)', '乙 (2/2)']],
])('tells of suits at %s', (_, levels, titles) => {
  refined(levels);
  expect(refineSuits(1).map(suit => suit?.title.replace(/<[^>]*>/g, ''))).toEqual(titles);
});
