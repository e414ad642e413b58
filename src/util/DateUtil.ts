import type { DailyActivityRow } from '../config/rows';
import { splitNum } from '../config/split';
import { cm, gd } from '../core/live';
import { DAY, DAY_MS, HOUR, MINUTE, MINUTE_MS } from '../core/time';
import { clock } from '../engine/clock';
import { StringUtil } from './StringUtil';

/** What lasts longer than so many seconds never ends for the player. */
export const ENDLESS = 300 * DAY;

const two = (value: number): string => String(value).padStart(2, '0');

const UNITS: [seconds: number, name: string][] = [
  [DAY, '天'],
  [HOUR, '小时'],
  [MINUTE, '分'],
  [1, '秒'],
];

/** A span in words from its largest unit on, down to the unit `finest`, in at most `most` parts. Parts of 0 are left out. */
function span(seconds: number, finest = 1, most = UNITS.length): string {
  let rest = Math.max(0, Math.floor(seconds));
  let text = '';
  const first = UNITS.findIndex(([size]) => rest >= size);
  for (const [size, name] of first < 0 ? [] : UNITS.slice(first, first + most)) {
    const count = Math.floor(rest / size);
    rest -= count * size;
    if (count > 0 && size >= finest) text += count + name;
  }
  return text;
}

/** Two two-digit fields: hours and minutes of a minute of the day, or minutes and seconds of a short countdown. */
const clockText = (value: number): string => {
  const whole = Math.max(0, Math.floor(value));
  return `${two(Math.floor(whole / 60))}:${two(whole % 60)}`;
};

/** Formats of dates: year, month, day, hours, minutes, seconds. */
const formats = {
  font_3: '{0}-{1}-{2} {3}:{4}',
  font_5: '{1}-{2} {3}:{4}',
  font_6: '{0}-{1}-{2} {3}:{4}:{5}',
  font_7: '{0}-{1}-{2} {3}:{4}',
  font_10: '{0}-{1}-{2}',
};

/** The server's clock, and times as texts. */
export const DateUtil = {
  ...formats,

  /** The server's time in milliseconds since 1970. */
  serverNow: (): number => gd.serv.servertime + clock.now,

  /** Whole seconds until a server time given in seconds; 0 or less once it has passed. */
  leftServerTime: (end: number): number => Math.ceil(end - DateUtil.serverNow() / 1000),
  /** The server time, in seconds, to which so many seconds are left now. */
  endIn: (seconds: number): number => Math.floor(DateUtil.serverNow() / 1000) + seconds,

  /** A date and time by the calendar of the zone. The time may be in seconds or in milliseconds. */
  getTimeStrYMDHM(time: number, format = formats.font_3): string {
    const date = DateUtil.ofZone(time < 1e11 ? time * 1000 : time);
    return StringUtil.substitute(
      format,
      date.getUTCFullYear(),
      date.getUTCMonth() + 1,
      date.getUTCDate(),
      two(date.getUTCHours()),
      two(date.getUTCMinutes()),
      two(date.getUTCSeconds()),
    );
  },

  /** An instant, else now, by the calendar of the zone, wherever the device is: to be read with the UTC getters. */
  ofZone(time: number = DateUtil.serverNow()): Date {
    const { curZeroTime } = gd.serv;
    if (!curZeroTime) return new Date(time - new Date(time).getTimezoneOffset() * MINUTE_MS);
    const ahead = (DAY_MS - (curZeroTime % DAY_MS)) % DAY_MS;
    return new Date(time + (ahead > 14 * HOUR * 1000 ? ahead - DAY_MS : ahead));
  },

  /** The last midnight of the zone before an instant. */
  midnight: (time: number): number => time - (DateUtil.ofZone(time).getTime() % DAY_MS),

  /** Whole seconds from an instant to the next midnight of the zone. */
  calculateRemainingSecondsInDay: (time: number): number => Math.floor((DateUtil.midnight(time) - time) / 1000) + DAY,

  /** "01:02:03"; more hours than two digits hold are told in days. */
  getTimeStrHMS(seconds: number): string {
    const whole = Math.max(0, Math.floor(seconds));
    return whole < 100 * HOUR ? `${two(Math.floor(whole / HOUR))}:${clockText(whole % HOUR)}` : span(whole, HOUR, 2);
  },

  getTimeStr: (seconds: number): string => span(seconds),
  getTimeStr2: clockText,
  getTimeLeft: (seconds: number): string => span(seconds),
  getTimeLeft1: clockText,

  /** Days, hours and minutes, in the long form also seconds. The short form is empty under a minute. */
  getLeftTimeStr2: (seconds: number, long = 0): string => span(seconds, long ? 1 : MINUTE),

  /** Hours, minutes and seconds, or only the largest of them. */
  getLeftTimeStr3: (seconds: number, parts = 3): string => span(seconds, 1, parts) || '0秒',

  /** How long ago, in its largest unit. */
  getLeftTimeStr5: (seconds: number): string => span(Math.max(MINUTE, seconds), MINUTE, 1),

  getLeftTimeStr6: (seconds: number): string => span(seconds),

  /** Seconds until the start (0) or the end (1) of a daily activity on the server's day; negative once passed. */
  getActivityForeshow(row: DailyActivityRow, which: number, _flag = false): number {
    const minutes = which ? row.overTime : row.startTime;
    return Math.ceil((gd.serv.curZeroTime - DateUtil.serverNow()) / 1000 + minutes * MINUTE);
  },

  /** True when a daily activity runs on this day of the server, or so many days later. */
  checkActivityOpen(row: DailyActivityRow, later = 0): boolean {
    const openDay = gd.serv.openDay + later;
    const weekday = ((gd.serv.curWeekDay + later - 1) % 7) + 1;
    if (openDay < (row.serviceStart || 0) || openDay > (row.serviceFinish || Number.POSITIVE_INFINITY)) return false;
    const firstDays = splitNum(row.serviceTime);
    if (openDay <= Math.max(0, ...firstDays)) return firstDays.includes(openDay);
    return !row.weekday || splitNum(row.weekday).includes(weekday);
  },

  /** A daily activity now: 0 not running, 1 running, 2 over for today. */
  checkDailyState(id: number): 0 | 1 | 2 {
    const row = cm.dailyActivityTime[id];
    if (!row || !DateUtil.checkActivityOpen(row)) return 0;
    if (DateUtil.getActivityForeshow(row, 0) > 0) return 0;
    return DateUtil.getActivityForeshow(row, 1) > 0 ? 1 : 2;
  },

  /** The next day of the server that the row names; 0 when it names none any more. */
  getOpenDayByServiceTime(row: DailyActivityRow): number {
    const days = splitNum(row.serviceTime).filter(day => day >= gd.serv.openDay);
    return days.length > 0 ? Math.min(...days) : 0;
  },

  /** The next weekday that the row names, which may lie in the coming week. */
  getOpenDayByWeekday(row: DailyActivityRow): number {
    const weekdays = splitNum(row.weekday).sort((a, b) => a - b);
    return weekdays.find(day => day >= gd.serv.curWeekDay) ?? weekdays[0] ?? 0;
  },

  /** Days until a daily activity runs; 0 is today. */
  getActivityOpenDay(row: DailyActivityRow): number {
    const day = DateUtil.getOpenDayByServiceTime(row);
    if (day > 0) return day - gd.serv.openDay;
    if (!row.weekday) return 0;
    const wait = DateUtil.getOpenDayByWeekday(row) - gd.serv.curWeekDay;
    return wait < 0 ? wait + 7 : wait;
  },

  /** False for the activities that give way on the day of the first castle siege. */
  openSbkAndOther(row: DailyActivityRow): boolean {
    const siegeToday = cm.dailyActivityTime[1]?.serviceStart === gd.serv.openDay;
    return !(siegeToday && (row.activityType === 27 || row.activityType === 30));
  },
};
