import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    juling: JuLingData;
  }
}

/** The spirit-gathering level. */
export class JuLingData extends DataBase {
  cfgId?: number;
}
