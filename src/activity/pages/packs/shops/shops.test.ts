import { expect, it } from 'vitest';
import { fromZone } from '../../../../control/fromZone';
import { cm } from '../../../../core/live';
import { UIData } from '../../../../core/UIData';
import type { CheckBox } from '../../../../engine/Button';
import '../../../../game/features';
import { testWindows } from '../../../../ui/testWindows';
import { ActivityTimeUtil } from '../../../ActivityTimeUtil';
import { NewActivitySMStore } from './NewActivitySMStore';

const ID = 7;

it('ticks how many pieces a purchase brings, also when the zone tells of it after the page has opened', () => {
  const world = testWindows({
    activitys: { [ID]: { id: ID, group: 1, name: '秘店', param: '20|3600|5#1', param2: '2#0&3#0' } },
    mysterious: {},
    item: { 5: { 0: 5 } },
  });
  world.live({ activityTimes: ActivityTimeUtil });
  const page = world.open(NewActivitySMStore, new UIData(cm.activitys[ID]));
  const ticked = () => (page.grp_times.children as CheckBox[]).map(({ selected }) => selected);
  expect(ticked()).toEqual([false, false]);
  const shelf = { activityId: ID, flushList: [], buyCountList: [], totalCount: [], flushTime: 0, flushcount: 0 };
  fromZone(4213, { ...shelf, rate: 3 });
  expect(ticked()).toEqual([false, true]);
  fromZone(4213, { ...shelf, rate: 0 });
  expect(ticked()).toEqual([false, false]);
  world.close();
});
