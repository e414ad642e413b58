import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    xunbao: XunBaoData;
  }
}

/** Treasure hunts: records, warehouses and draws. */
export class XunBaoData extends DataBase {
  records: object[] = [];
  myRecords: object[] = [];
  warehouses: object[] = [];
  xunlongck: object[] = [];
  dayCount = 0;
  activitydayCount = 0;
  xunbaoRecycleFlag = false;
  isxuanbaoCD = false;
  Xunbao8888Info?: object;
  Xunbao8888List: Record<number, number> = {};
  showRewardDialog = true;
  ask_xunbao = true;
}
