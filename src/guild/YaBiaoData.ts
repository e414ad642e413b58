import { DataBase } from '../data/DataBase';
import type { Long } from '../net/Long';

declare module '../data/gd' {
  interface Gd {
    yabiao: YaBiaoData;
  }
}

/** The escort. */
export class YaBiaoData extends DataBase {
  emsMaxNum = 0;
  emsNum = 0;
  emsMaxNumKf = 0;
  emsNumKf = 0;
  emsId = 0;
  emsIdKf = 0;
  emsType = 0;
  lid?: Long; // the player's cart on its way
  endTime = 0;
  tubao = false;
  isAuto = false;
  localRobCount = 0;
  kfRobCount = 0;
  carGridX = 0;
  carGridY = 0;
  emsMove = 0;
  isYspActive = false;
}
