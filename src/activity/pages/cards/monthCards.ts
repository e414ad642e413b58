import type { Cell } from '../../../config/cm';
import { cm, gd } from '../../../core/live';
import type { Button } from '../../../engine/Button';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import { plain } from '../../../ui/words';
import { showClosed, showPrice } from '../../../ui/yuanButton';
import { DateUtil } from '../../../util/DateUtil';

declare module '../../../data/player/privileges' {
  interface MonthCardRow {
    /** What buys the card, and its price in yuan. */
    rechargeId?: number;
    price?: number;
    /** Words as rich text, and the box of the item that they speak of: "text&box". */
    txt?: string;
    /** What the card brings at once, and the box that it brings each day. */
    reward?: Cell;
    dailyreward?: Cell;
  }
}

/** Cards by their type. */
export const WEEK = 1;
export const MONTH = 2;

type Card = NonNullable<typeof gd.activity.MonthCardDic>[number];

export const cardOf = (type: number): Card | undefined => gd.activity.MonthCardDic?.[type];
export const isHeld = ({ expiredTime }: Card): boolean => expiredTime > 0;
/** The reward of today waits. */
export const pays = (card: Card): boolean => isHeld(card) && !card.isDailyReward;

/** The button of a card buys it, or claims its reward of today. */
export function showCard(button: Button, card: Card, [words, coins]: [words: string, coins?: string]): void {
  if (!isHeld(card)) showPrice(button, words, coins);
  else if (card.isDailyReward) showClosed(button, '已领取');
  else showPrice(button, '领取奖励');
}

export function useCard(card: Card | undefined, buy: (rechargeId: number) => void): void {
  if (!card) return;
  if (isHeld(card)) ActivityModel.ins().send138(card.cardId);
  else buy(cm.monthCard[card.cardId]?.rechargeId ?? 0);
}

/** How long a card still lasts. */
export const cardTime = ({ expiredTime }: Card) => plain('剩余时间：') + DateUtil.getLeftTimeStr3(DateUtil.leftServerTime(expiredTime));
