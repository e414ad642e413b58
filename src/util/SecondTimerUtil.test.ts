import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { CallBack0 } from '../core/callbacks';
import { clock } from '../engine/clock';
import { SecondTimerUtil } from './SecondTimerUtil';

beforeEach(() => clock.freeze());
afterEach(() => clock.release());

const update = (runner: SecondTimerUtil, totalGameTime: number): void => {
  clock.freeze(totalGameTime);
  runner.updateLogic({ totalGameTime });
};

/** A runner with one counting task, moved on to the given times. */
function counting() {
  const runner = new SecondTimerUtil();
  let ticks = 0;
  runner.addSecondTask(new CallBack0(() => ticks++));
  const at = (totalGameTime: number): number => {
    const before = ticks;
    update(runner, totalGameTime);
    return ticks - before;
  };
  return { runner, at };
}

test('ticks follow whole seconds without drift', () => {
  const { at } = counting();
  expect(at(50_000)).toBe(0);
  expect(at(51_000)).toBe(0); // exactly a second is not enough
  expect(at(51_100)).toBe(1);
  expect(at(52_000)).toBe(0);
  expect(at(52_100)).toBe(1);
});

test('a stall is paid back three ticks at a time and nothing is lost', () => {
  const { at } = counting();
  at(1000);
  expect([11_500, 11_600, 11_700, 11_800, 11_900, 12_000, 12_100].map(at)).toEqual([3, 3, 3, 1, 0, 0, 1]);
});

test('a task that comes after a stall is owed nothing of it', () => {
  const { runner, at } = counting();
  at(1000);
  let ticks = 0;
  clock.freeze(3_601_000);
  runner.addSecondTask(new CallBack0(() => ticks++));
  for (let time = 3_601_100; time < 3_606_000; time += 100) update(runner, time);
  expect(ticks).toBe(4);
});

test('a clock that went back starts anew', () => {
  const { at } = counting();
  at(10_000);
  expect(at(5_000)).toBe(0);
  expect(at(6_001)).toBe(1);
});

test('tasks may come, go and fail while a tick runs', () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  const runner = new SecondTimerUtil();
  const ran: string[] = [];
  const first = runner.addSecondTask(
    new CallBack0(() => {
      ran.push('first');
      runner.removeTask(first);
      runner.removeTask(gone);
      runner.addSecondTask(new CallBack0(() => ran.push('late')));
      throw new Error('broken');
    }),
  );
  const gone = runner.addSecondTask(new CallBack0(() => ran.push('gone')));
  runner.addSecondTask(new CallBack0(() => ran.push('last')));
  update(runner, 1);
  update(runner, 1100);
  expect(ran).toEqual(['first', 'last']);
  update(runner, 2100);
  expect(ran).toEqual(['first', 'last', 'last', 'late']);
  expect(log).toHaveBeenCalledOnce();
  log.mockRestore();
});
