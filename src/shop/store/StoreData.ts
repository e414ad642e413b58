import type { Cell } from '../../config/cm';
import { Item } from '../../config/item';
import type { StoreRow } from '../../config/rows';
import { rowsWith } from '../../config/rowsWith';
import { splitNum, splitText } from '../../config/split';
import { agreed, question, ticked } from '../../core/Answer';
import { GameEvent, GameEventCenter } from '../../core/GameEventCenter';
import { cm, gd } from '../../core/live';
import { logOnce } from '../../core/logOnce';
import { present } from '../../core/present';
import { DataBase } from '../../data/DataBase';
import { StoreModel } from '../../net/modules/StoreModel';
import type { In } from '../../net/records';
import type { NpcRow } from '../../scene/rows';
import { Logic } from '../../util/Logic';
import { StoreType } from '../storeTypes';

declare module '../../config/rows' {
  interface StoreRow {
    /** The store that sells the row. */
    sellId?: number;
    showCondition?: Cell;
    /** 1: the row goes once nothing is left of it. */
    hide?: number;
    /** Place in its store. */
    index?: number;
    /** 1 asks before buying. */
    remind?: number;
    /** Buys left to the whole server: type and number. */
    allLimit?: Cell;
    /** 6039 marks a gift whose question names the text of the career. */
    announce?: Cell;
    /** A note; gifts have one for each career. */
    showText?: string;
  }
}

declare module '../../data/gd' {
  interface Gd {
    store: StoreData;
  }
}

/** How often a row was bought. Counts that the zone has not told are absent. */
export interface BoughtRecord extends Partial<NonNullable<In<16004>>> {
  storeId: number;
}

/** A row that a store sells, with what became of it. */
export interface ListedRow extends StoreRow {
  buyState: number;
  lifeBuyNum: number;
  /** 1 while the server, the player and the condition let it be bought. */
  allLimitState: number;
  limitState: number;
  buyLimit: number;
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

/** Merchants have a question of their own, which the player can silence alone. */
export type Gate = 'storeBuyShowAlert' | 'npcstoreBuyShowAlert';

/** A row and how much of it is bought. */
export interface BuyRequest {
  storeCfg: StoreRow;
  count: number;
  gate?: Gate;
}

/** For what time a limit counts, by its type. All others count for the life of the character. */
const Per = { day: 1, week: 4, dayWithPrices: 5, month: 6 } as const;
const isDaily = (type: number | undefined): boolean => type === Per.day || type === Per.dayWithPrices;
const UNLIMITED_ROW = 311;
/** A row of which only the zone knows how much is left: its own limit is none. */
const COUNTED_BY_ZONE = 1025;
const NAMED_GIFT = 6039;
/** Before something is bought whose row of `store` has 1 as its `remind`; can be ticked away. */
const askToBuy = question<[price: string, money: unknown]>(87);
/** Before a gift of an activity is bought whose row of `store` has 1 as its `remind`. */
const askForGift = question<[price: string]>(213);
/** Before a gift is bought that is another one for each career (`announce` 6039) and has 1 as its `remind`. */
const askForNamedGift = question<[price: string, gift: string | undefined]>(212);
/** The home screen's button of the store 111. */
const BUTTON_OF_111 = 18;
/** The player's attribute that makes the spirit store cheaper. */
const SPIRIT_SHARE = 1115;
const left = (count: number): number => Number(count === -1 || count > 0);

/** What the stores sell and how often it was bought. Everything that is bought from a store goes through here. */
export class StoreData extends DataBase {
  override readonly news = ['sm_storeData1', 'list', 'row', 'privileges', 'seen', 'shelf'] as const;
  declare readonly told: {
    list: number;
    row: number | undefined;
  };

  storeInfoDic: Record<number, BoughtRecord> = {}; // row -> what was bought
  storeListDic: Record<number, ListedRow[]> = {}; // store -> its rows
  storeTimeDic: Record<number, number> = {}; // store -> its next refresh
  storeBargain: Record<number, number> = {}; // row -> price
  refreshCount = 0; // new goods asked for today
  refreshCountLimit = 100;
  /** Whether questions before a purchase are still wanted. */
  storeBuyShowAlert = true;
  npcstoreBuyShowAlert = true; // asks before things are bought of an NPC
  sm_buyDialog = true; // asks before things are bought in the secret shop
  haohuaduihuan = false; // no longer asks before a luxury exchange
  sm_storeData1?: SecretShop; // secret shop

  /** A whole store. The mystery store offers only what the zone names, the others all of their rows. */
  updateStore({ storeClassId, nextFreshTime, storeInfo }: In<16003>): void {
    const bought = present(storeInfo);
    for (const record of bought) this.storeInfoDic[record.storeId] = record;
    const offered = new Set(bought.map(({ storeId }) => storeId));
    this.storeListDic[storeClassId] = rowsWith(cm.store, 'sellId', storeClassId)
      .filter(({ id, sellId }) => sellId !== StoreType.Store_Mystery || offered.has(id))
      .map(row => ({ ...row, ...this.stateOf(row) }));
    this.storeTimeDic[storeClassId] = nextFreshTime;
    this.tell('list', storeClassId);
  }

  private stateOf(row: StoreRow): Omit<ListedRow, keyof StoreRow> {
    const { buyState = 0, lifeBuyNum = 0 } = this.storeInfoDic[row.id] ?? {};
    return {
      buyState,
      lifeBuyNum,
      allLimitState: left(this.getAllLimitCount(row)),
      limitState: left(this.getLimitCount(row)),
      buyLimit: Number(Logic.checkCondition(row.buyCondition)),
    };
  }

  /** A row was bought, or its counts began anew. */
  changeStore(record: In<16004>): void {
    if (!record) return;
    const { storeId } = record;
    this.storeInfoDic[storeId] = record;
    const type = cm.store[storeId]?.sellId ?? 0;
    const listed = this.storeListDic[type]?.find(({ id }) => id === storeId);
    if (listed) Object.assign(listed, this.stateOf(listed));
    if (type === StoreType.Store_Union_Reward) gd.angler.checkUnionAngler();
    else if (type === 111) GameEventCenter.dispatch(GameEvent.CHECK_BUTTON, BUTTON_OF_111);
    else if (type === 20077 || type === 20080) gd.angler.checkDailyTaskShopHint();
    this.tell('row', storeId);
    this.tell('privileges');
  }

  /** What is left of a row today. */
  changeStore2(record: In<16006>): void {
    const { storeId, maxCount } = record;
    const bought = (this.storeInfoDic[storeId] ??= { storeId });
    if (storeId === COUNTED_BY_ZONE) bought.dayBuyNum = -maxCount;
    GameEventCenter.dispatch(GameEvent.STORE_ROW_LEFT, record);
  }

  setBargain(bargain: In<16010>): void {
    if (bargain) this.storeBargain[bargain.storeId] = bargain.price;
  }
  updataStoreBargain(list: In<16012>): void {
    for (const { storeId, price } of present(list)) this.storeBargain[storeId] = price;
  }

  updaterefreshCount({ hasRefreshTimes, refreshTimesLimit }: In<16014>): void {
    this.refreshCount = hasRefreshTimes;
    this.refreshCountLimit = refreshTimesLimit;
  }

  getStroeListById(type: number): ListedRow[] {
    return this.storeListDic[type] ?? [];
  }

  /** The store of an NPC who sells something; 0 without one. */
  ofNpc({ id, param }: NpcRow): number {
    const [store = 0, ...others] = splitNum(param);
    if (others.length) logOnce(`npc ${id} has the param ${param}, but he sells the goods of one store only: ${store}`);
    return store || 0;
  }

  /** The rows of a store that the player may see now, in their order. */
  shownRows(type: number): ListedRow[] {
    return this.getStroeListById(type)
      .filter(row => Logic.checkCondition(row.showCondition) && !(row.hide === 1 && this.isSoldOut(row)))
      .sort((one, other) => (one.index ?? 0) - (other.index ?? 0));
  }
  private isSoldOut(row: StoreRow): boolean {
    const own = this.getLimitCount(row);
    return own === -1 ? this.getAllLimitCount(row) === 0 : own <= 0;
  }

  /** The tabs behind which the rows of a store stand, each with its number. */
  subtabsOf(rows: readonly StoreRow[]): { name: string; subtab: number }[] {
    const tabs = new Map<string, number>();
    for (const { subtab, subtabname: name, showCondition } of rows)
      if (subtab && name && !tabs.has(name) && Logic.checkCondition(showCondition)) tabs.set(name, subtab);
    return [...tabs].map(([name, subtab]) => ({ name, subtab }));
  }

  /** How often the player may still buy a row; -1 without a limit. */
  getLimitCount(row: Pick<StoreRow, 'id' | 'singleLimit'> | undefined): number {
    const [kind, most] = splitNum(row?.singleLimit);
    if (!row || most === undefined || row.id === UNLIMITED_ROW) return -1;
    const { dayBuyNum = 0, weekBuyNum = 0, monthBuyNum = 0, lifeBuyNum = 0 } = this.storeInfoDic[row.id] ?? {};
    const bought = isDaily(kind) ? dayBuyNum : kind === Per.week ? weekBuyNum : kind === Per.month ? monthBuyNum : lifeBuyNum;
    return Math.max(0, most - bought);
  }

  /** How often the whole server may still buy a row; -1 without a limit. */
  getAllLimitCount(row: StoreRow): number {
    const [kind, most] = splitNum(row.allLimit);
    if (most === undefined) return -1;
    const { serverDayBuyNum = 0, serverLifeBuyNum = 0 } = this.storeInfoDic[row.id] ?? {};
    return Math.max(0, most - (isDaily(kind) ? serverDayBuyNum : serverLifeBuyNum));
  }

  /** Today's price: each purchase of the day has its own step, the last one stays. */
  getStoreItemPrice(row: StoreRow | undefined): number {
    const steps = splitNum(row?.price);
    return Math.trunc(steps[this.storeInfoDic[row?.id ?? 0]?.dayBuyNum ?? 0] ?? steps.at(-1) ?? 0);
  }

  /** What part of its price a row costs today: some get cheaper with each purchase of the day. */
  shareToday({ id, singleLimit }: StoreRow): number {
    const [kind, most, ...shares] = splitNum(singleLimit);
    const { dayBuyNum = 0 } = this.storeInfoDic[id] ?? {};
    return kind === Per.dayWithPrices ? (shares[dayBuyNum === most ? 4 : dayBuyNum] ?? 100) / 100 : 1;
  }

  /** Ten-thousandths that the player pays of a price; 0 where he has no discount of his own. */
  ownShare({ sellId }: StoreRow): number {
    return sellId === StoreType.Store_XiangMo ? (gd.player.attribute[SPIRIT_SHARE] ?? 0) : 0;
  }

  /** What the player pays for one piece now. */
  priceToday(row: StoreRow): number {
    const price = this.getStoreItemPrice(row) * this.shareToday(row);
    return (price * (this.ownShare(row) || 10_000)) / 10_000;
  }

  /** To the hundredth: shares of a price leave remainders. */
  private priceOf(row: StoreRow, count = 1): string {
    return String(Math.round((this.storeBargain[row.id] || this.priceToday(row)) * count * 100) / 100);
  }

  /** Buys a row, after a question where the row wants one. */
  commonBuy(row: StoreRow | undefined, count: number, gate?: Gate): void {
    if (!row || !count) return;
    const price = this.priceOf(row, count);
    this.buyAfter({ storeCfg: row, count, gate }, hear => askToBuy.answered(hear, price, cm.item[row.moneyType]?.[Item.name]));
  }

  /** The same for gifts, which are asked for in their own words. */
  GiftsBuy(row: StoreRow | undefined, count: number): void {
    if (!row || !count) return;
    const price = this.priceOf(row);
    this.buyAfter({ storeCfg: row, count }, hear => {
      if (Number(row.announce) !== NAMED_GIFT) askForGift.answered(hear, price);
      else askForNamedGift.answered(hear, price, splitText(row.showText)[gd.player.career - 1]);
    });
  }

  private buyAfter(request: BuyRequest, ask: (hear: (answer: number) => void) => void): void {
    const { storeCfg, gate = 'storeBuyShowAlert' } = request;
    if (storeCfg.remind !== 1 || !this[gate]) return this.toBuy(request);
    ask(answer => {
      if (!agreed(answer)) return;
      this[gate] = !ticked(answer);
      this.toBuy(request);
    });
  }

  toBuy({ storeCfg, count }: BuyRequest): void {
    StoreModel.ins().send1(storeCfg.id, count, 0);
  }

  rowChanged(): void {
    this.tell('row', undefined);
  }
  offerSeen(): void {
    this.tell('seen');
  }
}
