import { rowsOf } from '../config/cm';
import type { DailyRewardRow } from '../config/rows';
import { cm, gd } from '../core/live';
import { present } from '../core/present';
import { DataBase } from '../data/DataBase';
import { RoleModel } from '../net/modules/RoleModel';
import type { In } from '../net/records';
import { isGuideOpen } from '../util/guides';
import { Logic } from '../util/Logic';

declare module '../data/gd' {
  interface Gd {
    lilian: LiLianData;
  }
}

/** Where the rewards for points are shown: both must be open. */
const LIVENESS = 586;
const BATTLEFIELD = 430;
const HIDE_TIME = 1;

const offered = (): DailyRewardRow[] =>
  rowsOf(cm.dailyReward).filter(({ startTime, overTime }) => startTime <= gd.serv.openDay && gd.serv.openDay < overTime);

/** Liveness, military rank and missions. */
export class LiLianData extends DataBase {
  override readonly news = ['skill', 'tasks', 'points', 'goals', 'missions', 'turn', 'plane', 'ranking', 'winner'] as const;
  declare readonly told: {
    ranking: In<56016>;
    winner: In<56017>;
  };

  dailyPoint = 0;
  weekPoint = 0;
  dailydic: Record<number, { id: number; progress: number; target: number; completedNum: number }> = {}; // by task
  dailyRewards: Record<number, 1> = {}; // claimed, rows of `dailyReward`
  weekRewards: Record<number, 1> = {};
  firstopen = true; // the page hasn't been opened yet
  vipShowDisTime = 0; // server seconds at which the super-VIP entry goes; 0 is never
  junxian_lev = 0; // military rank, row of `junxian`
  junxian_power = 0; // fight power that it gives
  junxian_name = '无';
  junxian_hasDrawCount = 0;
  junxian_lastDrawTime = 0;
  qnbzInfo: Record<number, number> = {}; // goal of kills -> `Reward`
  qnbzNumber = 0; // kills
  shengyuZhuanPan = 0; // turns of the wheel left
  hasTurn?: number[]; // places that the wheel has given
  isSkip = false; // the wheel tells at once
  missionTaskData: Record<number, { id: number; progress: number; status: number }[]> = {}; // by type; status: `Reward`
  dailyMissionData?: { currCount: number; totalCount: number; turnCount: number };
  ruqinCfg?: object; // the invading beast that the player has set out for

  initOfficialData(record: In<56001>): void {
    this.dailyPoint = record.dailyPoint;
    this.weekPoint = record.weekPoint;
    if (record.dailyPoint === 0) {
      this.vipShowDisTime = 0;
      RoleModel.ins().send78(HIDE_TIME, 0);
    }
    this.dailyRewards = Object.fromEntries(record.dailyRewardDrawList.map(id => [id, 1]));
    this.weekRewards = Object.fromEntries(record.weekRewardList.map(id => [id, 1]));
    for (const task of present(record.dailyTaskInfoList)) this.dailydic[task.id] = task;
    this.tell('tasks');
    gd.angler.checkDailyOrWeekPointRewardHint();
  }

  /** How far the goals of boss kills are, and what is left of the turns of the wheel. */
  updateQnbzInfo({ goalList, count, useCount, hasTurn }: In<56006>): void {
    const goals = present(goalList);
    for (const { id, status } of goals) this.qnbzInfo[id] = status;
    this.qnbzNumber = Math.max(0, ...goals.map(({ progress }) => progress));
    this.shengyuZhuanPan = Math.max(0, count - useCount);
    this.hasTurn = hasTurn;
    this.tell('goals');
  }

  /** The military rank, when it has changed, and with its draws. */
  updateJueXian(record: In<59002>): void {
    this.junxian_lev = record.lv;
    this.junxian_power = record.fightValue;
    this.junxian_name = cm.junxian[record.lv]?.name || '无';
    this.tell('skill', record);
  }
  setJunXianInfo(record: In<59003>): void {
    this.junxian_hasDrawCount = record.hasDrawCount;
    this.junxian_lastDrawTime = record.lastDrawTime;
    this.updateJueXian(record);
  }

  updateMissionTaskData({ type, goalList }: In<56009>): void {
    this.missionTaskData[type] = present(goalList);
    gd.angler.checkGuildTaskHint();
    this.tell('missions');
  }
  /** Whether there is any mission of a type for the player. */
  missionShowByType(type: number): boolean {
    return rowsOf(cm.mission[type]).some(({ showcondition }) => Logic.checkCondition(showcondition));
  }
  updateDailyMissionnPlane(record: In<56013>): void {
    this.dailyMissionData = record;
    this.tell('plane');
  }

  /** For windows that show it at once: guilds by their kills, and the one that has won. */
  sendUnionsRankInfo(record: In<56016>): void {
    this.tell('ranking', record);
  }
  sendUnionWinInfo(record: In<56017>): void {
    this.tell('winner', record);
  }

  /** Points were never looked at, or have a reward to take. */
  checkHint(): boolean {
    if (!Logic.checkOpenLevel(LIVENESS, 0) || !Logic.checkOpenLevel(BATTLEFIELD, 0)) return false;
    const waits = ({ id, type, needPoints }: DailyRewardRow): boolean =>
      type === 1 ? needPoints <= this.dailyPoint && !this.dailyRewards[id] : needPoints <= this.weekPoint && !this.weekRewards[id];
    return this.firstopen || offered().some(waits);
  }

  /** Whether a guide has something that was never read: of one book, or of any. */
  checkZnHintByType2(book?: number): boolean {
    return rowsOf(cm.zn).some(
      row => row.prompt && (book === undefined || row.type2 === book) && isGuideOpen(row) && !gd.angler.onceRedDic[row.id - 1],
    );
  }
  checkZnHint(): boolean {
    return this.checkZnHintByType2();
  }

  setPointRewards({ taskType, rewardDrawList }: In<56003>): void {
    const taken: Record<number, 1> = Object.fromEntries(rewardDrawList.map(id => [id, 1]));
    this[taskType === 1 ? 'dailyRewards' : 'weekRewards'] = taken;
    this.tell('points');
  }
  /** The time of the members' tasks is over. */
  tasksEnded(): void {
    this.tell('tasks');
  }
}
