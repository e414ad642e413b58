import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    mingwen: MingWenData;
  }
}

/** A hole of a slot. Here `isLock` means locked, on the wire it means open. */
export interface MingWenHole {
  itemId: number;
  index: number;
  equipIndex: number;
  isLock: boolean;
  time: number;
  awake: number;
}

/** Inscriptions in the holes of the worn equipment. */
export class MingWenData extends DataBase {
  epigraphData: Record<number, Record<number, MingWenHole>> = {}; // slot -> hole -> what is in it
  recycleListArr: Record<string, object> = {};
  skillArr: number[] = [];
  ChaiJieBuyGailv = false;
  ChaiJieBuyGailvSelectNum = 0;
  ChaiJieBuyGailvLock = 0;
  ChaiJieSelectItem: object[] = [];
}
