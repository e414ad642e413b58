import { afterEach, expect, test } from 'vitest';
import { fromZone } from '../../../control/fromZone';
import { cm, gd } from '../../../core/live';
import { UIData } from '../../../core/UIData';
import '../../../game/features';
import { testWindows } from '../../../ui/testWindows';
import { DateUtil } from '../../../util/DateUtil';
import { ActivityTimeUtil } from '../../ActivityTimeUtil';
import { ActivityAlthletis } from './ActivityAlthletis';
import { ActivityGradePunching } from './ActivityGradePunching';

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

test('a competition that comes back every week tells how long it lasts', () => {
  world = testWindows({ activitys: { [ID]: { id: ID, group: 1, name: '竞技', timeType: 28, timeParam: '1#7|0' } }, activitygoals: {} });
  world.live({ activityTimes: ActivityTimeUtil });
  Object.assign(gd.serv, { curWeekDay: 4, curZeroTime: DateUtil.serverNow() });
  const page = world.open(ActivityAlthletis, new UIData(cm.activitys[ID], 0));
  expect(page.txt_time.text).toBe('活动倒计时：4天');
});

test('a ranking follows what the player has reached', () => {
  world = testWindows({
    activitys: { [ID]: { id: ID, group: 1, name: '消费', activityType: 29 } },
    activityranks: {},
    activitygoals: {},
  });
  world.live({ activityTimes: ActivityTimeUtil });
  const page = world.open(ActivityGradePunching, new UIData(cm.activitys[ID], 0));
  fromZone(4018, { activityId: ID, num: 50 });
  expect(page.txt_mine.text).toBe('消耗灵符：50');
});
