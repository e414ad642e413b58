import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    niepan: NiepanData;
  }
}

/** The nirvana level of each slot. */
export class NiepanData extends DataBase {
  NiePanDic: Record<number, { level: number }> = {};
  /** The same of the player who is looked at. */
  otherNiePanDic: Record<number, { level: number }> = {};
}
