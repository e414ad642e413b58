import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { gd } from '../core/live';
import { clock } from '../engine/clock';
import { AnglerData, type CheckName } from './AnglerData';
import { fullCheck, furtherChecks } from './hints/fullCheck';
import { fullRows } from './hints/hint';
import { hintWorld } from './hints/hintWorld';

let told: unknown[];
let ran: string[];

/** Checks that only remember that they ran. */
const spies = (...names: string[]): CheckName[] => {
  for (const name of names) Object.assign(gd.angler, { [name]: (notify: boolean) => void ran.push(notify ? `${name}!` : name) });
  return names as CheckName[];
};

beforeEach(() => {
  clock.freeze();
  told = hintWorld();
  ran = [];
});
afterEach(() => clock.release());

it('runs three checks a tick, each waiting once, and tells of the whole batch', () => {
  gd.angler.prepareCheck(...spies('a', 'b', 'c', 'd', 'a', 'b'));
  gd.angler.updateLogic();
  expect([ran, told]).toEqual([['a', 'b', 'c'], ['hints']]);
  gd.angler.prepareCheck(...spies('a'));
  gd.angler.updateLogic();
  gd.angler.updateLogic();
  expect([ran.slice(3), told]).toEqual([
    ['d', 'a'],
    ['hints', 'hints'],
  ]);
});

it('puts urgent checks in front, unless the next tick runs them anyway', () => {
  const { angler } = gd;
  angler.prepareCheck(...spies('a', 'b', 'c', 'd', 'e', 'f'));
  angler.immediatelyCheck(...spies('f', 'b'));
  expect(angler.checkFuncQueue).toEqual(['f', 'a', 'b', 'c', 'd', 'e']);
  angler.immediatelyCheck(...spies('x', 'y', 'z'));
  expect(angler.checkFuncQueue.slice(0, 4)).toEqual(['z', 'y', 'x', 'f']);
});

it('goes on after a check that fails, drops unknown names, and waits until the player has entered', () => {
  const failed = vi.spyOn(console, 'error').mockImplementation(() => undefined);
  gd.angler.prepareCheck('nobody' as CheckName, ...spies('a', 'b'));
  Object.assign(gd.angler, {
    a() {
      throw new Error('odd data');
    },
  });
  gd.serv.enterComp = false;
  gd.angler.updateLogic();
  expect([ran, told]).toEqual([[], []]);
  gd.serv.enterComp = true;
  gd.angler.updateLogic();
  expect([ran, told, failed.mock.calls.length]).toEqual([['b'], ['hints'], 1]);
  failed.mockRestore();
});

it('looks again at what the zone told before the level was known', () => {
  const function60 = { 0: { openCondition: 60 }, 1: { openCondition: 60 }, 4: { openCondition: 60 } };
  hintWorld({
    conditions: { 60: { conditionType: 1, conditionParam: 60 } },
    open_level: { 629: function60, 3021: function60, 3040: function60 },
    global: { 630001: { value: '10#1' } },
  });
  const { angler, activity, player, serv } = gd;
  serv.enterComp = false;
  activity.MonthCardDic = { 2: { cardId: 2, type: 2, expiredTime: 9, isDailyReward: false } };
  player.tuJianData = { 1: { equipId: [1, 2, 3, 4, 5, 6, 7, 8], hasReward: false } };
  player.SYFYInfo = { 100: 10 };
  angler.check('checkNewMonthCardHint', 'checkTuJianHint', 'checkShengShouBKHint');
  const dots = () => [angler.newMonthCardHint, angler.tuJianHint, angler.jifenHint];
  expect(dots()).toEqual([false, false, false]);
  player.level = 60;
  serv.enterComp = true;
  angler.updateLogic();
  expect(dots()).toEqual([true, true, true]);
});

it('checks everything once a second at most, and never forgets that it was asked', () => {
  const { angler } = gd;
  const all = vi.spyOn(angler, 'prepareCheckAll');
  for (let times = 0; times < 10; times++) {
    angler.checkAllAngler();
    clock.advance(30);
  }
  expect(all).toHaveBeenCalledTimes(1);
  clock.advance(800);
  expect(all).toHaveBeenCalledTimes(2);
  clock.advance(3000);
  expect(all).toHaveBeenCalledTimes(2);
});

it('has every check once in the full list, and runs them all over a player without data', () => {
  const names = [...fullCheck, ...fullRows, ...furtherChecks];
  expect(new Set(names).size).toBe(names.length);
  const failed = vi.spyOn(console, 'error');
  gd.angler.prepareCheckAll();
  for (let tick = Math.ceil(names.length / 3); tick > 0; tick--) gd.angler.updateLogic();
  expect([gd.angler.checkFuncQueue, failed.mock.calls]).toEqual([[], []]);
});

it('gives each store its own flags', () => {
  const [one, other] = [new AnglerData(), new AnglerData()];
  one.tianfuClsHint[1] = 1;
  expect(other.tianfuClsHint).toEqual({});
});

it.each([
  ['7#2&8#1', { 7: 2, 8: 1 }, false, true],
  ['7#2&8#1', { 7: 2 }, false, false],
  ['7#1', { 70: 1 }, false, false],
  ['7#1', { 70: 1 }, true, true],
  ['', { 7: 1 }, false, false],
  [undefined, { 7: 1 }, false, false],
])('covers the cost %s out of %o, bound items %s: %s', (cost, held, withBound, result) => {
  hintWorld({ item: { 7: { 14: 70 } } }, held as Record<number, number>);
  expect(gd.angler.checkFinishByCost(cost, withBound)).toBe(result);
});
