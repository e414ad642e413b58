import { DataBase } from '../data/DataBase';
import type { Long } from '../net/Long';

declare module '../data/gd' {
  interface Gd {
    peakRace: PeakRaceData;
  }
}

/** A seat in the bracket; without a role id it is empty. */
export interface Fighter {
  rid: Long;
  winCount: number;
}

/** Who meets whom. */
export interface MatchPair {
  role1?: Fighter;
  role2?: Fighter;
}

/** The peak race: fighters, brackets and bets. */
export class PeakRaceData extends DataBase {
  peakRaceData64: Record<number, Fighter[]> = {};
  peakRaceData32: Record<number, Fighter[]> = {};
  peakRaceData16: Record<number, Fighter[]> = {};
  peakBetting32: Record<number, MatchPair[]> = {};
  peakBetting16: Record<number, MatchPair[]> = {};
  peakRaceData8: Fighter[] = [];
  peakRaceData4: Fighter[] = [];
  peakRaceData2: Fighter[] = [];
  peakRaceData1: Fighter[] = [];
  peakBetting8: MatchPair[] = [];
  peakBetting4: MatchPair[] = [];
  peakBetting2: MatchPair[] = [];
  peakBetting1: MatchPair[] = [];
  bettingLog: { rid: Long; rCount: Long }[] = [];
  isSupport = false;
  palyerTab = 0;
  isOpenAlert = false;
  myGroup = 0;
  kuafuNum = 0;
  newCrossCount = 0;
  peakBattleInfo?: object;
  peakSelfBattle: object[] = [];
  peakSelfBettingInfo: object[] = [];
  peakTimeRewardPress?: object;
  curWinCount = 0;
  peakTimeReward: number[] = [];
  peakWorshipNum = 0;
  worshipRoleInfo?: { name: string; worshipCount: number };
}
