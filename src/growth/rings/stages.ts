import type { Cell, Table } from '../../config/cm';
import type { Subject } from '../../core/Subject';

/** A level of something that rises by blessing. Its stages have looks of their own. */
export interface StageRow {
  group: number;
  lv?: number;
  /** The level over all stages. */
  totalLv?: number;
  /** Blessing that leads on to the next level. */
  costValue?: number;
  cost?: Cell;
  yxCost?: Cell;
  showeffect?: number;
  attribute?: Cell;
  attributeAdd?: Cell;
}

export const Changed = { record: 58, level: 59, look: 60, boost: 61 } as const;

interface Told {
  /** The present level and the one whose look is shown. */
  id: number;
  illusionId: number;
  levelBefore: number;
  lookBefore: number;
  flag: number;
}

/** Tells who watches a store what a new record changed. Answers the stage that is shown and the level over all stages. */
export function tellStages(store: Subject, table: Table<StageRow>, { id, illusionId, levelBefore, lookBefore, flag }: Told) {
  const look = table[illusionId]?.group;
  const level = id ? (table[id]?.totalLv ?? 0) : levelBefore;
  if (level > levelBefore && level !== 1) store.sendNotif(Changed.level);
  store.sendNotif(Changed.record, flag);
  if (look !== undefined && look !== lookBefore) store.sendNotif(Changed.look);
  return { look, level };
}
