/** Spans in seconds, as the tables and the zone tell times … */
export const MINUTE = 60;
export const HOUR = 60 * MINUTE;
export const DAY = 24 * HOUR;
/** … and in milliseconds, as clocks count them. */
export const MINUTE_MS = MINUTE * 1000;
export const DAY_MS = DAY * 1000;
