import { DataBase } from '../data/DataBase';
import type { Long } from '../net/Long';

declare module '../data/gd' {
  interface Gd {
    honourbattle: HonourBattleData;
  }
}

/** Honour battle, king contest and stronghold battle. */
export class HonourBattleData extends DataBase {
  isopen = 0;
  myCamp?: number;
  creditScore = 0;
  wzzbwinbol = false;
  wzzbrolearr: Record<string, object> = {};
  allBuffPanelInfo: Record<string, object> = {};
  strongholdarr: Record<string, { lid: number; belong: number }> = {};
  qzjdrolearr: Record<string, object> = {};
  qzjdmatchState = 0;
  allRoleInMap: object[] = [];
  nowqzjdkillnum = 0;
  qzjdgetkillnum = 0;
  jjzf_jh = false;
  otherPlayerInfo: object[] = [];
  qxzlMatchState = 0;
  qxzlMatchTeamArr: object[] = [];
  qxzlGetRewardArr: object[] = [];
  RankArr: object[] = [];
  rolearr: Record<string, object> = {};
  isover = 0;
  buffarr: Record<string, object> = {};
  jqzdrolearr: Record<string, object> = {};
  panelInfo?: { matchState: number };
  scoreInfo?: { selfScore: number; enemyScore: number };
  wzzbCountInfo?: object;
  wzzbFightInfo?: object;
  wzzbRankInfo?: object;
  wzzbResultInfo?: object;
  allTeamInfo?: object;
  teamInfo?: object;
  qzjdtotalscore?: { redScore: number; blueScore: number };
  qzjdMyscore?: number;
  qzjdmayinfo?: { rid: Long; killCount: number; team: number };
  qzjdpanelinfo?: { buyCount: number };
  myBuffPanelInfo?: { select: number };
  mochaoBuffPanelInfo?: object;
  qxzlCtrlPanelInfo?: object;
  jjzftokenExpirationTime?: number;
}
