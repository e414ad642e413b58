import type { Cell } from '../../config/cm';
import { splitNum, splitText } from '../../config/split';
import { cm, gd } from '../../core/live';

/** The part of "value-day|value-day" or "value#day|…" that holds on this day of the server. */
export const ofToday = (cell: Cell, separator: string): string | undefined =>
  splitText(cell, '|')
    .map(entry => entry.split(separator))
    .find(([, lastDay]) => Number(lastDay) >= gd.serv.openDay)?.[0];

/** Milliseconds until a monster stands again. */
export function reviveTime(monsterId: number): number {
  const delay = cm.getMonsterConfig(monsterId)?.reliveDelay;
  return String(delay ?? '').includes('#') ? Number(ofToday(delay, '#') ?? 0) : Number(delay ?? 0);
}

export const firstOf = (list: Cell): number => splitNum(list)[0] ?? 0;
