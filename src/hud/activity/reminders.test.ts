import { afterEach, beforeEach, expect, it } from 'vitest';
import { gd } from '../../core/live';
import { clock } from '../../engine/clock';
import '../../game/features';
import { baseLayer } from '../../ui/MainLayer';
import { testWindows } from '../../ui/testWindows';
import { ActivityRemindManager } from './ActivityRemindManager';

const MINUTE = 60_000;
const NOON = 12 * 60;
const SHUT = 9;

let world: ReturnType<typeof testWindows>;
let reminders: ActivityRemindManager;
/** So many minutes after noon, a second passes. */
const at = (minutes: number) => {
  gd.serv.servertime = (NOON + minutes) * MINUTE - clock.now;
  world.second();
};
const notices = () => baseLayer.getLayerByUIType(221).children.map(({ x }) => x);

beforeEach(() => {
  const daily = (id: number, from: number, to: number, more = {}) => [
    id,
    { id, name: `活动${id}`, activityType: id, startTime: NOON + from, overTime: NOON + to, reminder: 1, ...more },
  ];
  world = testWindows({
    conditions: { [SHUT]: { conditionType: 1, conditionParam: 100 } },
    dailyActivityTime: Object.fromEntries([
      daily(1, 10, 30),
      daily(2, 2, 30),
      daily(103, -60, 20),
      daily(4, 0, 30, { condition: SHUT }),
      daily(5, 0, 30, { reminder: 0 }),
      daily(6, -90, -30),
    ]),
  });
  reminders = new ActivityRemindManager();
  world.live({ reminders });
  Object.assign(gd.serv, { curZeroTime: 0, openDay: 5 });
});
afterEach(() => {
  for (const id of [1, 2, 103]) reminders.closeAdvance(id);
  world.close();
});

it('announces what runs and what begins soon, each when its time has come, and takes it back', () => {
  at(0);
  reminders.settime();
  expect([gd.activity.showAdvanceBtns, notices()]).toEqual([
    [100_165, 999_999],
    [706, 901],
  ]);
  at(6);
  expect(gd.activity.showAdvanceBtns).toEqual([100_165, 999_999, 1_000_000]);
  reminders.closeAdvance(2);
  reminders.closeAdView(103);
  expect([gd.activity.showAdvanceBtns, notices()]).toEqual([[100_165, 1_000_000], [901]]);
  reminders.openAdvance(100_165);
  expect(notices().sort()).toEqual([706, 901]);
});

it('puts no notice on a map where nothing may distract, and takes them away there', () => {
  at(0);
  reminders.settime();
  gd.map.config = { cls: 114 } as never;
  reminders.closeAllAdView();
  reminders.settime();
  expect([gd.activity.showAdvanceBtns.length, notices()]).toEqual([2, []]);
});
