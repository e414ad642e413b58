import { Door } from '../core/door';

/** Counts down at the top of the screen to a time of the server, in seconds. */
export const topCountdown = new Door<[count: { head: string; timeout: number }]>(234);
