import { type Cell, rowsOf, type Table } from '../../config/cm';
import { splitNum } from '../../config/split';
import { cm } from '../../core/live';
import type { RankRewardRow } from '../../util/logic/lookups';

/** A tier of a ladder. */
export interface TierRow {
  id?: number;
  name: string;
  /** Its medal. */
  group?: number;
  /** Set: the tier counts its stars in a row of signs. */
  order?: number;
  needStars?: number;
}

declare module '../../config/cm' {
  interface Cm {
    /** Tiers of the ladder, and of the one between servers. */
    ladderrank: Table<TierRow>;
    kfladderrank: Table<TierRow>;
  }
}
declare module '../../config/rows' {
  interface DuplicateRow {
    /** How often a day attempts can be bought, and for how much. */
    buyTimes?: Cell;
  }
}
declare module '../../util/logic/lookups' {
  interface RankRewardRow {
    /** Rewards of tiers: their name, and the points that reach them. */
    levelname?: string;
    needPoints?: number;
  }
}

/** What a row of rewards is for. */
const For = { tier: 1, places: 2 } as const;

export const tiersOf = (cross: boolean): Table<TierRow> => (cross ? cm.kfladderrank : cm.ladderrank);

export const tierRewards = (): RankRewardRow[] => rowsOf(cm.biqiReward).filter(row => row.type === For.tier && row.needPoints);

/** One row for every place that is paid. */
export const placeRewards = (): RankRewardRow[] =>
  rowsOf(cm.biqiReward)
    .filter(row => row.type === For.places)
    .flatMap(row => {
      const [first = 1, last = first] = splitNum(row.ranking);
      return Array<RankRewardRow>(Math.max(0, last - first + 1)).fill(row);
    });
