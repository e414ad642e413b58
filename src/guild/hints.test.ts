import { expect, it } from 'vitest';
import { gd } from '../core/live';
import { FAILS, hintWorld } from '../ui/hints/hintWorld';
import type { RedPacket } from './union/UnionData';

it('calls to the guild boss that can be summoned, comes or is there', () => {
  const stages = { 1: { monsters: 71, item: '7#3', upper: 50 }, 2: { monsters: 72, item: '8#1', upper: 50 } };
  hintWorld({ duplicate: { 5: { id: 5, duplicateType: 75 } }, duplicatehh: { 5: stages } }, { 7: 2, 8: 1 });
  const lit = (state: number, process: number, held = 2): boolean => {
    gd.union.unionBossDic = { 71: { state, process } };
    gd.bag.itemCount[7] = held;
    gd.angler.checkUnionBossHint();
    return gd.angler.unionBossHint;
  };
  expect([lit(0, 49), lit(0, 50), lit(1, 0), lit(0, 0, 3)]).toEqual([false, true, true, true]);
});

it('donates an item while the player has one and may', () => {
  const told = hintWorld({ unionContribution: { 2: { cost: '7#5' } } }, { 7: 1 });
  const lit = (): boolean => {
    gd.angler.checkUnionDonateHint();
    return gd.angler.unionDonateHint;
  };
  gd.union.leftItemDonateCount = 1;
  expect([lit(), told.length]).toEqual([false, 0]);
  gd.union.haveUnion = true;
  expect([lit(), told.length]).toEqual([true, 1]);
  gd.union.leftItemDonateCount = 0;
  expect(lit()).toBe(false);
});

it('tells missions of the guild from the demon hunt, and passes over hidden ones', () => {
  hintWorld({ mission: { 1: { 1: { showcondition: FAILS }, 2: {} }, 2: { 3: {} } } });
  const done = (id: number, status = 1) => ({ id, status, progress: 0 });
  gd.lilian.missionTaskData = { 1: [done(1), done(2, 2)], 2: [done(3)] };
  gd.angler.checkGuildTaskHint();
  expect([gd.angler.guildTaskHint, gd.angler.moJiangHint]).toEqual([false, true]);
});

it('shows red packets that are neither taken nor empty', () => {
  hintWorld();
  gd.union.haveUnion = true;
  const lit = (...packets: [taken: boolean, empty: boolean][]): number => {
    gd.union.unionRedPackList = packets.map(([isGet, isNull]) => ({ isGet, isNull }) as RedPacket);
    gd.angler.checkUnionAngler();
    return gd.angler.union_redpackage;
  };
  expect([lit([true, false], [false, true]), lit([false, false])]).toEqual([0, 1]);
});
