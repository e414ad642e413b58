import { afterEach, expect, test } from 'vitest';
import { cm, gd } from '../../../core/live';
import { UIData } from '../../../core/UIData';
import '../../../game/features';
import { testWindows } from '../../../ui/testWindows';
import { ActivityTimeUtil } from '../../ActivityTimeUtil';
import { ActivityAlthletis } from './ActivityAlthletis';

const ID = 7;
let world: ReturnType<typeof testWindows>;
afterEach(() => world.close());

test('the goals of a competition stand as soon as the server has told of them', () => {
  world = testWindows({
    activitys: { [ID]: { id: ID, group: 1, name: '竞技' } },
    activitygoals: { [ID]: [{ id: ID, goal: 1, index: 1 }] },
    goals: {},
  });
  world.live({ activityTimes: ActivityTimeUtil });
  const page = world.open(ActivityAlthletis, new UIData(cm.activitys[ID], 0));
  const before = page.list.data.length;
  gd.activity.updateActivity({ groupId: 1, activityList: [] });
  expect([before, page.list.data.length]).toEqual([0, 1]);
});
