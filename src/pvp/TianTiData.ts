import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    tianti: TianTiData;
  }
}

/** The ladder, own and cross-server. */
export class TianTiData extends DataBase {
  tiantiInfo?: { leftCount: number };
  NBPlayerInfo?: object;
  matchInfo?: object;
  isKFTianti = false;
  tweening = false; // while a match animation runs no window may close
  time = 0;
  timeId = 0;
  isClose = false;
  firstTorch = true;
}
