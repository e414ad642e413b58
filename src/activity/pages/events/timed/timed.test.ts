import { afterEach, beforeEach, expect, it, test } from 'vitest';
import type { ActivityRow } from '../../../../config/rows';
import { gd } from '../../../../core/live';
import { UIData } from '../../../../core/UIData';
import { requests } from '../../../../data/testGame';
import '../../../../game/features';
import { ActivityModel } from '../../../../net/modules/ActivityModel';
import { testWindows } from '../../../../ui/testWindows';
import { DateUtil } from '../../../../util/DateUtil';
import { filledPart } from '../midautumn/pointsBar';
import { ActivityAdvanceNotice } from './ActivityAdvanceNotice';
import { ActivityDailyRewardTime, windowText } from './ActivityDailyRewardTime';

const HOUR = 3_600_000;
let world: ReturnType<typeof testWindows>;
beforeEach(() => {
  world = testWindows();
});
afterEach(() => world.close());

test.each([
  [[540, 600], '9:00-10:00'],
  [[750, 845], '12:30-14:5'],
])('the window %j reads %s', (window, text) => expect(windowText(window)).toBe(text));

it('offers each reward at its own time, once', () => {
  const asked = requests(ActivityModel.ins(), 'send355');
  const row = { id: 7, group: 1, showType: 993, name: '', param: '540#600&1200#1260', timeType: 1, startTime: 1, overTime: 9 };
  gd.serv.curZeroTime = DateUtil.serverNow() - 9.5 * HOUR;
  const page = world.open(ActivityDailyRewardTime, new UIData(row));
  const dots = () => [page.hint1.visible, page.hint2.visible, page.img_get1.visible];
  expect(dots()).toEqual([false, false, false]);
  gd.activity.updateDailyRewardTime({ activity: 7, list: [] });
  expect(dots()).toEqual([true, false, false]);
  world.tap(page.item_img2);
  gd.activity.updateDailyRewardTime({ activity: 7, list: [0] });
  expect([asked, dots()]).toEqual([[['send355', 7, 1]], [false, false, true]]);
  gd.serv.curZeroTime -= 10.5 * HOUR;
  gd.activity.updateDailyRewardTime({ activity: 7, list: [0] });
  expect(dots()).toEqual([false, true, true]);
});

test.each([
  ['an hour before the siege', 2, 19, [true, false]],
  ['once the siege is open', 2, 21, [false, true]],
  ['a year before', 400, 19, [false, true]],
])('%s', (_, overTime, hour, shown) => {
  Object.assign(gd.serv, {
    openDay: 2,
    openTime: DateUtil.serverNow() - (24 + hour) * HOUR,
    curZeroTime: DateUtil.serverNow() - hour * HOUR,
  });
  const days = { timeType: 1, startTime: 1, overTime, showStartTime: 1, showOverTime: overTime };
  const row = { id: 8, group: 1, showType: 1111, name: '', param: '0', param2: '1200#1260', ...days } as ActivityRow;
  const page = world.open(ActivityAdvanceNotice, new UIData(row));
  expect([page.txt_time.visible, page.btn_go.visible]).toEqual(shown);
});

test.each([
  [0, 0],
  [150, 0.5],
  [450, 1],
])('%i points fill so much of the bar: %d', (points, part) => {
  const milestones = [100, 200, 400].map(parame => ({ parame, maxPoint: 400 }));
  expect(filledPart(points, milestones)).toBe(part);
});
