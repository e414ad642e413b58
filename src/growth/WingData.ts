import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    wing: WingData;
  }
}

/** The ring of one body. */
export interface WingInfo {
  wingId: number;
  illusionId: number;
  count: number;
  canActivity: boolean;
  power: number;
  danNum: number;
}

/** The ring formation. */
export class WingData extends DataBase {
  roleWing?: WingInfo;
  heroWing?: WingInfo;
  roleWingLev = 0;
  wingGroup = 0;
  oldlevel = 0;
  wingZengFuLevel = 0;
  addZengFuProbability = 0;
  wingEquipPower = 0;
  biaoji = false;
}
