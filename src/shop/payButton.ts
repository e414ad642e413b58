import type { Button } from '../engine/Button';
import { Logic } from '../util/Logic';

/** Writes a price in yuan on a button, and the same for hosts that show prices with their own coin. */
export function showYuan(button: Button, yuan: number | string, action = '购买'): void {
  button.label = `${yuan}元${action}`;
  Logic.changeTTPayShow(button.labelDisplay, { tag: 'TT', content: `${yuan}0TT${action}` });
}

/** Writes something else there. */
export function showWords(button: Button, words: string): void {
  Logic.changeTTPayShow(button.labelDisplay);
  button.label = words;
}
