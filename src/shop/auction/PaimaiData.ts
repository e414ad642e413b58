import { named, numbers, setting } from '../../config/setting';
import { question } from '../../core/Answer';
import { auctionHouse } from '../../core/doors';
import { gd } from '../../core/live';
import { present } from '../../core/present';
import { DataBase } from '../../data/DataBase';
import { clock } from '../../engine/clock';
import type { In } from '../../net/records';
import { turns } from '../../ui/turns';
import { DateUtil } from '../../util/DateUtil';
import { endOf, type PaimaiParam, type PaimaiProduct, termsFor, termsOf } from './terms';

declare module '../../data/gd' {
  interface Gd {
    paimai: PaimaiData;
  }
}

/** The lists of the auction house. */
export const PaimaiRadio = {
  WORLD: 1,
  UNION: 2,
  MyJingpai: 3,
  MyPuton: 4,
  Record: 5,
  Attention: 6,
  TRX: 7,
  KFP: 8,
  LF: 9,
  UnionRecord: 10,
  All_BaiTan: 11,
  My_BaiTan: 12,
} as const;

/** Something that the player has put up; type 1 can't be taken back. */
export interface myPutonProduct {
  type: number;
  info: PaimaiProduct;
}
export type PaimaiLog = NonNullable<NonNullable<In<131008>>[number]>;
export type UnionPaimaiLog = NonNullable<NonNullable<In<131010>>[number]>;
export type StallInfo = NonNullable<NonNullable<In<332002>>[number]>;
export type StallGoods = NonNullable<NonNullable<StallInfo['items']>[number]>;
/** What has become of a listing: 1 it is gone, else it has changed. */
export const GONE = 1;
/** A deal of the player's own among the records. */
const OWN_DEAL = 2;
const LAST_MINUTES = 207;
/** Whether to see the auction of the guild, whose last 7 or 3 minutes have begun. */
const inviteToEnd = question<[minutes: string]>(207);
/** When the auction of all servers begins and ends, in seconds since 1970. */
export const crossAuctionTime = setting(28610, named('from#to', numbers()));
const MINUTES = { seven: 420, three: 180 } as const;

/** The auction house and the stalls. */
export class PaimaiData extends DataBase {
  override readonly news = [
    'lists',
    'records',
    'tapped',
    'refunds',
    'guildSale',
    'blackMarket',
    'guildRecords',
    'ownStall',
    'stalls',
  ] as const;
  declare readonly told: {
    /** The one listing that has changed, if it is only one. */
    lists: In<131003> | undefined;
    blackMarket: In<131023>;
    tapped: { show: boolean; data: PaimaiLog; index: number };
  };

  static readonly BUY_TYPE_1 = 1;
  static readonly BUY_TYPE_2 = 2;

  paimaiListData?: PaimaiProduct[]; // on show, of one kind
  myPutonListData?: myPutonProduct[]; // what the player sells
  recordList: PaimaiLog[] = [];
  unionRecordList?: UnionPaimaiLog[];
  myBaiTanData?: In<332003>; // own stall
  allBaiTanData?: StallInfo[]; // stalls of all players
  myDealRecordIdList: string[] = []; // records of own deals
  /** What came back of bids and goods, until the player has seen it. */
  costBackData: In<131019>[] = [];
  LimitSmelt: Record<number, number> = {}; // item -> how many can be smelted
  selectTab = -1; // kind of the lots on show
  paimaiOrJishou = 0; // tab with the auction: 0 stalls, 1 sales
  curCareer = 0; // only pieces for this career, 0 all
  /** The step of equipment that the lists show; empty for all. */
  curRank = '';
  paimaiUnionHit = false; // the guild has lots
  open_kf = false; // the auction between zones is open
  kfTips = true; // asks before it bids there
  endTime = 0; // second at which the guild's auction ends
  down7min = true; // seven minutes before the end are still to be announced
  down3min = true; // so are three minutes
  timeid = 0; // timer

  getItemPaimaiparam(itemId: number, kind: number): PaimaiParam {
    return termsFor(itemId, kind);
  }

  setPaimaiList({ type, productList }: In<131002>): void {
    const products = present(productList);
    if (type === PaimaiRadio.MyPuton) this.myPutonListData = products.map(info => ({ type: 2, info }));
    else this.paimaiListData = products.map(product => this.marked(product));
    if (type === PaimaiRadio.UNION && products[0]) this.awaitEnd(products[0]);
    this.tell('lists', undefined);
  }
  private marked(product: PaimaiProduct): PaimaiProduct {
    const own = String(gd.player.uid);
    return { ...product, hasjoin: present(product.bidderList).some(bidder => String(bidder) === own) };
  }

  updateSingleData({ type, productInfo }: In<131003>): void {
    const { paimaiListData: list } = this;
    if (!list || !productInfo) return;
    const at = list.findIndex(({ productId }) => String(productId) === String(productInfo.productId));
    if (at >= 0) list.splice(at, 1, ...(type === GONE ? [] : [this.marked(productInfo)]));
    this.tell('lists', { type, productInfo });
  }

  /** One of the own products is new, changed or gone. */
  updatePutonProductInfo({ type, productInfo: info }: In<131015>): void {
    const list = (this.myPutonListData ??= []);
    const at = list.findIndex(one => String(one.info.productId) === String(info.productId));
    const now = type === GONE ? [] : [{ type: 2, info }];
    list.splice(at < 0 ? list.length : at, 1, ...now);
    this.tell('lists', undefined);
  }

  setPaimaiRecordList(list: In<131008>): void {
    this.recordList = present(list);
    this.myDealRecordIdList = this.recordList.flatMap(({ logId, logType }) => (logType === OWN_DEAL ? String(logId) : []));
    this.tell('records');
  }
  setUnionRecordList(list: In<131010>): void {
    this.unionRecordList = present(list);
    this.tell('guildRecords');
  }

  /** A list writes the limits that it names; an empty one ends them all. */
  setLimitSmelt(list: In<131025>): void {
    const limits = present(list);
    if (!limits.length) this.LimitSmelt = {};
    for (const { itemId, count } of limits) this.LimitSmelt[itemId] = count;
  }

  CostBackTip(refund: In<131019>): void {
    this.costBackData.push(refund);
    this.tell('refunds');
  }
  /** The player has seen what came back. */
  clearCostBack(): void {
    this.costBackData = [];
    this.tell('refunds');
  }

  updateMyBaiTan(stall: In<332003>): void {
    this.myBaiTanData = stall;
    this.tell('ownStall');
  }
  updateAllBaiTan(list: In<332002>): void {
    this.allBaiTanData = present(list);
    this.tell('stalls');
  }

  /** Between two times of the server the auction of all servers is open. */
  checkKFPaimai(): void {
    const [start = 0, end = 0] = crossAuctionTime();
    const now = DateUtil.serverNow() / 1000;
    this.open_kf = start < now && now < end;
  }

  /** All products of a guild auction end together: the player hears of the last minutes. */
  private awaitEnd(product: PaimaiProduct): void {
    if (!termsOf(product).length) return;
    this.endTime = endOf(product);
    if (this.endTime <= 0) return;
    this.timeid ||= clock.every(1000, () => this.toUpdateTime());
    this.toUpdateTime();
  }
  toUpdateTime(): void {
    const left = DateUtil.leftServerTime(this.endTime);
    if (left < 0) return this.clearTipstt();
    if (left <= MINUTES.seven && this.down7min) {
      this.down7min = false;
      this.tellEnd('最后7');
    } else if (left <= MINUTES.three && this.down3min) {
      this.down3min = false;
      this.tellEnd('最后3');
    }
  }
  private tellEnd(minutes: string): void {
    turns.offer(LAST_MINUTES, () => inviteToEnd(() => auctionHouse.open(null, 0, 1), minutes));
  }
  /** The auction is over: the next one is told again. */
  clearTipstt(): void {
    clock.cancel(this.timeid);
    this.timeid = 0;
    this.down7min = this.down3min = true;
    turns.withdraw(LAST_MINUTES);
  }

  /** Whether the guild sells something. */
  setGuildSale(on: boolean): void {
    if (this.paimaiUnionHit === on) return;
    this.paimaiUnionHit = on;
    this.tell('guildSale');
  }
  /** A record was tapped that tells more. */
  tapRecord(tapped: this['told']['tapped']): void {
    this.tell('tapped', tapped);
  }
}
