import { rowsOf } from '../../config/cm';
import type { ActivityRow, DuplicateRow } from '../../config/rows';
import { splitNum } from '../../config/split';
import { activityTimes, cm, gd } from '../../core/live';
import { Logic } from '../../util/Logic';
import { packsLeft } from '../parts/purchases';

declare module '../../config/rows' {
  interface MapRow {
    showText?: string;
  }
}

/** A nest as its row shows it. */
export interface NestFacts {
  id: number;
  mapId: number;
  showText?: string;
  sweepCondition?: DuplicateRow['sweepCondition'];
  isKilled: boolean;
  isCanFight: boolean;
}

/** The nests with their states: one opens when the one below it is cleared, or once it was cleared on another day. */
export function nestFacts(): NestFacts[] {
  const { killList, maxSweepDuplicateId } = gd.nest;
  const isKilled = (row?: DuplicateRow): boolean => !!row && killList.includes(row.id);
  return gd.nest.getInsList().map((row, at, all) => ({
    id: row.id,
    mapId: row.mapId,
    showText: row.showText,
    sweepCondition: row.sweepCondition,
    isKilled: isKilled(row),
    isCanFight: (at === 0 || isKilled(all[at - 1]) || row.id <= maxSweepDuplicateId) && Logic.checkCondition(row.condition),
  }));
}

/** The offer of a nest that can be bought today: the one before it is sold out. */
export function offerOf(nest: number): ActivityRow | undefined {
  const { openDay } = gd.serv;
  const row = rowsOf(cm.nestReward[nest] ?? {}).find(
    ({ param, startTime = 0, overTime = 0 }) => param && openDay >= startTime && openDay <= overTime,
  );
  const [offered = 0, before = 0] = splitNum(row?.param);
  const left = (activity: number): number => packsLeft(activity)[0]?.left ?? 0;
  const offer = cm.activitys[offered];
  const isFree = !cm.activitys[before] || left(before) <= 0;
  if (!offer || !isFree || left(offered) < 1 || !activityTimes.checkActivityState(offer)) return undefined;
  return Logic.checkCondition(offer.conditions) ? offer : undefined;
}
