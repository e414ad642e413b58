import type { ActivityRow } from '../config/rows';
import { splitNum, splitText } from '../config/split';

/** An item that pays for hunts, and how much of it 1, 10 and 100 draws take. */
export interface HuntCost {
  itemId: number;
  counts: number[];
}

/** What pays for the hunts of an activity, in the order of preference. */
export function huntCosts(row: ActivityRow | undefined): HuntCost[] {
  const counts = splitText(splitText(row?.param3, '&')[0], '|');
  return splitNum(row?.param2, '|').map((itemId, at) => ({ itemId, counts: splitNum(counts[at]) }));
}
