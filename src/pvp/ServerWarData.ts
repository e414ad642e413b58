import { DataBase } from '../data/DataBase';
import type { Long } from '../net/Long';

declare module '../data/gd' {
  interface Gd {
    serverWar: ServerWarData;
  }
}

/** The guild war between servers. */
export class ServerWarData extends DataBase {
  dateInfo?: { month: number; dateList: number[] };
  unionPowerList: object[] = [];
  teamInfoList: object[] = [];
  teamRankList: object[] = [];
  curMineTeam: object[] = [];
  curEnemyTeam: object[] = [];
  lastMineTeam: object[] = [];
  lastEnemyTeam: object[] = [];
  totalMoney = 0;
  worldDic: Record<number, object[]> = {};
  isWorldOut = false;
  starList: string[] = [];
  starDetailDic: Record<string, object> = {};
  mineScore = 0;
  enemyScore = 0;
  isCleanData = 0;
  firstOpenMizhen = true;
  mizhenPoint: object[] = [];
  mizhenPointDic: Record<number, object> = {};
  mazeTime1 = 0;
  mazeTime2 = 0;
  battleOwnerX = 0;
  battleOwnerY = 0;
  battleOwnerhpPer = 0;
  battleOwnerId?: Long;
  battleOwnerName = '';
  isLookkda = false;
  actUnionIdList?: Long[];
  isActServer?: boolean;
  curMineSeverSid?: number;
  curMineServerName?: string;
  curMineUnionName?: string;
  curMineUnionId?: Long;
  curEnemySeverSid?: number;
  curEnemyServerName?: string;
  curEnemyUnionName?: string;
  curEnemyUnionId?: Long;
  lastMineSeverSid?: number;
  lastMineServerName?: string;
  lastMineUnionName?: string;
  lastMineUnionId?: Long;
  lastEnemySeverSid?: number;
  lastEnemyServerName?: string;
  lastEnemyUnionName?: string;
  lastEnemyUnionId?: Long;
  masterBlood?: object;
  mizhenInfo?: object;
  mazeBattle?: object;
}
