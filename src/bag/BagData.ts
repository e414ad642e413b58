import { Item } from '../config/item';
import { cm } from '../core/live';
import { DataBase } from '../data/DataBase';
import { BagModel } from '../net/modules/BagModel';
import { Long } from '../net/Long';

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
  itemPro: Record<string, { current: Long; target: Long } | null> = {}; // unique id -> experience of an item that grows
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

  /** How many of an item or a currency the player holds; with its base also those of the item it counts as. */
  getCount(itemId: number, withBase = false): number {
    const base = withBase && cm.item[itemId]?.[Item.base];
    return (this.coins[itemId] ?? this.itemCount[itemId] ?? 0) + (base && base !== itemId ? this.getCount(base) : 0);
  }

  /** Remembers which stack is being stored, dropped or worn. */
  updatecck(lid: Long): void {
    this.nowcck = lid;
  }

  /** Uses an item; with a unique id that very stack. */
  sendReqUseItem(count: number, itemId: number, clientParam = 0, lid: Long = Long.Zero): void {
    BagModel.ins().send4(count, itemId, lid, clientParam);
  }

  /** The star-arm that was fused into a piece: the value of extra code 1. */
  getStarArmId(extraType: number[] = [], extraValue: number[] = []): number {
    return extraValue[extraType.indexOf(1)] ?? 0;
  }
}
