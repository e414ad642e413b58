import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    xuanShang: XuanShangData;
  }
}

/** Bounties and the bosses they name. */
export class XuanShangData extends DataBase {
  allTypeData: Record<number, { type: number; hasDraw: boolean; killInfoList: number[] }> = {};
  hintData: Record<number, boolean> = {};
  finishXuanShang = true;
  minType?: number;
  curType = -1;
  curRewardType = 0;
  curGoal: Record<number, number> = {};
  curGoalId?: number = 0;
  hasGoalRewards: Record<number, boolean> = {};
  curNeedMonsters: Record<number, boolean> = {};
  monsterGoals?: Record<number, number>;
  shoulingtoparr: number[] = [];
  shoulingtopdic: Record<number, boolean> = {};
  andiantoparr: number[] = [];
  andiantopdic: Record<number, boolean> = {};
  mapMonsterNum: Record<number, number> = {};
  mapMonsterTime: Record<number, object> = {};
  mapMonster1Time: Record<number, { reliveTime: number }> = {};
  allCsNumData: Record<number, { liveCount: number; totalCount: number; reliveTime: number }> = {};
  typeNumData: Record<number, { count: number }[]> = {};
  xsBtnTime?: number;
}
