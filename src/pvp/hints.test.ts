import { expect, it } from 'vitest';
import { gd } from '../core/live';
import { answer, closed, hintWorld } from '../ui/hints/hintWorld';

it('counts the attempts of the ladder that was asked for', () => {
  hintWorld(closed(590));
  gd.tianti.tiantiInfo = { leftCount: 1 } as never;
  gd.angler.checkTianTiData();
  const own = gd.angler.tianti_times;
  gd.angler.checkTianTiData(true, 1);
  expect([own, gd.angler.tianti_times]).toEqual([0, 1]);
});

it('offers instances of the alliance war that were not fought yet', () => {
  hintWorld();
  const lit = (all: number[], own: number[], enemy: number[], done: number[]): boolean => {
    Object.assign(gd.fightLeague, { fldupIds: all, duplicateIds: own, emduplicateIds: enemy, dupIds: done });
    gd.angler.checkZhanMenghint();
    return gd.angler.zhanMengHint;
  };
  expect([lit([1], [], [], []), lit([1], [1], [], []), lit([1], [], [1], []), lit([1], [1], [], [1])]).toEqual([false, true, true, false]);
});

it('calls to the nests who has none, and everybody whose reward waits', () => {
  hintWorld();
  const lit = (owns: boolean, status = 0): boolean => {
    answer(gd.mochao, { isPlayTime: () => true, getMyMoChaoData: () => (owns ? {} : undefined) });
    gd.mochao.myMoChaoInfo = { lootCount: 1 } as never;
    gd.mochao.moChaoRewardInfo = { 1: { jiFenId: 1, status } };
    gd.angler.checkMoChaoJiFenHint();
    return gd.angler.mochaoJiFenHint;
  };
  expect([lit(false), lit(true), lit(true, 1)]).toEqual([true, false, true]);
});
