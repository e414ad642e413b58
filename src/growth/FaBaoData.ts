import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    fabao: FaBaoData;
  }
}

/** Magic treasures by type. */
export class FaBaoData extends DataBase {
  fabaoData: Record<number, { type: number; exp: number; lv: number }> = {};
}
