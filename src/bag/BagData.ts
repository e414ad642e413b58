import { DataBase } from '../data/DataBase';
import type { Long } from '../net/Long';

declare module '../data/gd' {
  interface Gd {
    bag: BagData;
  }
}

/** An item the player holds. */
export interface ItemEntry {
  lid: Long;
  itemId: number;
  count: number;
  gridIndex: number;
  extraType?: number[];
  extraValue?: number[];
  config?: object;
}

/** What the player holds: items, equipment, runes and currencies. */
export class BagData extends DataBase {
  bagDic: Record<string, ItemEntry> = {}; // unique id -> entry
  itemList: ItemEntry[] = [];
  equipList: ItemEntry[] = [];
  runeList: ItemEntry[] = [];
  itemCount: Record<number, number> = {};
  coins: Record<number, number> = {};
  maxItemGridCount = 0;
  emptyItemGridCount = 0;
  addGridCount = 0;
  itemCDs: Record<number, number> = {}; // item id -> end of its quick-key wait on the engine's timer
  handItems: Record<number, object> = {};
  itemSurplusNum: Record<number, number> = {};
  boxReward: Record<number, object> = {};
  itemPro: Record<string, number> = {};
  exchangeNum = 0;
  redBagNum = 0;
  welfareCards: Record<number, number> = {};
  playGold?: object;
  autoCollectCount = 0;
  autoRecycleCard = 0;
  consumeItemList: Record<number, number> = {};
  attrItemList: Record<number, number> = {};
  equipBag: Record<number, number> = {};
  zhenYanInfo: Record<number, number> = {};
  guaGuaLeTotal = 10_000_000_000;
  compoundCountList: Record<number, number> = {};
  autoRevole = 0;
  longhuangEffHide = false;
  autoRecycleBoo = false;
  autoRonglianBoo = false;
  nowcck: Long | null = null; // the stack that was last stored, dropped or worn
  useZhanChongItem = 0;

  /** How many of an item or a currency the player holds. */
  getCount(itemId: number): number {
    return this.coins[itemId] ?? this.itemCount[itemId] ?? 0;
  }

  /** Remembers which stack is being stored, dropped or worn. */
  updatecck(lid: Long): void {
    this.nowcck = lid;
  }
}
