import { afterEach, expect, it } from 'vitest';
import { cm, gd } from '../../../core/live';
import { requests } from '../../../data/testGame';
import type { Button } from '../../../engine/Button';
import '../../../game/features';
import { UIData } from '../../../core/UIData';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import { testWindows } from '../../../ui/testWindows';
import { ActivityLianXianTask } from './ActivityLianXianTask';

let world: ReturnType<typeof testWindows>;
afterEach(() => world.close());

it('pays a full row once, and says where a task is done', () => {
  const line = (id: number, type: number, param: number, more = {}) => [id, { id, activityid: 5, type, param, rewards: '7#1', ...more }];
  const tasks = [1, 2, 3, 4, 5].map(id => line(id, 1, 0, { goals: String(id), text: `${id}` }));
  world = testWindows({
    activitys: { 5: { id: 5, name: '连线', timeType: 1, startTime: 1, overTime: 9 } },
    activityline: Object.fromEntries([...tasks, line(21, 2, 1), line(22, 2, 2), line(31, 4, 0)]),
    goals: Object.fromEntries([1, 2, 3, 4, 5].map(id => [id, { id, count: 3, goInfo: '在山中', link: id === 5 ? '547' : '' }])),
    item: { 7: { 0: 7, 2: '灯油' } },
  });
  world.live({ tips: { closeTip() {}, showTips() {} } as never });
  gd.serv.openDay = 2;
  const sent = requests(ActivityModel.ins(), 'send332');
  const page = world.open(ActivityLianXianTask, new UIData(cm.activitys[5]));
  const cells = [1, 2, 3, 4, 5].map(goalId => ({ x: 1 + ((goalId - 1) % 4), y: goalId < 5 ? 1 : 2, goalId, count: goalId < 5 ? 3 : 1 }));
  const tell = (rewardX: number[]) =>
    gd.activity.updateBingGoInfo({ activityId: 5, bingoBeanList: cells, rewardX, rewardY: [], totalReward: 0 });

  const touch = () => {
    world.pass();
    for (const cell of [...page.list_rows.cells, ...page.list_board.cells]) world.tap(cell);
  };
  touch();
  tell([]);
  touch();
  tell([21]);
  touch();
  expect(sent).toEqual([['send332', 5, 21]]);

  world.tap(page.list_tasks.cells[0]!);
  expect(page.grp_tips.visible).toBe(false);
  world.tap(page.list_tasks.cells[4]!);
  expect([page.grp_tips.visible, page.txt_tips.text]).toEqual([true, '在山中']);
  (page.btn_shut as Button).emit('tap', undefined as never);
  expect(page.grp_tips.visible).toBe(false);
});
