import { afterEach, expect, it } from 'vitest';
import { fromZone } from '../../../control/fromZone';
import { cm, gd } from '../../../core/live';
import { requests } from '../../../data/testGame';
import '../../../game/features';
import { Long } from '../../../net/Long';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import { testWindows } from '../../../ui/testWindows';
import { ActivityGuiXuTask, ActivityYuanGuTask, type ActivityYuanGuTaskItemRender } from './killTasks';

let world: ReturnType<typeof testWindows>;
afterEach(() => world.close());

it('tells of a kill task either what to do, or that its reward waits, or that it was claimed', () => {
  const goal = (id: number) => [1, 2, 3].map(at => ({ id, goal: at, type: 4, goalShow: '猎影', showReward: '' }));
  world = testWindows({
    activitys: { 601001: { id: 601001, group: 1, name: '远古' }, 601002: { id: 601002, name: '归墟' } },
    activitygoals: { 601001: goal(601001), 601002: goal(601002) },
    goals: { 1: { id: 1, count: 10 }, 2: { id: 2, count: 10 }, 3: { id: 3, count: 10 } },
  });
  const number = Long.createLongFromNumber;
  const goalBean = [0, 1, 2].map(rewardState => ({
    goalType: 4,
    goal: rewardState + 1,
    rewardState,
    leftCount: 0,
    now: number(12),
    total: number(10),
  }));
  gd.activity.updateActivity({ groupId: 1, activityList: [{ activityId: 601001, goalBean }] });
  const sent = requests(ActivityModel.ins(), 'send1', 'send3');

  const rowsOf = (Page: typeof ActivityYuanGuTask) =>
    world.open(Page, null, Page === ActivityYuanGuTask ? 5000 : 5001).list.cells as readonly ActivityYuanGuTaskItemRender[];
  const rows = rowsOf(ActivityYuanGuTask);
  expect(rows.map(row => [row.txt_limit.visible, row.btn_get.visible, row.img_ylq.visible])).toEqual([
    [true, false, false],
    [false, true, false],
    [false, false, true],
  ]);
  expect(rows[0]!.txt_limit.text).toBe('猎影\n激活数量：12/10');
  world.tap(rows[1]!.btn_get);
  expect(sent).toEqual([['send1', 601001, 4, 2, 1]]);
  fromZone(4012, { activityId: 601001, type: 4, group: 1, goal: 2, state: 2, now: number(12), total: number(10) });
  world.pass(100);
  expect([rows[1]!.btn_get.visible, rows[1]!.img_ylq.visible]).toEqual([false, true]);
  expect(rowsOf(ActivityGuiXuTask)[0]!.txt_limit.text).toBe('猎影\n参与击杀：0/10');
  expect(cm.activitygoals[601001]).toHaveLength(3);
});
