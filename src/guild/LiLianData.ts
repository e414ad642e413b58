import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    lilian: LiLianData;
  }
}

/** Liveness, military rank and missions. */
export class LiLianData extends DataBase {
  dailyPoint = 0;
  weekPoint = 0;
  dailydic: Record<number, { id: number; progress: number; target: number; completedNum: number }> = {};
  dailyRewards: Record<number, 1> = {};
  weekRewards: Record<number, 1> = {};
  firstopen = true;
  vipShowDisTime = 0; // server seconds at which the super-VIP entry goes; 0 is never
  junxian_lev = 0;
  junxian_power = 0;
  junxian_name = '无';
  junxian_hasDrawCount = 0;
  junxian_lastDrawTime = 0;
  qnbzInfo: Record<number, number> = {};
  qnbzNumber = 0;
  shengyuZhuanPan = 0;
  hasTurn?: number[];
  isSkip = false;
  missionTaskData: Record<number, { id: number; progress: number; status: number }[]> = {};
  dailyMissionData?: { currCount: number; totalCount: number; turnCount: number };
  ruqinCfg?: object;
}
