import { afterEach, expect, it } from 'vitest';
import { fromZone } from '../../../control/fromZone';
import { cm, gd } from '../../../core/live';
import { requests } from '../../../data/testGame';
import '../../../game/features';
import { Long } from '../../../net/Long';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import type { RewardItem } from '../../../ui/RewardRow';
import { testWindows } from '../../../ui/testWindows';
import { ActivityWeeklyPanel, weeklyTasks } from './ActivityWeeklyPanel';

let world: ReturnType<typeof testWindows>;
afterEach(() => world.close());

it('lists weekly tasks from what can be claimed to what was claimed, also as they are reached', () => {
  const goal = (id: number, index = 0) => ({ id: 5, goal: id, type: 1, index, goalShow: `${id}`, link: '1#547' });
  world = testWindows({
    activitys: { 5: { id: 5, group: 200, showType: 100 } },
    activitygoals: { 5: [goal(1), goal(2), goal(3), goal(4, 2), goal(5, 1), goal(6)] },
    goals: Object.fromEntries([1, 2, 3, 4, 5, 6].map(id => [id, { count: 3 }])),
  });
  const bean = (id: number, rewardState: number, now: number) => ({
    goal: id,
    goalType: 1,
    rewardState,
    leftCount: 0,
    now: Long.createLongFromNumber(now),
    total: Long.createLongFromNumber(3),
  });
  const goalBean = [bean(1, 2, 3), bean(2, 0, 1), bean(3, 1, 3), bean(4, 0, 0), bean(5, 0, 2)];
  gd.activity.updateActivity({ groupId: 200, activityList: [{ activityId: 5, goalBean }] });
  const sent = requests(ActivityModel.ins(), 'send1', 'send3');
  const tasks = weeklyTasks(cm.activitys[5]!);
  expect(tasks.map(({ text, status, progress }) => [text, status, progress?.[0]])).toEqual([
    ['3', 1, 3],
    ['2', 99, 1],
    ['5', 99, 2],
    ['4', 99, 0],
    ['6', 99, 0], // the server hasn't told of it
    ['1', 2, 3],
  ]);
  tasks[0]!.tap?.();
  expect(sent).toEqual([['send1', 5, 1, 3, 1]]);

  world.live({ activityTimes: { checkActivityState: () => true } as never });
  const page = world.open(ActivityWeeklyPanel);
  const now = Long.createLongFromNumber(3);
  fromZone(4012, { activityId: 5, type: 1, group: 200, goal: 2, state: 1, now, total: now });
  world.pass();
  expect((page.list_task.data.items as RewardItem[]).map(({ status }) => status)).toEqual([1, 1, 99, 99, 99, 2]);
});
