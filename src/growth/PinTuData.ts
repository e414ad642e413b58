import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    pintu: PinTuData;
  }
}

/** The flying-sword puzzle. */
export class PinTuData extends DataBase {
  pintuData: Record<number, Record<number, number>> = {}; // group -> piece -> level

  /** The level of a piece, 0 while it isn't active. */
  getPinTuLv(group: number, piece: number): number {
    return this.pintuData[group]?.[piece] ?? 0;
  }
}
