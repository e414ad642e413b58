import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { gd } from '../../core/live';
import { EquipGridData } from '../../data/EquipGridData';
import { letTell } from '../../data/letTell';
import { QianghuaModel } from '../../net/modules/QianghuaModel';
import { testWindows } from '../../ui/testWindows';
import '../../game/features';
import { slotLevel } from '../ForgeData';
import { NiepanPop2, starsOf } from './NiepanPop2';

const STONE = 7;
const step = { type: 1, condition: 1, cost: `${STONE}#1`, probability: 8550, attribute: '1#5' };
/** Takes more than a piece does beside it. */
const dear = { ...step, cost: `${STONE}#50` };
const tables = {
  conditions: { 1: { conditionType: 1, conditionParam: 0 } },
  item: { 11: { 2: '刀' }, 12: { 2: '甲' }, 13: { 2: '靴' }, [STONE]: {} },
  strengthen: { 1: { 1: step, 2: step, 3: step }, 5: { 1: dear, 2: step, 3: step }, 6: { 1: step } },
  attribute_score: { 1: { description: '生命', type: 1, sort: 1, display: 1 } },
};

let game: ReturnType<typeof testWindows>;
let page: NiepanPop2;
const sent: number[] = [];

beforeEach(() => {
  game = testWindows(tables);
  Object.assign(gd.bag, { getCount: () => 99 });
  sent.length = 0;
  vi.spyOn(QianghuaModel.ins(), 'send3').mockImplementation(slot => void sent.push(Number(slot)));
  for (const [slot, itemId] of [
    [1, 11],
    [5, 12],
    [6, 13],
  ] as const)
    gd.player.equipInfo[slot] = Object.assign(new EquipGridData(), { index: slot, itemId });
  gd.forge.mineStrength = { fightValue: 0, list: { 6: slotLevel(6, 1) } };
  page = game.open(NiepanPop2);
});
afterEach(() => {
  game.close();
  vi.restoreAllMocks();
});

/** The zone's answer to an attempt. */
function answer(slot: number, level: number, result = 1): void {
  const strengthenBean = { index: slot, configId: level, blessingValue: 0 };
  gd.forge.setReinForceChange({ fightValue: 0, strengthenBean, result, type: 1, heroId: null as never });
  game.pass();
}

it('moves on to the lowest piece that can rise, unless the player chose one', () => {
  expect([page.lists.selectedIndex, page.txt_gailv.text]).toEqual([0, '强化成功率85.5%']);
  answer(1, 1);
  expect(page.lists.selectedIndex).toBe(1);
  game.tap(page.lists.cells[0]!);
  answer(1, 2);
  expect(page.lists.selectedIndex).toBe(0);
});

it('passes over a piece that can be paid no more once the zone has told what the last one has cost', () => {
  answer(1, 1);
  const before = page.lists.selectedIndex;
  gd.bag.getCount = () => 49;
  letTell(gd.bag, 'items');
  game.pass(150);
  expect([before, page.lists.selectedIndex]).toEqual([1, 0]);
});

it('ends at the last level', () => {
  game.tap(page.lists.cells[2]!);
  expect([page.upBtn.enabled, page.txt_no0.text, page.txt_gailv.text]).toEqual([false, '已满级', '当前强化已达上限']);
  game.tap(page.upBtn);
  expect(sent).toEqual([]);
});

it('repeats while the button is held and each attempt succeeds', () => {
  page.upBtn.emit('begin', {} as never);
  game.pass(900);
  expect(sent).toEqual([]);
  game.pass(100);
  expect(sent).toEqual([1]);
  answer(1, 1);
  game.pass(200);
  expect(sent).toEqual([1, 5]);
  answer(5, 0, 2);
  game.pass(2000);
  expect(sent).toEqual([1, 5]);
  page.upBtn.emit('end', {} as never);
  answer(5, 1);
  game.pass(2000);
  expect(sent).toEqual([1, 5]);
});

it.each([
  [0, 0, 1],
  [10, 10, 1],
  [11, 1, 2],
  [55, 5, 5],
])('shows level %i as %i stars of tier %i', (level, lit, tier) => {
  const stars = starsOf(level);
  expect(stars.filter(star => star === `icon_lvse_0${tier}`)).toHaveLength(lit);
  expect(stars.filter(star => star === `icon_lvse_0${tier}_2`)).toHaveLength(10 - lit);
});
