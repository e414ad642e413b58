import { afterEach, beforeEach, expect, test } from 'vitest';
import type { Cm } from '../config/cm';
import type { DailyActivityRow } from '../config/rows';
import { cm, gd, goLive } from '../core/live';
import type { Gd } from '../data/gd';
import { clock } from '../engine/clock';
import { DateUtil } from './DateUtil';

const before = { cm, gd };
const midnight = Date.parse('2026-03-04T00:00:00+08:00'); // a Wednesday
const serv = { servertime: 0, curZeroTime: midnight, openDay: 10, curWeekDay: 3 };

/** Puts the server's clock to a minute of the day, while the engine's timer shows something else. */
function at(minute: number): void {
  clock.freeze(7000);
  serv.servertime = midnight + minute * 60_000 - clock.now;
}

beforeEach(() => goLive({ gd: { serv } as unknown as Gd }));
afterEach(() => {
  clock.release();
  goLive(before);
  Object.assign(serv, { openDay: 10, curWeekDay: 3 });
});

test('the server clock runs with the engine between two heartbeats, whatever the device says', () => {
  at(60);
  clock.advance(90_000);
  expect(DateUtil.serverNow()).toBe(midnight + 61.5 * 60_000);
  const now = DateUtil.serverNow() / 1000;
  expect(DateUtil.leftServerTime(now + 0.2)).toBe(1);
  expect(DateUtil.leftServerTime(now - 0.2) + 0).toBe(0);
});

test('dates take seconds and milliseconds, and pad only the time of day', () => {
  const time = Date.parse('2026-03-04T05:06:07+08:00');
  expect(DateUtil.getTimeStrYMDHM(time)).toBe('2026-3-4 05:06');
  expect(DateUtil.getTimeStrYMDHM(time / 1000, DateUtil.font_6)).toBe('2026-3-4 05:06:07');
  expect(DateUtil.getTimeStrYMDHM(0, DateUtil.font_10)).toBe('1970-1-1');
  expect(DateUtil.calculateRemainingSecondsInDay(midnight - 1000)).toBe(1);
  expect(DateUtil.calculateRemainingSecondsInDay(midnight)).toBe(86_400);
});

test.each([
  // seconds, HMS, in words, clock face, days form, short form, offline
  [0, '00:00:00', '', '00:00', '', '0秒', '1分'],
  [59, '00:00:59', '59秒', '00:59', '', '59秒', '1分'],
  [605, '00:10:05', '10分5秒', '10:05', '10分', '10分5秒', '10分'],
  [7200, '02:00:00', '2小时', '120:00', '2小时', '2小时', '2小时'],
  [190_805, '53:00:05', '2天5小时5秒', '3180:05', '2天5小时', '2天5小时', '2天'],
  [367_205, '4天6小时', '4天6小时5秒', '6120:05', '4天6小时', '4天6小时', '4天'],
])('%d seconds as texts', (seconds, hms, words, face, days, short, offline) => {
  expect([
    DateUtil.getTimeStrHMS(seconds),
    DateUtil.getTimeStr(seconds),
    DateUtil.getTimeLeft1(seconds),
    DateUtil.getLeftTimeStr2(seconds),
    DateUtil.getLeftTimeStr3(seconds),
    DateUtil.getLeftTimeStr5(seconds),
  ]).toEqual([hms, words, face, days, short, offline]);
});

const daily = (row: Partial<DailyActivityRow>): DailyActivityRow => ({ id: 5, activityType: 1, startTime: 600, overTime: 660, ...row });

test.each([
  ['before its time', {}, 599, 0],
  ['at its start', {}, 600, 1],
  ['at its end', {}, 660, 2],
  ['on another weekday', { weekday: '1#2' }, 630, 0],
  ['on its weekday', { weekday: '3#7' }, 630, 1],
  ['in the first days, on a day that is not listed', { serviceTime: '9#11', weekday: '3' }, 630, 0],
  ['after the first days, by its weekday', { serviceTime: '1#2', weekday: 3 }, 630, 1],
  ['outside its days of the server', { serviceStart: 11, serviceFinish: 20 }, 630, 0],
])('a daily activity %s', (_when, row, minute, state) => {
  goLive({ cm: { dailyActivityTime: { 5: daily(row) } } as unknown as Cm });
  at(minute);
  expect(DateUtil.checkDailyState(5)).toBe(state);
});

test.each([
  [{}, 0],
  [{ serviceTime: '1#12', weekday: '1' }, 2],
  [{ weekday: '1' }, 5],
  [{ weekday: '1#3' }, 0],
  [{ weekday: '7#5' }, 2],
])('days until %o runs', (row, days) => {
  expect(DateUtil.getActivityOpenDay(daily(row))).toBe(days);
});

test('two kinds of activity give way to the first siege', () => {
  goLive({ cm: { dailyActivityTime: { 1: daily({ serviceStart: 10 }) } } as unknown as Cm });
  expect([27, 30, 28].map(activityType => DateUtil.openSbkAndOther(daily({ activityType })))).toEqual([false, false, true]);
  serv.openDay = 11;
  expect(DateUtil.openSbkAndOther(daily({ activityType: 27 }))).toBe(true);
});
