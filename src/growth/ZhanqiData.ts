import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    zhanqi: ZhanqiData;
  }
}

/** The war flag. */
export class ZhanqiData extends DataBase {
  zhanqiLevel = 0;
  zhanqiRank = 0;
}
