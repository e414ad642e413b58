import { Door } from '../core/door';

/** The number is ours. */
export const blackMarket = new Door(5773);

export const smallMap = new Door(213);
export const crossAuction = new Door(540);
export const auctionTips = new Door(611);
export const putUpForSale = new Door<[data: unknown]>(615);
export const takeOffSale = new Door<[data: unknown]>(619);
export const tradeInvitation = new Door(663);
export const bidding = new Door<[data: unknown, tab: number]>(686);
export const freeGifts = new Door(701);
export const rebateTips = new Door(745);
export const guildSaleRecords = new Door(847);
export const summonTokens = new Door(855);
export const stallOffer = new Door<[data: unknown]>(3048);
export const stallGoods = new Door<[data: unknown]>(3049);
