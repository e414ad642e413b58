import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    juling: JuLingData;
  }
}

/** The spirit-gathering level. */
export class JuLingData extends DataBase {
  override readonly news = ['level'] as const;

  /** The row of the present level. */
  cfgId?: number;

  /** Tells whether a level was gained: the first one ever received wasn't. */
  setInfo(row: number): void {
    const hasRisen = !!this.cfgId && row > this.cfgId;
    this.cfgId = row;
    this.tell('level', hasRisen ? 1 : 0);
  }
}
