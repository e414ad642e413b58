import type { Cell } from '../config/cm';
import type { IconLinkerRow } from '../config/rows';

/** One way to get an item. */
export class WayVo {
  id = 0;
  icon: Cell;
  link: Cell;
  txt = '';
  recommend = 0;
  isCheck = 0;
  conditions: Cell;
  /** 0 when its conditions don't hold. */
  condOK: 0 | 1 = 1;

  /** `isShow` marks the entries that the row of the item wants first. */
  constructor(
    way?: IconLinkerRow,
    public isShow = false,
  ) {
    if (!way) return;
    const { id, icon, link, txt = '', recommend = 0, isCheck = 0, conditions } = way;
    Object.assign(this, { id, icon, link, txt, recommend, isCheck, conditions });
  }
}
