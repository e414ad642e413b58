import type { Cell, Table } from '../config/cm';
import { cm } from '../core/live';
import { present } from '../core/present';
import { DataBase } from '../data/DataBase';
import type { In } from '../net/records';
import { covered } from '../ui/hints/steps';
import { Logic } from '../util/Logic';

declare module '../data/gd' {
  interface Gd {
    trea: TreasureData;
  }
}

/** A level of a body treasure; cost and condition are those of the step to the next one. */
export interface TreasureRow {
  attribute?: Cell;
  /** The row of the next level. */
  newId?: number;
  condition?: Cell;
  cost?: Cell;
}

declare module '../config/cm' {
  interface Cm {
    treasure: Table<TreasureRow>;
  }
}

/** Treasures: the current row of each treasure type. */
export class TreasureData extends DataBase {
  override readonly news = ['treasures'] as const;

  resureIdByType: Record<number, number> = {}; // type -> row of `treasure`

  setTreasureInfo(list: In<14005>): void {
    this.resureIdByType = Object.fromEntries(present(list).map(({ type, id }) => [type, id]));
    this.tell('treasures');
  }
  setroleChangeInfo({ type, id }: In<14006>): void {
    this.resureIdByType[type] = id;
    this.tell('treasures');
  }
  /** Whether the treasure of a type can rise now. */
  checkAngerByType(type: number): boolean {
    const row = cm.treasure[this.resureIdByType[type] ?? 0];
    return !!row?.cost && Logic.checkCondition(row.condition) && covered(row.cost, true);
  }
}
