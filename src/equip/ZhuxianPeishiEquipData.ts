import { DataBase } from '../data/DataBase';
import type { EquipGridData } from '../data/EquipGridData';

declare module '../data/gd' {
  interface Gd {
    zhuxainpeishi: ZhuxianPeishiEquipData;
  }
}

/** The worn ornaments of the immortal-slaying series. */
export class ZhuxianPeishiEquipData extends DataBase {
  roleData?: { fightPower: number; equips: Record<number, EquipGridData> };
}
