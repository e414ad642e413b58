import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { gd } from '../../core/live';
import { EquipGridData } from '../../data/EquipGridData';
import { Long } from '../../net/Long';
import { JewelryinlayModel } from '../../net/modules/JewelryinlayModel';
import { testWindows } from '../../ui/testWindows';
import '../../game/features';
import { NewBaoshiPanel } from './NewBaoshiPanel';

/** Gems: sub-type 901 at levels 1 and 2, 902 at level 1. */
const [FIRE, GREAT_FIRE, WATER] = [31, 32, 33];
const groove = (index: number) => ({ type: 1, group: 901 + index, groove: index, cost: '7#1' });
const tables = {
  global: { 135610: { value: '1#5' } },
  gemSet: { 1: { 0: groove(0), 1: groove(1) }, 5: { 0: groove(0) } },
  item: { 7: {}, 11: { 2: '刀' }, [FIRE]: { 4: 1, 8: 901 }, [GREAT_FIRE]: { 4: 2, 8: 901 }, [WATER]: { 4: 1, 8: 902 } },
};
const hold = (...gems: number[]) => {
  gd.bag.itemList = gems.map(itemId => ({ lid: new Long(itemId, 0), itemId, count: 1, gridIndex: 0 }));
};

let game: ReturnType<typeof testWindows>;
beforeEach(() => {
  game = testWindows(tables);
  hold();
  gd.player.equipInfo[1] = Object.assign(new EquipGridData(), { index: 1, itemId: 11 });
  gd.baoshi.initWearData([{ equipIndex: 1, index: 0, jewelryId: FIRE }]);
  gd.baoshi.initOpenIngData([
    { equipIndex: 1, grooveIndex: 0 },
    { equipIndex: 5, grooveIndex: 0 },
  ]);
});
afterEach(() => {
  game.close();
  vi.restoreAllMocks();
});

it.each([
  ['an equal gem', [FIRE], false, false],
  ['a better gem', [GREAT_FIRE], true, true],
  ['a gem for a closed groove', [WATER], false, false],
  ['a gem for a free groove', [WATER], true, true, 1],
  ['a gem that is worn beside the free groove', [FIRE], false, false, 1],
])('offers %s', (_, gems, better, listed, open = 0) => {
  hold(...(gems as number[]));
  if (open) gd.baoshi.openIngData[1] = [0, 1];
  expect([gd.baoshi.checkPosHint(1, 1), gd.baoshi.getHintSubtype(1)[0].includes('1')]).toEqual([better, listed]);
});

it('has a dot for a groove that can be opened, and for what lies in the bag at login', () => {
  gd.serv.enterComp = true;
  const lit = (held: Record<number, number>) => {
    gd.bag.itemCount = held;
    gd.angler.checkBaoshiHint();
    return [gd.angler.baoshiHint, gd.angler.baoshiHint1];
  };
  expect([lit({}), lit({ 7: 1 })]).toEqual([
    [false, false],
    [true, true],
  ]);
  gd.angler.prepareCheckAll();
  expect(gd.angler.checkFuncQueue).toContain('checkBaoshiHint');
});

it('sets a gem with two taps into its own groove, and takes one out', () => {
  const sent: unknown[][] = [];
  vi.spyOn(JewelryinlayModel.ins(), 'send1').mockImplementation((...args) => void sent.push(args));
  vi.spyOn(JewelryinlayModel.ins(), 'send2').mockImplementation((...args) => void sent.push(args));
  hold(GREAT_FIRE, WATER);
  const page = game.open(NewBaoshiPanel);
  const [first, second] = page.list_gems.cells;
  for (const cell of [first!, second!, second!]) game.tap(cell);
  expect(sent.map(String)).toEqual([`${WATER},${WATER},1,1`]);
  sent.length = 0;
  const [worn] = page.list_grooves.cells;
  for (const cell of [worn!, worn!]) game.tap(cell);
  expect(sent).toEqual([[0, 1]]);
  game.pass();
  expect(page.list_gems.cells.filter(cell => cell.data?.itemId).map(cell => cell.data?.itemId)).toEqual([GREAT_FIRE]);
});
