import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    aiguaji: AIGuaJiData;
  }
}

/** The idle robot. */
export class AIGuaJiData extends DataBase {
  readonly rechargeId = 40013;
  tqState = false;
  panelData?: object;
  aiGuaJiLog?: object;
}
