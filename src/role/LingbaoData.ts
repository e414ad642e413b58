import { DataBase } from '../data/DataBase';
import type { EquipGridData } from '../data/EquipGridData';

declare module '../data/gd' {
  interface Gd {
    lingbao: LingbaoData;
  }
}

/** Worn spirit treasures by role id and slot. */
export class LingbaoData extends DataBase {
  mineLingbao: Record<string, Record<number, EquipGridData>> = {};
}
