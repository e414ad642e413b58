import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    shenxuan: ShenXuanData;
  }
}

/** Points and beast souls of the divine selection. */
export class ShenXuanData extends DataBase {}
