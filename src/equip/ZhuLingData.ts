import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    zhuling: ZhuLingData;
  }
}

/** The infusion level of each ring slot. */
export class ZhuLingData extends DataBase {
  ringLevelInfo: Record<number, number> = {};
}
