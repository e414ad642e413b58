import { Door } from '../core/door';

/** The number is ours. */
export const blackMarket = new Door(5773);
