import type { Cell } from '../../../../config/cm';
import { Item } from '../../../../config/item';
import type { ExchangeRow } from '../../../../config/rows';
import { splitCosts } from '../../../../config/split';
import { question } from '../../../../core/Answer';
import { cm, gd } from '../../../../core/live';
import { ActivityModel } from '../../../../net/modules/ActivityModel';
import { Logic } from '../../../../util/Logic';
import { isLimited } from '../../../hints/goals';

declare module '../../../../config/rows' {
  interface ExchangeRow {
    id: number;
    /** What the vault gives for the goods. */
    product: Cell;
    activityID: number;
  }
}

/** Before the treasure vault takes something back; can be ticked away. */
const askToHandIn = question<[item: unknown, price: string]>(229);

export const recyclesLeft = (): number => (gd.activity.limitCount ?? 0) - (gd.activity.dbcount ?? 0);

/** What an offer takes, and its price in words. */
export function termsOf({ goods, product }: ExchangeRow) {
  const [[itemId, count] = [0, 0]] = splitCosts(goods);
  const [[money, price] = [0, 0]] = splitCosts(product);
  return { itemId, count, price: `${price}${cm.item[money]?.[Item.name]}` };
}

/** The player holds what the offer takes, and may still hand it in today. */
export const canRecycle = (offer: ExchangeRow, limited = isLimited(offer)): boolean =>
  gd.bag.getCount(termsOf(offer).itemId, true) >= 1 && (!limited || recyclesLeft() > 0);

/** Hands the goods of an offer in, after a question until the player wants no more of them. Without a turn left it leads to the payments. */
export function recycle(offer: ExchangeRow, limited: boolean): void {
  const handIn = () => {
    if (limited && recyclesLeft() <= 0) Logic.openPay();
    else ActivityModel.ins().send187(offer.activityID, offer.id);
  };
  if (gd.activity.dabaoTips === false) return handIn();
  const { itemId, price } = termsOf(offer);
  askToHandIn.untilTicked(() => (gd.activity.dabaoTips = false), handIn, cm.item[itemId]?.[Item.name], price);
}
