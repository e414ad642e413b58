import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    tujian: TuJianData;
  }
}

/** The collection book: the level of each entry by collection type. */
export class TuJianData extends DataBase {
  tujianData: Record<number, Record<number, number>> = {};
  tujianConfigRedInfo: Record<number, Record<number, Record<number, Record<number, 1>>>> = {};

  /** The level of an entry; 0 while it is missing. */
  getTuJianLevel(entry?: { type: number; id: number }): number {
    return (entry && this.tujianData[entry.type]?.[entry.id]) ?? 0;
  }
}
