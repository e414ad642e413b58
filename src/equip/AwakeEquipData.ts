import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    awake: AwakeEquipData;
  }
}

/** Awakening: the strengthen level of each slot. */
export class AwakeEquipData extends DataBase {
  awakeLevels: Record<number, number> = {}; // slot -> level
}
