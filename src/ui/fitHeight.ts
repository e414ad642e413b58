import type { Label } from '../engine/Label';
import type { List } from '../engine/List';
import type { Scroller } from '../engine/Scroller';
import type { UIBase } from './UIBase';

/** Makes a window as high as the rows of its list, which has so much around it, but never higher than `most`. */
export function fitHeight(window: UIBase, list: List, around: number, most: number): void {
  list.draw();
  window.height = Math.min(most, around + list.height);
  window.takePlace();
}

/** Gives a function that makes a dialog as high as what its last part shows, up to the height of its skin. */
export function fitting(window: UIBase, part: Scroller): () => void {
  const [most, around] = [part.height, window.height - part.height];
  return () => {
    const height = Math.min(most, part.viewport?.height ?? 0);
    if (height === part.height) return; // a long list is drawn as it scrolls, and the player may have moved the window
    part.height = height;
    window.height = around + part.height;
    window.takePlace();
  };
}

/** So high can the words of an operator make a window; then they become smaller. */
const LONGEST = 200;

/** Writes words of any length into a window with rows, which grows with them. */
export function sayIn(window: UIBase, label: Label, words: string): void {
  const before = label.height;
  label.height = Number.NaN;
  label.html = words;
  label.height = Math.min(LONGEST, label.height);
  window.height += label.height - before;
  window.takePlace();
}
