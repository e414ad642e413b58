import { type Cell, rowsOf, type Table } from '../../config/cm';
import type { JxRankRow } from '../../config/rows';
import { cm, emIns, gd } from '../../core/live';
import { present } from '../../core/present';
import { Reward } from '../../core/Reward';
import { DataBase } from '../../data/DataBase';
import type { In } from '../../net/records';
import type { Player } from '../../scene/Player';

declare module '../../data/gd' {
  interface Gd {
    reputationTask: ReputationTaskData;
  }
}

declare module '../../config/rows' {
  interface JxRankRow {
    /** The most reputation that tasks bring in a day and in a week. */
    dailyLimit?: number;
    weekLimit?: number;
    /** The boxes for reaching it; the item comes first. */
    dailyReward?: Cell;
    weekReward?: Cell;
    /** 0 is the first step of a rank. */
    level: number;
    /** Reputation in all that the rank asks for. */
    swValue?: number;
  }
}

/** A reputation task. */
export interface TaskNiuMaRow {
  id: number;
  group: number;
  goalID: number;
  /** Number of its icon. */
  color: number;
  index: number;
  /** Reputation that it brings. */
  reward: number;
  /** 1: it brings nothing more once the cap is reached. */
  limit?: number;
}

declare module '../../config/cm' {
  interface Cm {
    taskNiuMa: Table<TaskNiuMaRow>;
  }
}

type TaskInfo = In<334002>;
export type TaskBean = NonNullable<NonNullable<TaskInfo['beans']>[number]>;

export const TaskGroup = { daily: 1, weekly: 2 } as const;
/** Progress of a task, and of the box of a group: 0 not reached, 1 waits to be taken, 2 taken. */

/** Reputation tasks and the prestige rank. */
export class ReputationTaskData extends DataBase {
  override readonly news = ['tasks', 'ranks'] as const;

  readonly group2Name: Readonly<Record<number, string>> = { 1: '日常任务', 2: '周常任务' };
  taskBeans: Record<number, TaskBean> = {}; // by task
  taskInfo?: Omit<TaskInfo, 'beans'>;
  prestige = 0; // all that was ever earned
  junxianId = 1; // row of `jx_rank`

  setTaskInfo({ beans, ...info }: TaskInfo): void {
    this.taskBeans = Object.fromEntries(present(beans).map(bean => [bean.cfgId, bean]));
    this.taskInfo = info;
    this.prestige = info.lifeAcquire;
    this.tell('tasks');
  }

  getTaskBean(id: number): TaskBean | undefined {
    return this.taskBeans[id];
  }
  getTaskState(id: number): number {
    const bean = this.taskBeans[id];
    if (bean?.isTaked) return Reward.taken;
    return bean?.isFinish ? Reward.ready : Reward.none;
  }

  /** What a group has brought in its period, the most that it can bring, and its box. */
  groupPoints(group: number): { points: number; cap: number; boxItem: number; taken: boolean } {
    const { taskInfo: info } = this;
    const isDaily = group === TaskGroup.daily;
    const row = cm.jx_rank[(isDaily ? info?.dailyLimit : info?.weekLimit) ?? 0];
    return {
      points: (isDaily ? info?.dailyAcquire : info?.weekAcquire) ?? 0,
      cap: (isDaily ? row?.dailyLimit : row?.weekLimit) ?? 0,
      boxItem: Number.parseInt(String((isDaily ? row?.dailyReward : row?.weekReward) ?? 0), 10),
      taken: (isDaily ? info?.dailyStatus : info?.weekStatus) === 1,
    };
  }
  boxState(group: number): number {
    const { points, cap, taken } = this.groupPoints(group);
    if (taken) return Reward.taken;
    return cap > 0 && points >= cap ? Reward.ready : Reward.none;
  }

  /** The task brings nothing more in this period. */
  isTaskFull(group: number, row: TaskNiuMaRow): boolean {
    const { points, cap } = this.groupPoints(group);
    return cap > 0 && points >= cap && row.limit === 1;
  }

  checkTaskGroupBoxRed(group: number): boolean {
    return this.boxState(group) === Reward.ready;
  }
  checkTaskGroupRed(group: number): boolean {
    const waits = ({ cfgId }: TaskBean): boolean => {
      const row = cm.taskNiuMa[cfgId];
      return row?.group === group && this.getTaskState(cfgId) === Reward.ready && !this.isTaskFull(group, row);
    };
    return this.checkTaskGroupBoxRed(group) || Object.values(this.taskBeans).some(waits);
  }
  checkTaskRed(): boolean {
    return this.checkTaskGroupRed(TaskGroup.daily) || this.checkTaskGroupRed(TaskGroup.weekly);
  }

  /** The rank changed: it stands over the head of the player. */
  setJunXianRankInfo(id: In<334006>): void {
    this.junxianId = id;
    gd.angler.checkJunXianRankHint();
    this.tell('ranks');
    const own = emIns?.firstPlayer as Player | undefined;
    if (!own) return;
    own.playerObject.jxRankCfg = cm.jx_rank[id];
    own.updateJxRankName();
  }

  /** The next rank that more reputation brings. */
  getNextJunXianByValue(): JxRankRow | undefined {
    return rowsOf(cm.jx_rank).find(({ level, swValue = 0 }) => level === 0 && swValue > this.prestige);
  }
}
