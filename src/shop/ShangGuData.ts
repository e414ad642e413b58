import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    shanggu: ShangGuData;
  }
}

/** The ancient secret store. */
export class ShangGuData extends DataBase {
  firstOpen = true;
  listData: { cfgId: number; state: number; itemId: number; itemCount: number }[] = [];
  refTime?: number;
  costItem?: Record<number, number>;
  shangGuWaBaoNum?: number;
}
