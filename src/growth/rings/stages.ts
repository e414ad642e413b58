import type { Cell, Table } from '../../config/cm';
import type { DataBase } from '../../data/DataBase';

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

/** A store that keeps something of this kind. */
type StageStore = DataBase & { readonly news: { readonly record: number; readonly level: number; readonly look: number } };

interface Told {
  /** The present level and the one whose look is shown. */
  id: number;
  illusionId: number;
  levelBefore: number;
  lookBefore: number;
  flag: number;
}

/** Tells who watches a store what a new record changed. Answers the stage that is shown and the level over all stages. */
export function tellStages(store: StageStore, table: Table<StageRow>, { id, illusionId, levelBefore, lookBefore, flag }: Told) {
  const look = table[illusionId]?.group;
  const level = id ? (table[id]?.totalLv ?? 0) : levelBefore;
  if (level > levelBefore && level !== 1) store.tell('level');
  store.tell('record', flag);
  if (look !== undefined && look !== lookBefore) store.tell('look');
  return { look, level };
}
