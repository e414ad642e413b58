import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    fuli: FuliData;
  }
}

/** The sign-in calendar. */
export class FuliData extends DataBase {
  round = 0;
  qiandaoDay = 0;
  qiandaoInfoDic: Record<number, number> = {};
  curIsQianDao = false;
  getGiftList: number[] = [];
  checkCurLeiji: Record<number, boolean> = {};
}
