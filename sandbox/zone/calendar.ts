export const MINUTE = 60_000;
export const DAY = 1440 * MINUTE;
const AHEAD = 8 * 3_600_000;

/** An instant by the calendar of the zone, which goes by Beijing: to be read with the UTC getters. */
export const ofZone = (time: number): Date => new Date(time + AHEAD);
export const midnightOf = (time: number): number => time - (ofZone(time).getTime() % DAY);
/** Hour and minute of an instant. */
export const clockOf = (time: number): string => ofZone(time).toISOString().slice(11, 16);
/** Monday 1 to Sunday 7. */
export const weekdayOf = (time: number): number => ofZone(time).getUTCDay() || 7;
/** The midnight with which the week of an instant has begun. */
export const mondayOf = (time: number): number => midnightOf(time) - (weekdayOf(time) - 1) * DAY;

/** Months since the year 0. */
export const monthOf = (time: number): number => 12 * ofZone(time).getUTCFullYear() + ofZone(time).getUTCMonth();

/** Minutes until a zone's clock next shows this minute of the day, on a weekday if one is named. */
export function minutesTo({ now }: { now: number }, minute: number, weekday = 0): number {
  const ms = (midnightOf(now) + MINUTE * minute - now + DAY) % DAY;
  const days = weekday && (weekday - weekdayOf(now + ms) + 7) % 7;
  return (ms + days * DAY) / MINUTE;
}
