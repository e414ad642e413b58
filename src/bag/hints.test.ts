import { expect, it } from 'vitest';
import { gd } from '../core/live';
import { clock } from '../engine/clock';
import { answer, closed, FAILS, HOLDS, hintWorld } from '../ui/hints/hintWorld';

it('tells the pages of recipes apart, and whose recipes can be made', () => {
  const page = (...ids: number[]) => ({ 1: ids.map(id => ({ id, hero: id % 2 })) });
  const compound = { 100: page(1, 2), 101: page(4), 202: page(5), 309: page(6, 7, 8), 998: page(9), 999: page(10) };
  hintWorld({ compound });
  const after = (...makeable: number[]): unknown[] => {
    answer(gd.bag, {
      checkCompoundInGroup: ({ id }: { id: number }) => makeable.includes(id),
      checkCompoundYellow: ({ id }: { id: number }) => id === 6 || id === 8,
    });
    gd.angler.checkForgeCompoundAngler();
    const { forgeCompound, forgeCompoundHeroType: by, duanzao, duanzao2, forgeCompoundYellow, forgeCompound998 } = gd.angler;
    return [forgeCompound, by.player, by.hero, duanzao, duanzao2, forgeCompoundYellow, forgeCompound998];
  };
  expect(after(10)).toEqual([0, false, false, 0, 0, 1, 0]);
  expect(after(2, 4, 5)).toEqual([1, false, true, 1, 0, 1, 0]);
  expect(after(1, 4, 6, 9)).toEqual([1, true, true, 0, 1, 0, 1]);
});

it('clears the dots of recipes even where the page is closed', () => {
  hintWorld(closed(518));
  gd.angler.forgeCompound = gd.angler.shengxiao = 1;
  gd.angler.checkForgeCompoundAngler();
  expect([gd.angler.forgeCompound, gd.angler.shengxiao]).toEqual([0, 1]);
});

it('marks items to resolve, unless that happens by itself or is hidden; it tells of changes only', () => {
  clock.freeze();
  const at = (hidden: number, autoRevole: number, condition = HOLDS): unknown[] => {
    const told = hintWorld({ global: { 39104: { value: hidden } } });
    gd.serv.servertime = 100_000;
    Object.assign(gd.bag, { autoRevole, resolveRedCon: { 7: condition }, bagDic: { 1: { itemId: 7 } } });
    gd.angler.checkResolveAngler();
    gd.angler.checkResolveAngler();
    return [gd.angler.resolveRed, told.length];
  };
  expect([at(FAILS, 0), at(HOLDS, 0), at(FAILS, 101), at(FAILS, 0, FAILS), at(FAILS, 0, 0)]).toEqual([
    [1, 1],
    [0, 0],
    [0, 0],
    [0, 0],
    [0, 0],
  ]);
  clock.release();
});
