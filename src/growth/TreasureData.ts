import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    trea: TreasureData;
  }
}

/** Treasures: the current row of each treasure type. */
export class TreasureData extends DataBase {
  resureIdByType: Record<number, number> = {};
  SpeIdByType: Record<number, number> = {};
  roletreasuresId: Record<number, number> = {};
  totalTreasureLevel = 0;
  readonly numArr0 = ['一', '二', '三', '四', '五', '六', '七', '八', '九', '十', '百'];
  readonly numArr1 = ['1', '2', '3', '4', '5', '6', '7', '8', '9', '10', '100'];
}
