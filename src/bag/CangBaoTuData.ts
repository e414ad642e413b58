import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    cangbaotu: CangBaoTuData;
  }
}

/** Digging with treasure maps. */
export class CangBaoTuData extends DataBase {
  bookItemid?: number;
  bookDugIndexs: number[] = [];
  cbtLeftCount = 0;
  cbtBossState = 0;
}
