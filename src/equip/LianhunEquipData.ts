import { DataBase } from '../data/DataBase';
import type { EquipGridData } from '../data/EquipGridData';

declare module '../data/gd' {
  interface Gd {
    lianhunEq: LianhunEquipData;
  }
}

/** The chained-soul equipment that is worn. */
export class LianhunEquipData extends DataBase {
  roleData?: { fightPower: number; equips: Record<number, EquipGridData> };
}
