import { afterEach, expect, it } from 'vitest';
import { gd } from '../../../core/live';
import { UIData } from '../../../core/UIData';
import { requests } from '../../../data/testGame';
import '../../../game/features';
import { Long } from '../../../net/Long';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import { testWindows } from '../../../ui/testWindows';
import { DailyTeQuanGoalsPop, type TeQuanRewardsRender } from './DailyTeQuanGoalsPop';

let world: ReturnType<typeof testWindows>;
afterEach(() => world.close());

it('says on the button of each picked goal how far it is, and claims only what can be claimed', () => {
  const goal = (id: number, more = {}) => ({ id: 5, goal: id, type: 1, goalShow: `${id}`, showReward: '7#1', ...more });
  const picked = [goal(4), goal(3), goal(2, { count: 9 }), goal(1), goal(9), goal(8, { goalsid: '1#1' })];
  const goals = Object.fromEntries(picked.map(({ goal: id }) => [id, { id, count: 1 }]));
  world = testWindows({ activitys: { 5: { id: 5, group: 8, name: '特权' } }, activitygoals: { 5: picked }, goals, item: { 7: { 0: 7 } } });
  const zero = Long.createLongFromNumber(0);
  const states = [2, 1, 1, 0].map((rewardState, at) => ({ goal: 4 - at, goalType: 1, rewardState, leftCount: 0, now: zero, total: zero }));
  const tell = () => gd.activity.updateActivity({ groupId: 8, activityList: [{ activityId: 5, goalBean: states }] });
  tell();
  const sent = requests(ActivityModel.ins(), 'send1');
  const window = world.open(DailyTeQuanGoalsPop, new UIData(5, picked));
  const faces = () =>
    (window.list.cells as TeQuanRewardsRender[]).map(({ item, btn_get }) => [
      item?.config.goal,
      btn_get.visible ? btn_get.label : '',
      btn_get.enabled,
    ]);
  expect(faces()).toEqual([
    [4, '', false],
    [3, '领取奖励', true],
    [2, '已领完', false],
    [1, '未达成', false],
    [9, '', false],
  ]);
  for (const cell of window.list.cells as TeQuanRewardsRender[]) world.tap(cell.btn_get);
  expect(sent).toEqual([['send1', 5, 1, 3, 1]]);
});
