import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    huashen: HuashenData;
  }
}

/** The avatar: its level and whether it is shown. */
export class HuashenData extends DataBase {
  huashenId = 0;
  huashenState = 0;
}
