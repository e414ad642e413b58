import { DataBase } from './DataBase';

declare module './gd' {
  interface Gd {
    setting: SettingData;
  }
}

/** What the player lets the client do by itself. */
export class SettingData extends DataBase {
  curtime = 0;
  _lastDrug1 = 0;
  _lastDrug4 = 0;
  isCure = false;
  selectkillKey = 0;
  allChuangShiRemind: Record<number, object> = {};
  showInGroup = false;
  showtipitem = true;
  guajitype = 1;
  autoHJBol_arpg = false;
  xunbaoCKLv = 0;
  autoHJBol = false;
}
