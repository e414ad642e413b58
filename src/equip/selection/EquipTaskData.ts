import { rowsOf } from '../../config/cm';
import { cm } from '../../core/live';
import { present } from '../../core/present';
import { DataBase } from '../../data/DataBase';
import type { In } from '../../net/records';
import type { ShenxuantaskRow } from '../../util/conditions/growth';

declare module '../../data/gd' {
  interface Gd {
    equiptask: EquipTaskData;
  }
}

declare module '../../util/conditions/growth' {
  /** A task; its type is the set of the divine selection that it opens. */
  interface ShenxuantaskRow {
    /** Which of the three pictures stands for it. */
    group: number;
    txt?: string;
  }
}

export const TaskState = { locked: 1, current: 2, done: 3 } as const;

/** Tasks that open the divine-selection equipment. */
export class EquipTaskData extends DataBase {
  override readonly news = ['tasks'] as const;

  taskdic: Record<number, { state: number; goalDataList: { goalId: number; curCount: number }[] }> = {}; // by task; state: `TaskState`
  nowTaskId = 0;

  setTasks({ nowTaskId, taskList }: In<169001>): void {
    this.nowTaskId = nowTaskId;
    this.taskdic = {};
    for (const task of present(taskList)) this.keep(task);
    this.tell('tasks');
  }
  updateTask(task: In<169002>): void {
    this.keep(task);
    this.tell('tasks');
  }
  private keep({ taskId, state, goalDataList }: In<169002>): void {
    this.taskdic[taskId] = { state, goalDataList: present(goalDataList) };
    if (state === TaskState.current) this.nowTaskId = taskId;
  }

  private tasksOf(type: number): ShenxuantaskRow[] {
    return rowsOf(cm.shenxuantask).filter(task => task.type === type);
  }
  /** Whether every task of a set is done. */
  checkEquiptaskClear(type: number): boolean {
    const tasks = this.tasksOf(type);
    return tasks.length > 0 && tasks.every(({ id }) => this.taskdic[id]?.state === TaskState.done);
  }
  /** A set is offered as soon as its first task isn't locked any more. */
  checkOneTypeOpen(type: number): boolean {
    return this.tasksOf(type).some(({ id }) => (this.taskdic[id]?.state ?? TaskState.locked) > TaskState.locked);
  }
}
