import { DataBase } from '../data/DataBase';
import type { Long } from '../net/Long';

declare module '../data/gd' {
  interface Gd {
    feisheng: FeiShengData;
  }
}

/** The ascension stage and its tasks. */
export class FeiShengData extends DataBase {
  feishengId = 0;
  beans: { goalId: number; now: Long; total: Long; state: number }[] = [];
}
