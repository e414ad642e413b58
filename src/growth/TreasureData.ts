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

  resureIdByType: Record<number, number> = {};
  SpeIdByType: Record<number, number> = {};
  roletreasuresId: Record<number, number> = {};
  totalTreasureLevel = 0;
  readonly numArr0 = ['一', '二', '三', '四', '五', '六', '七', '八', '九', '十', '百'];
  readonly numArr1 = ['1', '2', '3', '4', '5', '6', '7', '8', '9', '10', '100'];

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
