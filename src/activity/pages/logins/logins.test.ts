import { expect, test } from 'vitest';
import { fromZone } from '../../../control/fromZone';
import { gd } from '../../../core/live';
import { UIData } from '../../../core/UIData';
import '../../../game/features';
import { testWindows } from '../../../ui/testWindows';
import { ActivityLoginDays } from './loginWindows';

const ID = 7;

test('the next day of logins ends the words about the reward of the last one', () => {
  const world = testWindows({
    activitys: { [ID]: { id: ID, group: 1, name: '登录' } },
    activitygoals: { [ID]: [1, 2].map(goal => ({ id: ID, goal, type: 1, showReward: '5#1' })) },
    item: { 5: { 0: 5 } },
  });
  const goalBean = [2, 1].map((rewardState, at) => ({ goal: at + 1, goalType: 1, rewardState })) as never;
  gd.activity.activitygroups = { 1: { [ID]: { activityId: ID, goalBean } } };
  gd.activity.loginDays[ID] = 1;
  const { txt_tip } = world.open(ActivityLoginDays, new UIData(null, ID));
  expect(txt_tip.visible).toBe(true);
  fromZone(4019, { activityId: ID, num: 2 });
  expect(txt_tip.visible).toBe(false);
  world.close();
});
