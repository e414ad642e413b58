import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    aegis: AegisData;
  }
}

/** Carries the results of an equipment synthesis to its pages. */
export class AegisData extends DataBase {
  setAegisResult(succeeded: boolean): void {
    this.sendNotif(866, succeeded);
  }
  /** How often the chosen recipe has succeeded. */
  setAegisSuccesstNum(count: number): void {
    this.sendNotif(862, count);
  }
}
