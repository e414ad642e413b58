import { splitNum, splitText } from '../../config/split';
import { cm } from '../../core/live';

/** A tile without a window: what it promises is yet to come. */
export const PLACEHOLDER = 999;

/** Where a tile leads. A tab that isn't named is no number. */
export interface TileLink {
  readonly window: number;
  readonly tab: number;
  readonly sub: number;
  /** The picture with its name. */
  readonly picture: string;
}

/** The tiles of a page from its row in `global`: "window#tab#tab within&picture|…". */
export const tileLinks = (row: number): TileLink[] =>
  splitText(cm.global[row]?.value, '|').map(item => {
    const [link, picture = ''] = splitText(item, '&');
    const [window = PLACEHOLDER, tab = Number.NaN, sub = Number.NaN] = splitNum(link);
    return { window, tab, sub, picture };
  });
