import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    faqi: FaqiData;
  }
}

/** Artefacts. */
export class FaqiData extends DataBase {
  typeCount = 4;
  faqiData: { type: number; level: number; failCount: number }[] = [];
}
