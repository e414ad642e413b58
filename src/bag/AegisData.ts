import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    aegis: AegisData;
  }
}

/** Carries the results of an equipment synthesis to its pages. */
export class AegisData extends DataBase {}
