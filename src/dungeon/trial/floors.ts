import { type Cell, rowsOf } from '../../config/cm';
import type { HjztRewardRow } from '../../config/rows';
import { cm, gd } from '../../core/live';
import { Logic } from '../../util/Logic';

declare module '../../config/rows' {
  interface HjztRewardRow {
    /** Items "id#count", joined by "|". */
    reward?: Cell;
  }
  interface HjztFundRow {
    reward?: Cell;
  }
}

/** So many floors are shown from the next one up. */
const AHEAD = 32;

/** A floor of the trial; the lowest one is the foot of the tower. */
export interface Floor {
  cfg: HjztRewardRow;
  end: boolean;
}

/** The floors up to the first one that isn't offered yet. */
export function offered(): HjztRewardRow[] {
  const rows = rowsOf(cm.hjztReward);
  const closed = rows.findIndex(({ showCondition }) => !Logic.checkCondition(showCondition));
  return closed < 0 ? rows : rows.slice(0, closed);
}

/** What the tower shows, from the top down, and the place of the floor that comes next: the highest one when all are won. */
export function trialFloors(): { floors: Floor[]; chosen: number } {
  const next = gd.boss.qunXingData;
  const rows = offered();
  const shown = [...rows.filter(({ id }) => id < next), ...rows.filter(({ id }) => id >= next).slice(0, AHEAD)].reverse();
  const chosen = shown.findIndex(({ id }) => id === next);
  return { floors: shown.map((cfg, at) => ({ cfg, end: at === shown.length - 1 })), chosen: Math.max(0, chosen) };
}
