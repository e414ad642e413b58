import { type Cell, rowsOf, type Table } from '../../config/cm';
import { cm, gd } from '../../core/live';
import { present } from '../../core/present';
import { GamepvpModel } from '../../net/modules/GamepvpModel';
import type { Place } from '../../ui/ranking/RankRow';

interface DanRow {
  id: number;
  name: string;
  /** Paid once when it is reached, at the end of the season, and every day. */
  rankReachReward?: Cell;
  seasonReward?: Cell;
  dayReward?: Cell;
}
declare module '../../config/cm' {
  interface Cm {
    /** Ranks of the king contest; 0 stands for none. */
    pvpladderRank: Table<DanRow>;
    /** What the places of the king contest pay. */
    pvpladderRankReward: Table<{ rank: number; item: Cell }>;
  }
}

/** What the lists of the contest are asked by: this season or the last one. */
export const Asked = { now: 1, last: 2, ranks: 2 } as const;

export const danText = (dan: number, stars: number): string => `${dan > 0 ? (cm.pvpladderRank[dan]?.name ?? '') : '无段位'}${stars}星`;

export const ranked = () => present(gd.honourbattle.wzzbRankInfo?.rankBean);
export type Ranked = ReturnType<typeof ranked>[number];
/** Asks for a season's ranking. Until it comes nobody is ranked: what is known may be that of the other one. */
export function askForRanks(season: number): void {
  gd.honourbattle.wzzbRankInfo = undefined;
  GamepvpModel.ins().send24(season, Asked.ranks);
}

/** Every paid place, and who holds it. */
export const kingPlaces = (): Place[] =>
  rowsOf(cm.pvpladderRankReward).map(({ rank, item }): Place => {
    const { roleName, dan = 0, star = 0 } = ranked()[rank - 1] ?? {};
    return { place: rank, name: roleName, value: roleName ? danText(dan, star) : '无', reward: item };
  });

/** What the ranks pay, the best first. Nobody has to reach the first one. */
export const danRewards = (paid: 'rankReachReward' | 'seasonReward' | 'dayReward'): Place[] =>
  rowsOf(cm.pvpladderRank)
    .filter(({ id }) => paid !== 'rankReachReward' || id !== 1)
    .reverse()
    .map(row => ({ name: row.name, reward: row[paid] }));
