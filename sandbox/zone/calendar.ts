export const DAY = 86_400_000;
const AHEAD = 8 * 3_600_000;

/** An instant by the calendar of the zone, which goes by Beijing: to be read with the UTC getters. */
export const ofZone = (time: number): Date => new Date(time + AHEAD);
export const midnightOf = (time: number): number => time - (ofZone(time).getTime() % DAY);
/** Monday 1 to Sunday 7. */
export const weekdayOf = (time: number): number => ofZone(time).getUTCDay() || 7;
/** The midnight with which the week of an instant has begun. */
export const mondayOf = (time: number): number => midnightOf(time) - (weekdayOf(time) - 1) * DAY;
