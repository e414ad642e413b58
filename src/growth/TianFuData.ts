import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    tianfuData: TianFuData;
  }
}

/** Talents of the chosen page. */
export class TianFuData extends DataBase {
  tfCls = 0;
  tfLvArr: Record<number, number> = {};
  tfCount = 0;
}
