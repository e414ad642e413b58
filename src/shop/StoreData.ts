import { Item } from '../config/item';
import type { StoreRow } from '../config/rows';
import { splitNum } from '../config/split';
import { agreed } from '../core/Answer';
import { CallBack3 } from '../core/callbacks';
import { alerts, cm } from '../core/live';
import { DataBase } from '../data/DataBase';
import { StoreModel } from '../net/modules/StoreModel';

declare module '../config/rows' {
  interface StoreRow {
    /** 1 asks before buying. */
    remind?: number;
  }
}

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

  /** How often the player may still buy a row; -1 without a limit. */
  getLimitCount(row: StoreRow | undefined): number {
    const [kind, most] = splitNum(row?.singleLimit);
    if (!row || most === undefined || row.id === 311) return -1;
    const bought = this.storeInfoDic[row.id];
    if (!bought) return most;
    if (kind === 1 || kind === 5) return most - bought.dayBuyNum;
    if (kind === 4) return most - bought.weekBuyNum;
    return most - (kind === 6 ? bought.monthBuyNum : bought.lifeBuyNum);
  }

  /** Buys a row; the server decides. */
  commonBuy(row: StoreRow | undefined, count: number): void {
    if (!row || count === 0) return;
    const request = { storeCfg: row, count };
    if (row.remind !== 1 || !this.storeBuyShowAlert) {
      this.toBuy(request);
      return;
    }
    const price = this.storeBargain[row.id] || Number.parseInt(String(row.price), 10);
    const answer = new CallBack3(choice => agreed(choice) && this.toBuy(request));
    alerts.showAlertById(87, answer, [String(price * count), cm.item[row.moneyType]?.[Item.name]]);
  }

  toBuy({ storeCfg, count }: { storeCfg: StoreRow; count: number }): void {
    StoreModel.ins().send1(storeCfg.id, count, 0);
  }
}
