import { beforeEach, expect, it } from 'vitest';
import { gd, uim } from '../../core/live';
import { hintWorld } from '../../ui/hints/hintWorld';
import { DaKuafuType } from '../cross/matchKinds';
import { scoresNow } from './KuafuHonourBattleTitle';

beforeEach(() => {
  hintWorld();
  Object.assign(uim, { show: () => undefined });
});

it('lets the player wait for one kind of battle at a time, and for strongholds besides', () => {
  const { honourbattle } = gd;
  honourbattle.panelInfo = { matchState: 0 };
  honourbattle.wzzbCountInfo = { matchState: 1 } as never;
  const after = (matchType: number) => {
    honourbattle.updateMatchState({ matchType, matchState: 1 });
    return [honourbattle.panelInfo!.matchState, honourbattle.wzzbCountInfo!.matchState, honourbattle.qzjdmatchState];
  };
  expect([after(DaKuafuType.qdjd), after(DaKuafuType.ryzc), after(DaKuafuType.wzzb2)]).toEqual([
    [0, 1, 1],
    [1, 0, 1],
    [0, 1, 1],
  ]);
});

it('shows the own points first, whatever the colour of the team', () => {
  gd.honourbattle.qzjdtotalscore = { redScore: 7, blueScore: 4 };
  Object.defineProperty(gd.map, 'config', { value: { cls: 61 }, configurable: true });
  const scores = [1, 2].map(team => {
    gd.honourbattle.qzjdmayinfo = { team } as never;
    return scoresNow();
  });
  expect(scores).toEqual([
    [7, 4],
    [4, 7],
  ]);
});

it('tells who has won by the points of the sides, whoever was the best, and nothing to who had no side', () => {
  const { honourbattle } = gd;
  const rankList = [
    [2, 50],
    [1, 40],
    [1, 30],
  ].map(([camp, score], at) => ({ rank: at + 1, roleName: '侠', serverName: '', camp: camp!, score: score! }));
  const won = [1, 2, undefined].map(camp => {
    honourbattle.myCamp = camp;
    honourbattle.resultRank({ rankList });
    return honourbattle.hasWon.island;
  });
  expect(won).toEqual([true, false, undefined]);
});
