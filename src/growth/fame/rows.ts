import type { Cell, Table } from '../../config/cm';

/** A level of fame. */
export interface FameRow {
  level: number;
  needExp: number;
  /** The combat power that is shown for it. */
  value?: number;
  /** Parameter of its skill, in hundredths. */
  skillParam?: number;
  attribute?: Cell;
}

declare module '../../config/cm' {
  interface Cm {
    fame: Table<FameRow>;
  }
}

declare module '../../config/rows' {
  /** A star of the military ladder; the price and the condition are those of reaching it. */
  interface JxRankRow {
    id: number;
    rank: number;
    /** The star within the rank; its first row has none. */
    level: number;
    attribute?: Cell;
    dailyLimit?: number;
    weekLimit?: number;
    txt?: string;
    picture?: string;
    /** Reputation that a row without a price asks for. */
    swValue?: number;
  }
}
