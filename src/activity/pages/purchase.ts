import { splitNum } from '../../config/split';
import { cm, gd } from '../../core/live';
import type { Button } from '../../engine/Button';
import { Logic } from '../../util/Logic';

/** A price on a button: in yuan, and the same for hosts that show prices with their own coin ("60TT购买"). */
export function showPrice(button: Button, words: string, coins = ''): void {
  button.enabled = true;
  button.label = words;
  Logic.changeTTPayShow(button.labelDisplay, { tag: 'TT', content: coins });
}

/** What was bought, or can't be bought now. */
export function showClosed(button: Button, words: string): void {
  Logic.changeTTPayShow(button.labelDisplay);
  button.label = words;
  button.enabled = false;
}

/** Pays a row of the recharge table: with the items that can stand for the money when the player has them, else with money. */
export function payFor(rechargeId: number): void {
  const row = cm.recharge[rechargeId];
  const [item = 0, count = 0] = splitNum(row?.cost);
  const isShort = item > 0 && !row?.cost2 && gd.bag.getCount(item, true) < count;
  if (isShort) Logic.toPay(rechargeId);
  else Logic.toPayByCfg(row);
}
