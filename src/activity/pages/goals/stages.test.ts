import { afterEach, expect, it } from 'vitest';
import { cm, gd } from '../../../core/live';
import { UIData } from '../../../core/UIData';
import { requests } from '../../../data/testGame';
import '../../../game/features';
import { Long } from '../../../net/Long';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import { testWindows } from '../../../ui/testWindows';
import type { Tab } from '../TabRender';
import { ActivityBossFuli2 } from './ActivityBossFuli';

let world: ReturnType<typeof testWindows>;
afterEach(() => world.close());

it('opens the stages one after the other, and pays the great reward of a stage that was reached', () => {
  const goals = ['山脚', '山腰', '山谷', '山顶'].map((pranm, at) => ({
    id: 5,
    goal: at + 1,
    type: at + 1,
    pranm,
    showReward: '7#1',
    goalsid: at ? '4#4' : '', // what a plain list of goals would wait for
  }));
  world = testWindows({
    activitys: { 5: { id: 5, group: 8, name: '三程', param: '1#90&2#91', timeType: 1, startTime: 1, overTime: 9 } },
    activitygoals: { 5: goals },
    goals: Object.fromEntries(goals.map(({ goal }) => [goal, { count: 2 }])),
    box: { 90: { items: '7-1' }, 91: { items: '7-2' } },
    item: { 7: { 0: 7, 2: '灯' } },
  });
  world.live({ tips: { closeTip() {}, showTips() {} } as never });
  gd.serv.openDay = 2;
  const sent = requests(ActivityModel.ins(), 'send3', 'send348');
  const tell = (...states: number[]) => {
    const goalBean = states.map((rewardState, at) => {
      const [now, total] = [Long.createLongFromNumber(rewardState ? 2 : 0), Long.createLongFromNumber(2)];
      return { goalType: at + 1, goal: at + 1, rewardState, leftCount: 0, now, total };
    });
    gd.activity.updateActivity({ groupId: 8, activityList: [{ activityId: 5, goalBean }] });
    world.pass();
  };
  const page = world.open(ActivityBossFuli2, new UIData(cm.activitys[5]));
  const tabs = () => page.btn_list.cells.map(cell => (cell.data as Tab).label);

  tell(1, 0, 0, 0);
  expect([tabs(), page.btn_great.visible]).toEqual([['山脚', '????', '????', '山顶'], true]);
  world.tap(page.btn_great);
  expect(sent.at(-1)).toEqual(['send348', 5, 1]);
  gd.activity.updateBigRewardGoal({ activity: 5, hasRewardList: [1] });
  expect([page.btn_great.visible, page.img_ylq.visible]).toEqual([false, true]);

  tell(2, 0, 0, 0);
  expect(tabs()).toEqual(['山脚', '山腰', '????', '山顶']);
  world.tap(page.btn_list.cells[1]!);
  world.pass();
  expect([page.list.cells.length, page.btn_great.visible, page.img_ylq.visible]).toEqual([1, false, false]);
});
