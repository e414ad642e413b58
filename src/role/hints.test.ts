import { expect, it } from 'vitest';
import { gd } from '../core/live';
import { FAILS, hintWorld } from '../ui/hints/hintWorld';

it('rewards the goals of a trial once the one before it is done, and all goals together', () => {
  hintWorld({ trial: { 1: {}, 2: { type2: 1 } } });
  const trial = (cfgId: number, hasAllReward: boolean, ...goals: [isFinish: boolean, isTaked: boolean][]) => ({
    cfgId,
    hasAllReward,
    beans: goals.map(([isFinish, isTaked], goalId) => ({ goalId, count: 0, boxId: 0, isFinish, isTaked })),
  });
  const lit = (...trials: ReturnType<typeof trial>[]): boolean => {
    gd.player.trialInfo = trials;
    gd.angler.checkTrialHint();
    return gd.angler.trialHint;
  };
  const open = trial(2, false, [true, false], [false, false]);
  const taken = trial(1, true, [true, true]);
  expect(lit(taken, open)).toBe(true);
  expect(lit(trial(1, false, [false, false]), open)).toBe(false);
  expect(lit(trial(1, false, [true, true]))).toBe(true);
  expect(lit(taken)).toBe(false);
});

it('rewards features that have opened', () => {
  hintWorld({ advancetow: { 1: { id: 1, txtconditions: FAILS }, 2: { id: 2 }, 3: { id: 3, conditions: FAILS } } });
  const lit = (...taken: number[]): boolean => {
    gd.player.advanceRewArr = taken;
    gd.angler.checkAdvanceHint();
    return gd.angler.advanceHint;
  };
  expect([lit(), lit(2)]).toEqual([true, false]);
});

it('pays a level of the immortal spirit in one of two ways, up to its highest', () => {
  hintWorld({ reinxianling: { 2: { 4: { cost: '8#1', cost1: '7#1' }, 51: { cost: '7#1' } } } }, { 7: 1 });
  const lit = (level: number): boolean => {
    gd.player.xl_upLevel = level;
    gd.angler.checkXianLingUpHint();
    return gd.angler.xlUpHint;
  };
  expect([lit(3), lit(50)]).toEqual([true, false]);
});
