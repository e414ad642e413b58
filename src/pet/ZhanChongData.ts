import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    zhanchong: ZhanChongData;
  }
}

/** War pets: the level of each owned group and the active one. */
export class ZhanChongData extends DataBase {
  battlePets: number[] = [];
  nowGroup = 0;
}
