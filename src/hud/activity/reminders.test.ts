import { afterEach, beforeEach, expect, it } from 'vitest';
import { cm, gd } from '../../core/live';
import { Vars } from '../../core/settings';
import { heard } from '../../data/testGame';
import { clock } from '../../engine/clock';
import '../../game/features';
import { baseLayer } from '../../ui/MainLayer';
import { testWindows } from '../../ui/testWindows';
import { ActiveAlertUtil } from './ActiveAlertUtil';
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
    global: {},
    deliver: { 6: { id: 6, toMapId: 1309 } },
    conditions: { [SHUT]: { conditionType: 1, conditionParam: 100 } },
    dailyActivityTime: Object.fromEntries([
      daily(1, 10, 30),
      daily(2, 2, 30, { link: '2#5&6' }),
      daily(103, -60, 20),
      daily(4, 0, 30, { condition: SHUT }),
      daily(5, 0, 30, { reminder: 0 }),
      daily(6, -90, -30),
      daily(7, 0, 30, { platform: '3#9' }),
      daily(8, 0, 30, { activityType: 58 }),
    ]),
  });
  reminders = ActivityRemindManager.instance;
  world.live({ reminders });
  Object.assign(gd.serv, { curZeroTime: 0, openDay: 6, curWeekDay: 6 });
  Vars.platform = '9';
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

it('calls nobody to where he is', () => {
  at(0);
  reminders.settime();
  const before = notices();
  gd.map.curMapId = 1309;
  reminders.arrive();
  const there = notices();
  reminders.showNotices();
  expect([before.length, there.length, notices().length]).toEqual([2, 1, 1]);
});

it('announces what comes later also when everything was taken back meanwhile', () => {
  at(0);
  reminders.settime();
  reminders.closeAllAdView();
  at(6);
  expect(gd.activity.showAdvanceBtns).toEqual([100_165, 999_999, 1_000_000]);
});

it('puts the notices away for a quiz, and shows them again while their buttons stand', () => {
  at(0);
  reminders.settime();
  reminders.hideNotices();
  const hidden = [notices(), gd.activity.showAdvanceBtns.length];
  reminders.showNotices();
  expect([hidden, notices().sort()]).toEqual([
    [[], 2],
    [706, 901],
  ]);
});

it('tells of each time of the race once, also when a late look has passed over it', () => {
  const second = NOON * 60 + 5;
  Object.assign(cm.global, { 136014: { value: `${second}#0` }, 136031: { value: `${second + 60}#0` } });
  at(0);
  const told = heard(gd.peakRace);
  const countdown = new ActiveAlertUtil();
  countdown.init({ ...cm.dailyActivityTime[103]!, id: 95 });
  const seen = [2000, 4000, 1000, 1000].map(late => {
    gd.serv.servertime += late - 1000;
    world.pass(1000);
    return told.length;
  });
  countdown.clearUI();
  expect(seen).toEqual([0, 1, 1, 1]);
});
