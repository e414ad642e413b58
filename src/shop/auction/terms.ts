import { Item } from '../../config/item';
import { numbers, setting } from '../../config/setting';
import { splitNum, splitText } from '../../config/split';
import { cm, ncm } from '../../core/live';
import type { In } from '../../net/records';
import { DateUtil } from '../../util/DateUtil';

/** The kinds of money that the auction house shows. Who sells something chooses the first or the third of them. */
export const auctionMoney = setting(28609, numbers());

/** Something that is up for auction; the store marks what the player has bid on. */
export type PaimaiProduct = NonNullable<NonNullable<In<131002>['productList']>[number]> & { hasjoin?: boolean };

/** How an item is auctioned: numbers by place. None at all: it can't be. */
export type PaimaiParam = readonly number[];
export const Term = { kind: 0, preparation: 1, start: 2, step: 3, buyout: 4, minutes: 5, protect: 6, money: 7, free: 8 } as const;

/** The terms of an item for one kind of auction. */
export const termsFor = (itemId: number, kind: number): PaimaiParam =>
  splitText(cm.item[itemId]?.[Item.auction], '&')
    .map(entry => splitNum(entry))
    .find(terms => terms[Term.kind] === kind) ?? [];

export const termsOf = ({ itemBean, joinType }: PaimaiProduct): PaimaiParam => termsFor(itemBean?.itemId ?? 0, joinType);

export const moneyOf = (product: PaimaiProduct): number => product.buyCostItemId || (termsOf(product)[Term.money] ?? 0);
export const buyoutOf = (product: PaimaiProduct): number => product.banPrice || (termsOf(product)[Term.buyout] ?? 0);
/** What the highest bid is, or where bidding begins. */
export const priceOf = (product: PaimaiProduct): number => product.curBiddingPrice || (termsOf(product)[Term.start] ?? 0);

const biddingTime = (terms: PaimaiParam): number => 60 * (terms[Term.minutes] ?? 0);
/** When an auction is over, in seconds of the server. */
export function endOf(product: PaimaiProduct): number {
  const terms = termsOf(product);
  return product.putOnSecStamp + (terms[Term.preparation] ?? 0) + biddingTime(terms);
}

/** First nobody can bid yet; the last part of the bidding is marked. */
export type Phase = 'preparation' | 'bidding' | 'protected' | 'over';
export function phaseOf(product: PaimaiProduct): { phase: Phase; left: number } {
  const terms = termsOf(product);
  const left = DateUtil.leftServerTime(endOf(product));
  if (left < 0) return { phase: 'over', left };
  const bidding = biddingTime(terms);
  if (left >= bidding && left < bidding + (terms[Term.preparation] ?? 0)) return { phase: 'preparation', left };
  return { phase: left <= (terms[Term.protect] ?? 0) ? 'protected' : 'bidding', left };
}

export function canBid(product: PaimaiProduct): boolean {
  const { phase } = phaseOf(product);
  return phase !== 'over' && phase !== 'preparation';
}

/** Bids once the player has agreed to it: the time may have run out while he thought. */
export function bidInTime(product: PaimaiProduct, bid: () => void): void {
  if (canBid(product)) bid();
  else ncm.err('竞拍已结束，出价未送出');
}
