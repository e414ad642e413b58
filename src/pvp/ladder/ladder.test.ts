import { beforeEach, expect, it, vi } from 'vitest';
import { cm, gd, uim } from '../../core/live';
import { clock } from '../../engine/clock';
import { DuplicateModel } from '../../net/modules/DuplicateModel';
import { TiantiModel } from '../../net/modules/TiantiModel';
import { hintWorld } from '../../ui/hints/hintWorld';
import { qualifiers, starSigns } from './TianTiPop_tt';
import { placeRewards, tierRewards } from './tiers';

beforeEach(() => {
  hintWorld();
  Object.assign(uim, { hide: () => {} });
  clock.freeze();
  return () => clock.release();
});
const info = { rankStage: 1, point: 0, star: 0, attendCount: 0, sucCount: 0, leftCount: 1, hasBuyCount: 0, recoverCountDown: 0 };

it('asks for the ladder again once an attempt must have recovered', () => {
  const ask = vi.spyOn(TiantiModel.ins(), 'send1').mockReturnValue(undefined as never);
  gd.tianti.setTiantiInfo({ ...info, recoverCountDown: 120 });
  clock.advance(3 * 60_000);
  expect(ask).not.toHaveBeenCalled();
  clock.advance(60_000);
  clock.advance(600_000);
  expect(ask).toHaveBeenCalledTimes(1);
});

it('enters a found match by itself, unless that was called off', () => {
  const enter = vi.spyOn(DuplicateModel.ins(), 'send17').mockReturnValue(undefined as never);
  const match = { targetList: [], duplicateId: 1401, uniqueDuplicateId: 77 };
  gd.tianti.setEnemyInfo(match);
  clock.advance(4000);
  expect(enter.mock.calls.map(([unique, id]) => [Number(unique), id])).toEqual([[77, 1401]]);
  gd.tianti.setEnemyInfo(match);
  gd.tianti.isClose = true;
  clock.advance(4000);
  expect(enter).toHaveBeenCalledTimes(1);
  gd.tianti.setEnemyInfo(match);
  gd.tianti.enterMatch(); // as the page does: the fight may be over when the store looks
  clock.advance(4000);
  expect(enter).toHaveBeenCalledTimes(2);
});

it('lists every paid place, and only tiers that ask for points', () => {
  const rows = [
    { type: 1, needPoints: 0 },
    { type: 1, needPoints: 100 },
    ...[{ ranking: '1#1' }, { ranking: '2#3' }, { ranking: '4#10' }].map(row => ({ type: 2, ...row })),
  ];
  cm.biqiReward = Object.fromEntries(rows.map((row, at) => [at, { reward: String(at), ...row }]));
  expect(tierRewards()).toHaveLength(1);
  expect(placeRewards().map(({ reward }) => reward)).toEqual(['2', '3', '3', ...Array(7).fill('4')]);
});

it('writes stars and how many get into the race', () => {
  expect(starSigns(2, 5)).toBe('★★☆☆☆');
  const race = (paired: boolean, newCrossCount: number, kuafuNum: number) => {
    Object.assign(gd.peakRace, { isMidKuafu: () => paired, newCrossCount, kuafuNum });
    return qualifiers();
  };
  expect([race(true, 8, 0), race(true, 9, 0), race(false, 0, 4), race(false, 0, 5)]).toEqual([48, 32, 48, 64]);
});
