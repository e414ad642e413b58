import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    fightLeague: FightLeagueData;
  }
}

/** The war of the two alliances. */
export class FightLeagueData extends DataBase {
  fightLeagueInfo?: object;
  myGroup = 0;
  emGroup = 0;
  fldupIds: number[] = [];
  duplicateIds: number[] = [];
  emduplicateIds: number[] = [];
  dupIds: number[] = [];
  free = 0;
  power = 0;
  selfScore = 0;
  otherScore = 0;
  allianceInfo?: object;
  monHpPer?: number;
}
