import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    kuafu: KuafuData;
  }
}

/** The cross zone this server takes part in. */
export class KuafuData extends DataBase {
  iskuafu = false;
  kuafuNum = 0;
  isMidKuafu = false;
  MidSerList: number[] = [];
  bossList: { sid: number }[] = [];
  loginState = false;
}
