import { ofZone } from './calendar';
import type { Zone } from './Zone';

/** A season of the guild war: seven days in groups, then two for the world. */
export const GROUP_DAYS = 7;
const SEASON_DAYS = GROUP_DAYS + 2;
/** Who comes on the first day of a zone finds its season on the third. */
const BEFORE = 2;
/** Minutes of the day at which battles begin, the second one on the last days alone; and how long they last. */
const STARTS = [21 * 60 + 30, 22 * 60] as const;
const LASTS = 26;

/** Each month has one, on the same days. */
export function seasonOf({ now, firstDay }: Zone): { month: number; dateList: number[] } {
  const today = ofZone(now);
  const days = new Date(Date.UTC(today.getUTCFullYear(), today.getUTCMonth() + 1, 0)).getUTCDate();
  const first = Math.max(1, Math.min(days - SEASON_DAYS + 1, ofZone(firstDay).getUTCDate() - BEFORE));
  return { month: today.getUTCMonth() + 1, dateList: Array.from({ length: SEASON_DAYS }, (_, at) => first + at) };
}

/** Its battles in order, by the minutes since the month began. */
const battles = (zone: Zone): number[] =>
  seasonOf(zone).dateList.flatMap((date, day) => STARTS.slice(0, day < GROUP_DAYS ? 1 : 2).map(start => minuteOfMonth(date) + start));
const minuteOfMonth = (date: number, hour = 0, minute = 0): number => (24 * date + hour) * 60 + minute;
const minuteNow = ({ now }: Zone): number => {
  const time = ofZone(now);
  return minuteOfMonth(time.getUTCDate(), time.getUTCHours(), time.getUTCMinutes());
};

/** The battle that is fought now, counted from 0, and its minute. */
export function battleNow(zone: Zone): { at: number; minute: number } | undefined {
  const now = minuteNow(zone);
  const all = battles(zone);
  const at = all.findIndex(start => now >= start && now < start + LASTS);
  return at < 0 ? undefined : { at, minute: now - all[at]! };
}
export const battlesOver = (zone: Zone): number => battles(zone).filter(start => minuteNow(zone) >= start + LASTS).length;

/** How far the season has come: its first day is still to come, or its last one has passed. */
export function stageOf(zone: Zone): 'toCome' | 'runs' | 'over' {
  const { dateList } = seasonOf(zone);
  const today = ofZone(zone.now).getUTCDate();
  return today < dateList[0]! ? 'toCome' : today > dateList.at(-1)! ? 'over' : 'runs';
}
