import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    feijian: FeiJianData;
  }
}

/** The flying sword and its genre. */
export class FeiJianData extends DataBase {
  liupaiLevel = 1;
  liupaiId = 1;
  beans: { goalId: number; curCount: number; state: number }[] = [];
}
