import { DataBase } from '../data/DataBase';
import type { Long } from '../net/Long';

declare module '../data/gd' {
  interface Gd {
    paodian: PaoDianData;
  }
}

/** Points gathered on the point map. */
export class PaoDianData extends DataBase {
  jifen = 0;
  rate?: number;
  rewardCount?: number;
  nextTime?: Long;
}
