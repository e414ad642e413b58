import { lists, named, number, numbers, setting } from '../../config/setting';
import { cm } from '../../core/live';

/** How many inscriptions of a group take effect at most. */
const most = setting(36701, number());
/** The groups (`mingwen`) for which another number holds. */
const exceptions = setting(36705, lists('|', named('group#number', numbers())));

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
  const limit = exceptions().find(([group]) => group === own?.group)?.[1] ?? most();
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
