import { afterEach, beforeEach, expect, it } from 'vitest';
import { gd } from '../core/live';
import { clock } from '../engine/clock';
import { closed, hintWorld } from '../ui/hints/hintWorld';

beforeEach(() => clock.freeze());
afterEach(() => clock.release());

it.each([
  ['the first treasure of the day', { count: 0, juBaoTime: 0 }, true],
  ['one that is still gathered', { count: 1, juBaoTime: 101 }, false],
  ['one that is ready', { count: 1, juBaoTime: 100 }, true],
  ['none left', { count: 3, juBaoTime: 0 }, false],
  ['more with the power, at once', { count: 4, juBaoTime: 101, hasJuBaoPower: true }, true],
])('treasure gathering: %s', (_, state, lit) => {
  hintWorld({ global: { 135312: { value: '3' }, 135314: { value: '9#2' } } });
  gd.serv.servertime = 100_000;
  Object.assign(gd.jubao, state);
  gd.angler.checkJuBaoHit();
  expect(gd.angler.jubaoHint).toBe(lit);
});

it('opens the ancient store for a first look, a refresh or a free offer', () => {
  const tables = { global: { 135503: { value: '7#1' } }, storeshanggu: { 1: { sellId: 5 }, 2: { sellId: 0 } } };
  const lit = (firstOpen: boolean, held: Record<number, number>, ...offers: [cfgId: number, state: number][]): unknown[] => {
    hintWorld(tables, held);
    gd.shanggu.firstOpen = firstOpen;
    gd.shanggu.listData = offers.map(([cfgId, state]) => ({ cfgId, state, itemId: 0, itemCount: 0 }));
    return [gd.angler.checkShangGuHint(), gd.angler.miZangRefresh];
  };
  expect([lit(true, {}), lit(false, { 7: 1 }), lit(false, {}, [1, 0], [2, 1]), lit(false, {}, [2, 0])]).toEqual([
    [true, false],
    [true, true],
    [false, false],
    [true, false],
  ]);
  hintWorld(closed(766, 5));
  gd.angler.shangGuHint = gd.angler.miZangRefresh = true;
  expect([gd.angler.checkShangGuHint(), gd.angler.shangGuHint, gd.angler.miZangRefresh]).toEqual([false, true, false]);
});

it('refreshes the secret shop for nothing after a while, or for an item', () => {
  hintWorld({ activitys: { 5: { param: '0|60|7#1' } } });
  gd.serv.servertime = 100_000;
  const lit = (flushTime: number): boolean => {
    gd.store.sm_storeData1 = { activityId: 5, flushList: [], buyCountList: [], totalCount: [], flushTime };
    return gd.angler.checkSMRed(false);
  };
  expect([lit(40), lit(41)]).toEqual([true, false]);
  gd.bag.itemCount = { 7: 1 };
  expect(lit(41)).toBe(true);
});
