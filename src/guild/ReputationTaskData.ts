import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    reputationTask: ReputationTaskData;
  }
}

/** Reputation tasks and the prestige rank. */
export class ReputationTaskData extends DataBase {
  readonly group2Name = { 1: '日常任务', 2: '周常任务' };
  taskBeans: Record<number, { cfgId: number; goalId: number; count: number; isFinish: boolean; isTaked: boolean }> = {};
  taskInfo?: object;
  prestige = 0;
  junxianId = 1;
}
