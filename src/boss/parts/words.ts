import type { Cell } from '../../config/cm';
import { splitNum, splitText } from '../../config/split';
import { cm } from '../../core/live';
import { Logic } from '../../util/Logic';
import { ofToday } from '../../util/ofToday';

/** Milliseconds until a monster stands again. */
export function reviveTime(monsterId: number): number {
  const delay = cm.getMonsterConfig(monsterId)?.reliveDelay;
  return String(delay ?? '').includes('#') ? Number(ofToday(delay, '#') ?? 0) : Number(delay ?? 0);
}

export const firstOf = (list: Cell): number => splitNum(list)[0] ?? 0;

/** Where there is room for one condition of several: the first that isn't met, else the first. */
export function firstNeed(conditions: Cell): string | undefined {
  const needs = splitText(conditions, '&');
  return needs.find(need => !Logic.checkCondition(need)) ?? needs[0];
}
