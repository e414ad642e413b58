import type { Cell } from '../../config/cm';
import type { DailyActivityRow } from '../../config/rows';
import { splitNum } from '../../config/split';
import { gd } from '../../core/live';
import { Vars } from '../../core/settings';
import { DAY, DAY_MS } from '../../core/time';
import { DateUtil } from '../../util/DateUtil';

declare module '../../config/rows' {
  interface DailyActivityRow {
    /** Platforms on which it doesn't run. */
    platform?: Cell;
    /** 1: the calendar lists it, and it is announced. */
    reminder?: number;
  }
}

/** Kinds of activities with days of their own. */
const Kind = { siege: 5, raid: 2, peakRace: 58, contest: 102 } as const;
const FIRST_RACE = 5;

/** The day of the server on which the peak race runs next, seen from a day. */
function peakRaceDay(day: number): number {
  if (day <= FIRST_RACE) return FIRST_RACE;
  const first = Number(gd.peakRace.getActStartDay() ?? 0);
  return day <= first ? first : gd.serv.openDay + Number(gd.peakRace.getActStartTime(DAY) ?? 0);
}

/** Whether an activity runs on a day of the server (from 1 on) that is such a weekday. */
export function runsOn(row: DailyActivityRow, day: number, weekday: number, raceDay: () => number): boolean {
  const { activityType: kind } = row;
  if ((kind === Kind.siege && day === 3) || (kind === Kind.raid && (day === 4 || day === 7))) return false;
  if (kind === Kind.peakRace && day !== raceDay()) return false;
  const firstDays = splitNum(row.serviceTime);
  if (Math.max(0, ...firstDays) >= day) return firstDays.includes(day);
  return !row.weekday || splitNum(row.weekday).includes(weekday);
}

/** Whether the player is told of an activity so many days from today, on this platform. */
export function isPlanned(row: DailyActivityRow, ahead = 0): boolean {
  const { openDay, curWeekDay, curZeroTime } = gd.serv;
  const day = openDay + ahead;
  if (row.reminder !== 1 || splitNum(row.platform || null).includes(Number(Vars.platform))) return false;
  if (day < (row.serviceStart ?? 0) || day > (row.serviceFinish || Number.POSITIVE_INFINITY)) return false;
  if (row.activityType === Kind.contest && !gd.tvt.isTvtTipsOpen(row, DateUtil.ofZone(curZeroTime + ahead * DAY_MS).getUTCDate()))
    return false;
  const weekday = ((curWeekDay + ahead + 6) % 7) + 1;
  return runsOn(row, Math.max(day, 1), weekday, () => peakRaceDay(day));
}
