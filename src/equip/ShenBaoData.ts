import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    shenbao: ShenBaoData;
  }
}

/** The divine-treasure level. */
export class ShenBaoData extends DataBase {
  shenbaoLv = 0;
}
