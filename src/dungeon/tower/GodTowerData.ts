import { type Cell, rowsOf, type Table } from '../../config/cm';
import { cm, gd } from '../../core/live';
import { present } from '../../core/present';
import { Reward } from '../../core/Reward';
import { DataBase } from '../../data/DataBase';
import type { In } from '../../net/records';

declare module '../../data/gd' {
  interface Gd {
    godTower: GodTowerData;
  }
}

declare module '../../config/cm' {
  interface Cm {
    /** What the fund pays in each of its turns, once so many floors are climbed. */
    TowerFund: Table<Table<{ id: number; nun: Cell; reward?: Cell }>>;
  }
}

export type RankEntry = In<215003>['rankInfos'][number] & object;

/** The god tower. */
export class GodTowerData extends DataBase {
  override readonly news = ['tower', 'ranks', 'won'] as const;

  /** `storey` is the next floor to climb. */
  towerInfo?: In<215002>;
  /** Rows of the fund that were claimed in this turn. */
  fundReward: Record<number, boolean> = {};
  rankInfo?: { rank: number; rankInfos: RankEntry[] };
  /** Whether the present floor was won; nothing while it is fought for. */
  dupWin?: boolean;

  setTowerInfo(record: In<215002>): void {
    this.towerInfo = record;
    this.fundReward = Object.fromEntries(record.reward.map(id => [id, true]));
    gd.angler.checkGodTowerAngler();
    this.tell('tower');
  }

  setRankInfo({ rank, rankInfos }: In<215003>): void {
    this.rankInfo = { rank, rankInfos: present(rankInfos).sort(this.sortRank) };
    this.tell('ranks');
  }
  sortRank = (a: RankEntry, b: RankEntry): number => Math.sign(a.rank - b.rank);

  setDupWin(won: boolean): void {
    this.dupWin = won;
    this.tell('won');
  }

  /** Whether a prize of the tower waits. */
  getHint(): boolean {
    const { towerInfo } = this;
    return !!towerInfo && (towerInfo.firstType === Reward.ready || towerInfo.dailyType === Reward.ready || this.getFundHint());
  }
  getFundHint(): boolean {
    const { isActive, turn, storey } = this.towerInfo ?? {};
    if (!isActive) return false;
    return rowsOf(cm.TowerFund[turn ?? 0] ?? {}).some(({ id, nun }) => storey! > Number(nun) && !this.fundReward[id]);
  }

  towerChanged(): void {
    this.tell('tower');
  }
}
