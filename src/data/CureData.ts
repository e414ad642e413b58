import { DataBase } from './DataBase';

declare module './gd' {
  interface Gd {
    cure: CureData;
  }
}

/** Quick cures by the healer. */
export class CureData extends DataBase {
  quickcurebol = false;
  curetimes = 0;
}
