import type { ActivityRow } from '../config/rows';
import { Door } from '../core/door';

/** The whole ranking of a race. */
export const raceRanking = new Door<[race: ActivityRow]>(736);
/** What the siege pays that begins in so many days. */
export const siegeRewards = new Door<[days: number]>(780);
export const castleHolder = new Door(781);
