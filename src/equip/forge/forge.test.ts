import { beforeEach, expect, it } from 'vitest';
import { gd } from '../../core/live';
import { HOLDS, hintWorld } from '../../ui/hints/hintWorld';
import { slotLevel } from '../ForgeData';
import { wornRecord } from '../wornRecord';

const STONE = 7;
const heard: [number, unknown][] = [];

/** A player who holds five stones. */
function world(tables: object = {}): void {
  hintWorld({ refines: { 1: { 1: { cost: `${STONE}#5`, condition: HOLDS } } }, ...tables }, { [STONE]: 5 });
  gd.bag.itemCount = { [STONE]: 5 };
  heard.length = 0;
  gd.forge.addObserver({ update: (id: number, data: unknown) => void heard.push([id, data]) } as never);
}
beforeEach(() => world());

it('tells a risen refine level from a failed one, for the role and the hero apart', () => {
  const change = (roleType: number, refileLevel: number) =>
    gd.forge.changeRefine({ roleType, fightValue: 9, refineInfo: { equipSlot: 1, refileLevel } });
  for (const level of [1, 1, 0, 2]) change(1, level);
  change(2, 3);
  expect(heard.map(([id, data]) => [id, (data as { result: number }).result])).toEqual([1, 0, 0, 1, 1].map(result => ['refined', result]));
  gd.forge.setRefineInfo({ roleType: 2, fightValue: 1, refineInfoList: [null, { equipSlot: 4, refileLevel: 6 }] });
  expect(gd.forge.mineRefine).toMatchObject({ list: { 1: { level: 2 } }, herolist: { 4: { level: 6, cindex: 1 } } });
  expect(gd.forge.mineRefine?.herolist).not.toHaveProperty('1');
});

it('keeps what strengthening came to, even when the change comes before the state', () => {
  const strengthenBean = { index: 5, configId: 1, blessingValue: 3 };
  gd.forge.setReinForceChange({ fightValue: 80, strengthenBean, result: 1, type: 0, heroId: null as never });
  expect(gd.forge.mineStrength).toMatchObject({ fightValue: 80, list: { 5: { level: 1, luck: 3, cindex: 2 } } });
  gd.forge.setReinForceChange({ fightValue: 80, strengthenBean: null, result: 2, type: 0, heroId: null as never } as never);
  expect(heard.map(([id]) => id)).toEqual(['strengthened']);
});

it('offers refining while there is a next level and its first item is held', () => {
  expect(gd.forge.checkRefineHint(0)).toBe(true);
  gd.bag.itemCount = { [STONE]: 4 };
  expect(gd.forge.checkRefineHint(0)).toBe(false);
  gd.bag.itemCount = { [STONE]: 99 };
  gd.forge.mineRefine = { fightValue: 0, list: { 1: slotLevel(1, 1) }, herolist: {} };
  expect([gd.forge.checkRefineHint(0), gd.forge.checkRefineHint(0, 2)]).toEqual([false, true]);
});

it('gives every artefact slot a level, and shows the infusion of a slot on whatever is put on later', () => {
  world({
    strengthenshenqi: { 1: { equipSlot: 701, level: 1 }, 2: { equipSlot: 702, level: 1 } },
    equipguanzhu: { 1: { 2: { attribute: '4#9' } } },
  });
  gd.forge.dealShenQiData([]);
  expect([gd.forge.shenQiAllLevel, gd.forge.shenQiTotalLv]).toEqual([{ 701: 0, 702: 0 }, 0]);
  gd.forge.dealGuanZhuData([{ index: 1, level: 2 }]);
  gd.player.equipInfo = { 1: { index: 1, itemId: 1 } as never };
  expect(wornRecord(1)).toMatchObject({ itemId: 1, bGuanZhu: true, guanZhuAtt: '4#9' });
  expect(heard.map(([id]) => id)).toEqual(['hints', 'artifacts', 'hints', 'infusions']);
});

it.each([
  ['7#1|5;7#9|10', 4, '7#1'],
  ['7#1|5;7#9|10', 5, '7#9'],
  ['7#1|5;7#9|10', 10, undefined],
  ['7#3&8#1', 50, '7#3&8#1'],
])('fine refining by %s costs at level %i: %s', (spec, level, cost) => {
  expect(gd.forge.getJingLianCost(level, spec)).toBe(cost);
});

it('copies an item with its lists', () => {
  world({ item: { 3: { 2: '阔刀' } } });
  const worn = { itemId: 3, extraType: [1] };
  const copy = gd.forge.cloneEquip(worn);
  copy.extraType!.push(2);
  expect([copy.config?.[2], worn.extraType]).toEqual(['阔刀', [1]]);
});
