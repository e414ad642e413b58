import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    antique: AntiqueData;
  }
}

/** The antiques worn, by antique slot. */
export class AntiqueData extends DataBase {
  equipInfo: Record<number, number> = {};
}
