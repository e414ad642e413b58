import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    store: StoreData;
  }
}

/** How often a row was bought. */
export interface BoughtRecord {
  storeId: number;
  dayBuyNum: number;
  weekBuyNum: number;
  lifeBuyNum: number;
  monthBuyNum: number;
  serverDayBuyNum: number;
  serverLifeBuyNum: number;
  buyState: number;
  isDiscount: number;
}

/** The secret shop of an activity: parallel lists by offer. */
export interface SecretShop {
  activityId: number;
  flushList: number[];
  buyCountList: number[];
  totalCount: number[];
  flushTime?: number;
  flushcount?: number;
  rate?: number;
}

/** What the stores sell and how often it was bought. */
export class StoreData extends DataBase {
  storeInfoDic: Record<number, BoughtRecord> = {}; // row -> what was bought
  storeListDic: Record<number, object[]> = {};
  storeTimeDic: Record<number, number> = {};
  storeBargain: Record<number, number> = {};
  refreshCount = 0;
  refreshCountLimit = 100;
  storeBuyShowAlert = true;
  npcstoreBuyShowAlert = true;
  smStoreRefreshCostAlert = true;
  sm_buyDialog = true;
  haohuaduihuan = false;
  sm_storeData1?: SecretShop;
}
