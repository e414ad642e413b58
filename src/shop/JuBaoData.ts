import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    jubao: JuBaoData;
  }
}

/** Treasure gathering. */
export class JuBaoData extends DataBase {
  cfgId = 0;
  count?: number;
  hasJuBaoPower?: boolean;
  juBaoTime?: number;
}
