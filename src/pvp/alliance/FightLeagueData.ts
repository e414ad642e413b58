import { DataBase } from '../../data/DataBase';
import type { In } from '../../net/records';
import { sideOf } from '../../util/alliances';
import { allianceBoss } from '../doors';
import { territories } from './territories';

declare module '../../data/gd' {
  interface Gd {
    fightLeague: FightLeagueData;
  }
}

/** The war of the two alliances. */
export class FightLeagueData extends DataBase {
  override readonly news = ['scores', 'holders', 'territory', 'counts', 'life'] as const;
  declare readonly told: {
    counts: In<67111>;
  };

  fightLeagueInfo?: In<67105>;
  /** The player's side, 0 while the servers are still matched, and the other one. */
  myGroup = 0;
  emGroup = 0; // the other side, 1 or 2
  /** All territories, those of both sides, and those whose box the player has claimed. */
  fldupIds: number[] = [];
  duplicateIds: number[] = []; // places that the own side holds
  emduplicateIds: number[] = []; // places that the other side holds
  dupIds: number[] = []; // places whose chest the player has claimed
  free = 0;
  power = 0; // number in the headline of the battlefield
  selfScore = 0; // of the own side
  otherScore = 0;
  /** Whose the territory is in which the player stands. */
  allianceInfo?: In<67110>;
  /** Life of its boss in hundredths of a percent. */
  monHpPer?: number;

  /** The side that holds a territory. */
  holderOf(territory: number): number | undefined {
    if (this.duplicateIds.includes(territory)) return this.myGroup;
    return this.emduplicateIds.includes(territory) ? this.emGroup : undefined;
  }
  scoreOf(side: number): number {
    return side === this.myGroup ? this.selfScore : this.otherScore;
  }

  updateAllianceWarInfo(record: In<67105>): void {
    this.fightLeagueInfo = record;
    this.myGroup = sideOf(record.group);
    if (this.myGroup > 0) this.emGroup = this.myGroup === 1 ? 2 : 1;
    this.fldupIds = territories().map(({ id }) => id);
    this.selfScore = record.selfScore;
    this.otherScore = record.otherScore;
    this.tell('scores');
  }
  updateAllianceDuplicate({ duplicateIds, otherDupIds, free, dupIds, count }: In<67107>): void {
    Object.assign(this, { duplicateIds, emduplicateIds: otherDupIds, free, dupIds, power: count });
    this.tell('holders');
  }
  updateAllianceNum(record: In<67110>): void {
    this.allianceInfo = record;
    this.tell('territory');
  }
  udapeTotalAllianceNum(counts: In<67111>): void {
    this.tell('counts', counts);
  }
  udapeTotalAllianceDetail(record: In<67113>): void {
    allianceBoss.open(record);
  }
  updateReqAllianceDuplicateHp(life: In<67115>): void {
    if (!life) return;
    this.monHpPer = life;
    this.tell('life');
  }
}
