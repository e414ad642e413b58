import { Door } from '../core/door';
import type { CellRecord } from '../ui/item/CellRecord';
import type { myPutonProduct, StallInfo } from './auction/PaimaiData';
import type { PaimaiProduct } from './auction/terms';

/** The number is ours. */
export const blackMarket = new Door(5773);

export const smallMap = new Door(213);
export const crossAuction = new Door(540);
export const auctionTips = new Door(611);
export const putUpForSale = new Door<[goods: CellRecord]>(615);
export const takeOffSale = new Door<[goods: myPutonProduct]>(619);
export const tradeInvitation = new Door(663);
export const bidding = new Door<[product: PaimaiProduct, kind: number]>(686);
export const freeGifts = new Door(701);
export const rebateTips = new Door(745);
export const guildSaleRecords = new Door(847);
export const summonTokens = new Door(855);
export const stallOffer = new Door<[goods: CellRecord]>(3048);
export const stallGoods = new Door<[stall: StallInfo]>(3049);
