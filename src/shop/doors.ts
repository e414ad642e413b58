import { Door } from '../core/door';
import type { CellRecord } from '../ui/item/CellRecord';
import type { myPutonProduct, StallInfo } from './auction/PaimaiData';
import type { PaimaiProduct } from './auction/terms';

/** The number is ours. */
export const blackMarket = new Door(5773);
export const crossAuction = new Door(540);
export const auctionTips = new Door(611);
export const putUpForSale = new Door<[goods: CellRecord]>(615);
export const takeOffSale = new Door<[goods: myPutonProduct]>(619);
export const tradeInvitation = new Door(663);
export const bidding = new Door<[product: PaimaiProduct, kind: number]>(686);
export const freeGifts = new Door(701);
export const guildSaleRecords = new Door(847);
export const stallOffer = new Door<[goods: CellRecord]>(3048);
export const stallGoods = new Door<[stall: StallInfo]>(3049);
export const paidTiers = new Door(402);
export const platformOffers = new Door(513);
export const sellingSide = new Door(571);
export const playedVip = new Door(576);
export const goalRoadLevel = new Door(450);
export const scarceMaterials = new Door(644);
export const allianceStore = new Door(3067);

/** Only the operator's links open these; the numbers are ours. */
export const allGoalRoads = new Door(5771);
export const roadBeasts = new Door(5772);
export const singlePack = new Door(5774);
