import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    tuluData: TuLuData;
  }
}

/** The hero catalogue. */
export class TuLuData extends DataBase {
  tuluData: Record<number, { tid: number; level: number }> = {};
  tuluEquipData: Record<number, { type: number; level: number }[]> = {};
  tuluSuitInfo: Record<number, number> = {};

  /** The level of a piece of the catalogue; 0 while it is missing. */
  getTuLuEquipLevel(group: number, slot: number): number {
    return this.tuluEquipData[group]?.find(one => one.type === slot)?.level ?? 0;
  }
}
