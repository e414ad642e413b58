import type { Table } from '../../config/cm';
import { Capability } from '../../core/Capability';
import { cm } from '../../core/live';

declare module '../../config/cm' {
  interface Cm {
    /** The numbered colours of the desktop and of the phone layout. */
    textstyle: Table<TextStyleRow>;
    textstyle2: Table<TextStyleRow>;
  }
}

export interface TextStyleRow {
  /** Six hexadecimal digits. */
  textColor: string;
}

/** The colour of an index of the numbered colour table; white when there is none. */
export function getCol(index: number): number {
  const styles = Capability.mobileUI ? cm.textstyle2 : cm.textstyle;
  return Number.parseInt(styles[index]?.textColor ?? 'ffffff', 16);
}

/** The colours of what is enough or gained, of what is lacking, and of usual words. */
export const ink = {
  get good(): number {
    return getCol(50);
  },
  get bad(): number {
    return getCol(49);
  },
  get plain(): number {
    return getCol(46);
  },
};
