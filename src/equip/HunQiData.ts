import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    hunqi: HunQiData;
  }
}

/** The soul vessels the player has. */
export class HunQiData extends DataBase {
  info: number[] = [];
}
