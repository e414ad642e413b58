import type { Cell, Table } from '../../config/cm';
import { DataBase } from '../../data/DataBase';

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

interface Told {
  /** The present level and the one whose look is shown. */
  id: number;
  illusionId: number;
  levelBefore: number;
  lookBefore: number;
  flag: number;
}

/** A store that keeps something of this kind. */
export abstract class StageStore extends DataBase {
  abstract override readonly news: readonly ('record' | 'level' | 'look' | 'boost')[];

  /** Tells what a new record changed. Answers the stage that is shown and the level over all stages. */
  protected tellStages(table: Table<StageRow>, { id, illusionId, levelBefore, lookBefore, flag }: Told) {
    const look = table[illusionId]?.group;
    const level = id ? (table[id]?.totalLv ?? 0) : levelBefore;
    if (level > levelBefore && level !== 1) this.tell('level');
    this.tell('record', flag);
    if (look !== undefined && look !== lookBefore) this.tell('look');
    return { look, level };
  }
}
