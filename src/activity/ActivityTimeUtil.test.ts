import { afterAll, beforeEach, expect, test } from 'vitest';
import type { Cm } from '../config/cm';
import type { ActivityRow } from '../config/rows';
import { cm, gd, goLive } from '../core/live';
import { Vars } from '../core/settings';
import type { Gd } from '../data/gd';
import { clock } from '../engine/clock';
import { Long } from '../net/Long';
import { ActivityData } from './ActivityData';
import { ActivityTimeUtil } from './ActivityTimeUtil';

const before = { cm, gd };
const vars = { ...Vars };
const DAY = 86_400_000;
const seconds = (date: string): number => Date.parse(`${date}+08:00`) / 1000;
/** A Monday. */
const opened = '2025-12-01T08:00:00';
let activity: ActivityData;

/** The server on a day after its opening, at noon. */
function onDay(openDay: number, more: object = {}): void {
  const zero = seconds('2025-12-01T00:00:00') * 1000 + (openDay - 1) * DAY;
  const days = { openDay, createDay: openDay, curWeekDay: ((openDay - 1) % 7) + 1, curZeroTime: zero };
  const serv = { servertime: zero + DAY / 2, openTime: seconds(opened) * 1000, hefuDay: 0, hefuCount: 0, ...days, ...more };
  goLive({ gd: { serv, activity } as unknown as Gd });
}

beforeEach(() => {
  clock.freeze(0);
  activity = new ActivityData();
  goLive({ cm: { activitys: {}, activitygoals: {}, conditions: {} } as unknown as Cm });
  Object.assign(Vars, { platform: '4', mergedServerid: 12 });
});
afterAll(() => {
  clock.release();
  goLive(before);
  Object.assign(Vars, vars);
});

const row = (more: Partial<ActivityRow>): ActivityRow => ({
  id: 7,
  group: 1,
  showType: 1,
  timeType: 1,
  showStartTime: 1,
  showOverTime: 99,
  ...more,
});
const days = (showStartTime: number, showOverTime: number) => ({ showStartTime, showOverTime });

test.each<[string, Partial<ActivityRow>, open: number[], closed: number[]]>([
  ['server days, both ends included', days(3, 5), [3, 5], [2, 6]],
  ['the weekend goes by its Saturday', { timeType: 19, ...days(6, 6) }, [6, 7], [5, 13, 14]],
  ['a run of weekdays without a mode', { timeType: 28, timeParam: '5#7' }, [], [5, 6, 7]],
  ['a run of weekdays that began in time', { timeType: 28, timeParam: '5#7|0', ...days(5, 5) }, [5, 6, 7], [4, 8, 12]],
  ['every third week from January 2026 on', { timeType: 30, timeParam: '1#7#3#1' }, [36, 42, 57], [43, 50]],
  ['odd weeks', { timeType: 20 }, [11, 25], [4, 10]],
  ['excluded servers', { unopen2: '4#10#12&5' }, [], [1]],
  ['excluded, but listed among the only ones', { unopen2: '4', Platform2: '4#10#20' }, [1], []],
  ['listed for other platforms', { Platform2: '5' }, [], [1]],
  ['goals of a list that is missing', { timeType: 9, param: '3#0' }, [1], []],
  ['no time rule', { timeType: 12 }, [], [1]],
])('%s', (_what, more, open, closed) => {
  const states = (list: number[]) =>
    list.map(day => {
      onDay(day);
      return ActivityTimeUtil.checkActivityState(row(more));
    });
  expect(states(open)).toEqual(open.map(() => true));
  expect(states(closed)).toEqual(closed.map(() => false));
});

test('a row is listed before it runs', () => {
  onDay(2);
  const later = row({ startTime: 3, overTime: 9 });
  expect([ActivityTimeUtil.checkActivityState(later), ActivityTimeUtil.checkActivityState(later, false)]).toEqual([true, false]);
});

test('a paid fund outlives its time until it has paid all, but not on a merged server that closes it', () => {
  onDay(100);
  goLive({ cm: { payTZ: { 7: { 1: {}, 2: {} } } } as unknown as Cm });
  const fund = (...hasDrawList: number[]) => ({ 7: { activityId: 7, beginTime: 0, endTime: 0, hasAttend: true, hasDrawList } });
  const isOpen = [fund(1, 0), fund(1, 1)].map(payTZData => {
    activity.payTZData = payTZData;
    return ActivityTimeUtil.checkActivityState(row({ showType: 137 }));
  });
  expect(isOpen).toEqual([true, false]);
  activity.payTZData = fund(0, 0);
  expect(ActivityTimeUtil.checkActivityState(row({ showType: 137, startTime: 9999 }))).toBe(false);
  onDay(100, { hefuDay: 3 });
  expect(ActivityTimeUtil.checkActivityState(row({ showType: 137, timeType: 10 }))).toBe(false);
});

test('a window that the server sent opens at its start and is closed at its end', () => {
  onDay(1);
  const now = gd.serv.servertime;
  const states = [now, now + 1, now - 1].map(start => {
    activity.activityType29 = {
      7: { cfgId: 7, startTime: Long.createLongFromNumber(start), endTime: Long.createLongFromNumber(start < now ? now : now + 9) },
    };
    return ActivityTimeUtil.checkActivityState(row({ timeType: 29 }));
  });
  expect(states).toEqual([true, false, false]);
});

test('the countdown of server days', () => {
  onDay(2);
  const record = ActivityTimeUtil.checkActivityLastTime(row({ startTime: 1, overTime: 7 }))!;
  expect(record).toMatchObject({ endtime: seconds(opened) + 7 * 86_400, open: true, timelimit: '2025年12月1日 —— 2025年12月7日' });
  expect(ActivityTimeUtil.checkActivityLastTime(row({ timeType: 13 }))).toMatchObject({ open: false, timedis: 0 });
});

test('a window that ends at midnight is told without the day that begins then', () => {
  onDay(2);
  const window = { fixStartTime: seconds('2025-12-01T00:00:00'), fixOverTime: seconds('2025-12-08T00:00:00') };
  expect(ActivityTimeUtil.checkActivityLastTime(row({ timeType: 3, ...window }))?.timelimit).toBe('2025年12月1日 —— 2025年12月7日');
});

test.each<[string, Partial<ActivityRow>, last: number]>([
  ['the weekend whose Saturday is the last day', { timeType: 19 }, 7],
  ['a run of weekdays that began on the last day', { timeType: 30, timeParam: '6#7#1#1' }, 7],
])('%s is told as open to its end', (_, more, day) => {
  onDay(day);
  const run = row({ ...more, ...days(6, 6), startTime: 6, overTime: 6 });
  const told = ActivityTimeUtil.checkActivityLastTime(run);
  expect([ActivityTimeUtil.checkActivityState(run), told?.open, told?.timedis]).toEqual([true, true, 43_200]);
});

test.each<[string, Partial<ActivityRow>, day: number]>([
  ['the opening of the server', { timeType: 1, startTime: 8 }, 3],
  ['the merge', { timeType: 2, startTime: 1 }, 4],
  ['the creation of the role', { timeType: 6, startTime: 1 }, 2],
  ['a date', { timeType: 3, fixStartTime: seconds('2025-12-09T08:00:00') }, 2],
])('an activity of several days counts them from %s', (_, more, day) => {
  onDay(10, { createDay: 2, hefuDay: 4 });
  expect(activity.getCurDayBySevenOpenTime(row(more))).toBe(day);
});

test('the page of a gift opens once the server has told of states, and stays open', () => {
  onDay(1);
  Object.assign(activity, { tell: () => {} });
  const isOpen = (...states: number[]) => {
    const record = { activityId: 7, giftBean: [], tokenBean: states.map(state => ({ cfgId: 1, state })), totalCount: 0, allReward: 0 };
    activity.updateEveryDayGift(record);
    activity.updateSurpriseGift(record);
    return [20_000, 21_000].map(showType => ActivityTimeUtil.checkActivityState(row({ showType, startTime: 1, overTime: 9 })));
  };
  expect([isOpen(), isOpen(0), isOpen()]).toEqual([
    [false, false],
    [true, true],
    [true, true],
  ]);
});
