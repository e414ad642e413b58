import { lists, named } from '../../config/setting';
import { splitNum, splitText } from '../../config/split';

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

/** How the tiles of a page are written. */
export const tileList = lists(
  '|',
  named('window#tab#tab within&name', {
    words: '',
    read: (item): TileLink => {
      const [link, picture = ''] = splitText(item, '&');
      const [window = PLACEHOLDER, tab = Number.NaN, sub = Number.NaN] = splitNum(link);
      return { window, tab, sub, picture };
    },
  }),
);
