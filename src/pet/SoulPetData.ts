import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    soulPet: SoulPetData;
  }
}

/** The level of each kind of soul pet. */
export class SoulPetData extends DataBase {
  huaXingData: Record<number, number> = {};
}
