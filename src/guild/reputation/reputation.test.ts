import { afterEach, beforeEach, expect, it, test } from 'vitest';
import { gd } from '../../core/live';
import { testGame } from '../../data/testGame';
import { clock } from '../../engine/clock';
import '../../game/features';
import { periodLeft, tasksOf } from './DailyTaskPanel';

const task = (id: number, group: number, limit = 1) => ({ id, group, goalID: id, color: 1, index: 10 - id, reward: 5, limit });
const tables = {
  taskNiuMa: Object.fromEntries([task(1, 1), task(2, 1), task(3, 1), task(4, 1, 0), task(5, 2), task(6, 1)].map(row => [row.id, row])),
  jx_rank: {
    1: { level: 0, swValue: 0, dailyLimit: 100, weekLimit: 0, dailyReward: '77#3' },
    2: { level: 1, swValue: 500 },
    3: { level: 0, swValue: 800, title: '伍长#ffffff' },
  },
};
const [OPEN, DONE, TAKEN] = [
  [false, false],
  [true, false],
  [true, true],
];
const bean = (cfgId: number, [isFinish, isTaked]: readonly boolean[]) => ({ cfgId, goalId: cfgId, count: 0, isFinish, isTaked }) as never;
const tell = (dailyAcquire: number, dailyStatus = 0, ...beans: never[]) =>
  gd.reputationTask.setTaskInfo({
    dailyLimit: 1,
    weekLimit: 1,
    dailyAcquire,
    weekAcquire: 40,
    lifeAcquire: 600,
    dailyStatus,
    weekStatus: 0,
    beans,
  });

beforeEach(() => {
  clock.freeze();
  testGame(tables);
});
afterEach(() => clock.release());

test.each([
  ['points below the cap', 99, 0, [], false],
  ['the box that the cap opens', 100, 0, [], true],
  ['a box that was taken', 130, 1, [], false],
  ['a finished task', 10, 0, [bean(1, DONE!)], true],
  ['a finished task that brings nothing more', 130, 1, [bean(1, DONE!)], false],
  ['a finished task without a cap', 130, 1, [bean(4, DONE!)], true],
  ['a task of the other group', 10, 0, [bean(5, DONE!)], false],
])('marks the daily tasks for %s: %i points', (_, points, status, beans, red) => {
  tell(points, status, ...beans);
  expect(gd.reputationTask.checkTaskGroupRed(1)).toBe(red);
});

it('has no box where nothing can be gained', () => {
  tell(0);
  expect([gd.reputationTask.boxState(2), gd.reputationTask.checkTaskGroupBoxRed(2)]).toEqual([0, false]);
});

it('lists what can be taken first, then what can be done', () => {
  tell(10, 0, bean(1, TAKEN!), bean(2, OPEN!), bean(3, DONE!), bean(4, OPEN!));
  expect(tasksOf(1).map(({ id }) => id)).toEqual([3, 4, 2, 1]);
  tell(100, 0, bean(1, TAKEN!), bean(2, OPEN!), bean(3, DONE!), bean(4, DONE!));
  expect(tasksOf(1).map(({ id }) => id)).toEqual([4, 2, 3, 1]);
});

it('knows the next rank: steps within a rank count for nothing', () => {
  tell(0);
  expect(gd.reputationTask.getNextJunXianByValue()?.title).toBe('伍长#ffffff');
});

test.each([
  ['2026-12-20T18:00:00', 6],
  ['2026-12-21T00:00:00', 7 * 24],
  ['2026-12-23T12:00:00', 4 * 24 + 12],
])('begins the week anew before Monday: at %s in %i hours', (time, hours) => {
  gd.serv.servertime = new Date(time).getTime() - clock.now;
  expect(periodLeft(2)).toBe(hours * 3600);
});
