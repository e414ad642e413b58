import { Door } from '../core/door';
import type { Ranked } from './king/contest';

/** Somebody from the ranking of the king contest, in what he wears. */
export const contestFighter = new Door<[fighter: Ranked]>(7880);
