import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    miBao: MiBaoData;
  }
}

/** One set: the pieces that are active and its layers. */
export interface MiBaoSuit {
  suitId: number;
  itemIds: number[];
  level: number;
  count: number;
  maxLevel: number;
}

/** Sets of ancient treasures. */
export class MiBaoData extends DataBase {
  mibaoDate?: MiBaoSuit[];
}
