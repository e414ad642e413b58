import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    task: TaskData;
  }
}

/** A task and its progress. */
export interface TaskInfo {
  id: number;
  state: number;
  type: number;
  goalDataList: ({ goalId: number; curCount: number } | null)[];
}

/** Tasks: the main one, the daily ones and their automatic run. */
export class TaskData extends DataBase {
  currentMainTask?: TaskInfo;
  ingTaskid?: TaskInfo;
  oldtaskid = 1;
  nowgoalid = -1;
  oldgoalid?: number;
  dailyTaskDic: Record<number, TaskInfo> = {};
  UIOpenDic: Record<number, [number, unknown]> = {};
  isAutoGoTask = true;
  firstautoGoTask = false;
  stopAutoTask = false;
  keynum = 0;
  taskalert?: object;
  ingkill = false;
  shenweiXS = false;
  shenweiTaskData: Record<number, TaskInfo> = {};
  recoveryTask?: TaskInfo;
  recoverytimes = 0;
  rcgiveuptimes = 0;
  ChuMoTask?: TaskInfo;
  ChuMotimes = 0;
  bossTaskList: TaskInfo[] = [];
  leftAcceptCount = 0;
  leftFreeCount = 0;
  isFreshBoss = false;
  warningKillCost = true;
  jingheSubmitData?: { curCount: number; curWheel: number; hasTask: boolean };
  crystalTaskList: TaskInfo[] = [];
  finishCount = 0;
  guildFinishCount = 0;
  crystalFreeCount = 0;
  isRoleTime = false;
}
