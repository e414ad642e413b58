import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    foot: FootData;
  }
}

/** The footprints of the role. */
export interface FootInfo {
  footmarkId: number;
  illusionId: number;
  count: number;
  canActivity: boolean;
  power: number;
  danNum: number;
}

/** Footprints. */
export class FootData extends DataBase {
  roleFoot?: FootInfo;
  roleFootLev = 0;
  footGroup = 0;
  oldlevel = 0;
  biaoji = false;
}
