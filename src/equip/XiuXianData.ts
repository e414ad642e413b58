import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    xiuxian: XiuXianData;
  }
}

/** The cultivation level. */
export class XiuXianData extends DataBase {
  curLevel = 0;
  maxLevel = 0; // 0 until it was asked for
  reqUp = false; // a level-up request waits for its answer
}
