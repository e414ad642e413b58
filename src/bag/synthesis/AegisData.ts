import { DataBase } from '../../data/DataBase';

declare module '../../data/gd' {
  interface Gd {
    aegis: AegisData;
  }
}

/** Carries the results of an equipment synthesis to its pages. */
export class AegisData extends DataBase {
  override readonly news = { chance: 862, support: 863, picked: 864, closed: 865, result: 866 } as const;

  setAegisResult(succeeded: boolean): void {
    this.tell('result', succeeded);
  }
  /** How often the chosen recipe has succeeded. */
  setAegisSuccesstNum(count: number): void {
    this.tell('chance', count);
  }
}
