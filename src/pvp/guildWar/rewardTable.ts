import type { Cell, Table } from '../../config/cm';

export interface WarReward {
  type: number;
  rank: number;
  /** "id#count&…" for the leader of the guild, and for each member. */
  item: Cell;
  item2: Cell;
}
declare module '../../config/cm' {
  interface Cm {
    /** What the guild war pays, by `WarPay`. */
    fzRewardConfig: Table<Table<WarReward>>;
  }
}

export const WarPay = { group: 1, heaven: 2, earth: 3, battle: 4 } as const;
/** The rank of a battle that was won. */
export const WON = 1;
