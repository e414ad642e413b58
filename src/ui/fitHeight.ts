import type { List } from '../engine/List';
import type { UIBase } from './UIBase';

/** Makes a window as high as the rows of its list, which has so much around it, but never higher than `most`. */
export function fitHeight(window: UIBase, list: List, around: number, most: number): void {
  list.draw();
  window.height = Math.min(most, around + list.height);
  window.takePlace();
}
