import type { Button } from '../engine/Button';
import { Logic } from '../util/Logic';

/** A price on a button, and the same for hosts that show prices with their own coin ("60TT购买"). */
export function showPrice(button: Button, words: string, coins = ''): void {
  button.enabled = true;
  button.label = words;
  Logic.changeTTPayShow(button.labelDisplay, { tag: 'TT', content: coins });
}

/** A price in yuan, each of which is worth ten coins. */
export const showYuan = (button: Button, yuan: number | string = 0, action = '购买'): void =>
  showPrice(button, `${yuan}元${action}`, `${Math.round(Number(yuan) * 10)}TT${action}`);

/** Something else than a price: what a tap does now. */
export function showWords(button: Button, words: string): void {
  Logic.changeTTPayShow(button.labelDisplay);
  button.label = words;
}

/** What was bought, or can't be bought now. */
export function showClosed(button: Button, words: string): void {
  showWords(button, words);
  button.enabled = false;
}
