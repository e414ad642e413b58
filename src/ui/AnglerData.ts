import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    angler: AnglerData;
  }
}

/** The red dots. */
export class AnglerData extends DataBase {}
