import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    nest: NestData;
  }
}

/** Nests: the team, ranks and rewards. */
export class NestData extends DataBase {
  killList: number[] = [];
  nowscore = 0;
  maxSweepDuplicateId = 0;
  getKillListData = false;
  imCaptain = false;
  teamData?: object;
  rewardinfo?: number;
  highestLayer?: number;
  monsterDamageBoost?: number;
  nestTeamRankData?: object[];
  nestSelfRankData?: object;
  nestTeamHurtData?: object[];
  nestSingleRewardData?: { duplicateId: number; state: number }[];
  isSingleRewardHint = false;
}
