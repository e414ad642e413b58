import { splitNum, splitText } from '../../config/split';
import { cm } from '../../core/live';

/** Rows of `global`: how many inscriptions of a family take effect, and the families with a number of their own. */
const LIMIT = 36_701;
const EXCEPTIONS = 36_705;

export interface Inlaid {
  itemId: number;
  slot: number;
  hole: number;
  time: number;
}

/**
 * How many inscriptions of a family take effect when this one is beyond them, else 0. Higher levels come first, then earlier
 * ones; without a time every other one counts.
 */
export function beyondLimit({ itemId, slot, hole, time }: Inlaid, all: readonly Inlaid[]): number {
  const own = cm.mingwen[itemId];
  const limits = splitText(cm.global[EXCEPTIONS]?.value, '|').map(entry => splitNum(entry));
  const limit = limits.find(([group]) => group === own?.group)?.[1] ?? Number(cm.global[LIMIT]?.value);
  if (time && !slot) return limit;
  let higher = 0;
  let earlier = 0;
  for (const other of all) {
    const row = cm.mingwen[other.itemId];
    if (!row || row.group !== own?.group || (slot && slot === other.slot && other.hole === hole)) continue;
    if (!time || row.level > (own?.level ?? 0)) higher++;
    else if (row.level === own?.level && other.time < time) earlier++;
  }
  return higher >= limit || earlier >= limit ? limit : 0;
}
