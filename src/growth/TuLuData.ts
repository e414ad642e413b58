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
}
