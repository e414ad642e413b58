import { cm, emIns, gd, ncm, platform } from '../core/live';
import { present } from '../core/present';
import { js_gameVars } from '../core/settings';
import { TaskState, TaskType } from '../core/tasks';
import type { In } from '../net/records';
import { type TaskInfo, TaskRun } from './TaskRun';

declare module '../data/gd' {
  interface Gd {
    task: TaskData;
  }
}

type TaskRecord = NonNullable<In<102001>>;

/** Steps of the tutorial that the operator's host is told of. */
const FIRST_STEPS = { id: 11, state: TaskState.Committed };
const LAST_STEP = 12;

const infoOf = ({ taskId, state, goalDataList }: TaskRecord, type: number): TaskInfo => ({ id: taskId, state, type, goalDataList });
const kindOf = (id: number): number => cm.task[id]?.type ?? 0;

/** Tasks: the main one, one of each other kind, and the lists of their windows. The zone decides every state. */
export class TaskData extends TaskRun {
  override readonly news = ['shown', 'changed', 'bounties', 'nextGoal', 'list', 'windowData', 'power', 'crystalRecord'] as const;
  declare readonly told: {
    changed: TaskInfo;
  };

  /** The main task at the update before, and the goal that was announced last. */
  oldtaskid = 1;
  oldgoalid?: number; // goal that was told last
  /** The first open goal of the main task. */
  nowgoalid = -1;
  shenweiTaskData: Record<number, TaskInfo> = {}; // by task
  recoveryTask?: TaskInfo;
  recoverytimes = 0; // how many can still be accepted
  rcgiveuptimes = 0; // how many were given up
  ChuMoTask?: TaskInfo; // hunt for demons
  ChuMotimes = 0; // how many can still be accepted
  bossTaskList: TaskInfo[] = [];
  leftAcceptCount = 0; // how many bosses can still be accepted
  leftFreeCount = 0; // free new lists of bosses
  isFreshBoss = false; // a new list of bosses was asked for: its rows turn over
  warningKillCost = true; // asks before it pays for tasks to be done at once
  jingheSubmitData?: In<102019>; // crystals for the guild
  crystalTaskList: In<102020>['crystalDataList'] = [];
  finishCount = 0; // crystals brought by the player
  guildFinishCount = 0; // by the guild
  crystalFreeCount = 0; // new lists of crystals left

  /** One task has changed. */
  TaskProcessUpdate(record?: In<102001>): void {
    if (!record) return;
    this.handedIn = 0;
    if (record.taskId === -1) this.endStory();
    const row = cm.task[record.taskId];
    if (!row) return;
    this.tellHost(record);
    const task = infoOf(record, row.type);
    this.checkNeedFly(row, task);
    if (task.state === TaskState.Finish && row.type === TaskType.Main) platform.dataReport(103, row);
    if (row.type !== TaskType.Main) return this.updateDaily(task);
    this.mainTaskUpate(task);
    this.tell('changed', task);
  }

  private endStory(): void {
    this.currentMainTask = undefined;
    this.ingTaskid = undefined;
    this.markNpcs();
    this.tell('list');
  }

  private tellHost({ taskId, state }: TaskRecord): void {
    if (js_gameVars.foreignSH && taskId === FIRST_STEPS.id && state === FIRST_STEPS.state)
      platform.apiForeignUpdateEvent('tutorial_complete');
    if (taskId === LAST_STEP && state === TaskState.Finish) platform.onUserFinishTutorial();
  }

  /** Keeps the task of a kind; the first one gives the list a new row. */
  private updateDaily(task: TaskInfo): void {
    const known = this.dailyTaskDic[task.type];
    const isNew = !known && task.type > 100;
    if (known) Object.assign(known, task);
    if (isNew) this.dailyTaskDic[task.type] = task;
    if (task.type === TaskType.Shenwei && task.state === TaskState.Finish) gd.arpgInst.stopProgress();
    if (isNew) this.tell('list');
    else this.tell('changed', task);
  }

  private mainTaskUpate(task: TaskInfo): void {
    const main = (this.currentMainTask ??= { id: 0, state: -1, type: TaskType.Main, goalDataList: [] });
    const before = { ...main };
    Object.assign(main, task, { type: TaskType.Main });
    const isOther = before.state !== main.state || before.id !== main.id;
    if (isOther) gd.player.mainTaskChanged();
    this.setgoaltask(isOther);
    this.markNpcs(main);
    const row = cm.task[main.id];
    if (main.state === TaskState.Finish && row?.tips4) ncm.showAnnounce3(row.tips4);
    // Progress alone takes nobody away from a task of the day.
    const { ingTaskid: running } = this;
    if (isOther || !running || this.dailyTaskDic[running.type] !== running) this.ingTaskid = main;
    this.oldtaskid = main.id;
  }

  /** Finds the goal that is open now, and tells whether it is another one than before. */
  private setgoaltask(isOther: boolean): void {
    const { id, state, goalDataList } = this.currentMainTask!;
    this.nowgoalid = -1;
    // After a lost connection all tasks are told again: who stands in an instance isn't led away.
    if (!goalDataList.length || (state === TaskState.Finish && emIns.firstPlayer))
      return isOther ? this.tell('nextGoal') : this.tell('changed', this.currentMainTask!);
    const open = goalDataList.find(goal => goal && goal.curCount < (cm.goals[goal.goalId]?.count ?? 0));
    if (!open) return;
    this.nowgoalid = open.goalId;
    if (!isOther && this.oldgoalid === open.goalId && this.oldtaskid === id) return this.tell('changed', this.currentMainTask!);
    this.oldgoalid = open.goalId;
    this.tell('nextGoal');
  }

  /** Who takes the finished task wears a mark, and nobody else. */
  markNpcs({ id, state }: Pick<TaskInfo, 'id' | 'state'> = this.currentMainTask ?? { id: 0, state: -1 }): void {
    const taker = (state === TaskState.Finish && cm.task[id]?.tnpc) || -1;
    for (const npc of Object.values(emIns.getAllNpc())) npc.setTask(npc.mapnpcid === taker);
  }

  /** All tasks, when the role enters the game. */
  setAllTaskInfo({ mainTaskData, otherTaskDataList }: In<102003>): void {
    this.dailyTaskDic = {};
    for (const { taskType, taskDataBean } of present(otherTaskDataList))
      if (taskDataBean) this.dailyTaskDic[taskType] = infoOf(taskDataBean, taskType);
    this.ChuMoTask = this.dailyTaskDic[TaskType.ChuMo] ?? this.ChuMoTask; // its own message may come later, or not again
    this.ingTaskid &&= this.asItIs(this.ingTaskid);
    if (mainTaskData) this.mainTaskUpate(infoOf(mainTaskData, TaskType.Main));
    else if (this.currentMainTask) this.endStory(); // its last task was handed in just before the line was lost
    this.tell('list');
  }

  /** The task of a kind has another state; one that was handed in or given up leaves the list. */
  dailyTaskUpdate({ taskType, state }: In<102005>): void {
    const task = this.dailyTaskDic[taskType];
    if (!task) return;
    task.state = state;
    if (state === TaskState.Committed || state === TaskState.fangqi) {
      delete this.dailyTaskDic[taskType];
      if (this.ingTaskid?.type === taskType) {
        this.ingTaskid = this.currentMainTask;
        if (gd.way.by === 'story') gd.way.endHunt(); // the beasts of the main task may live elsewhere
      }
    }
    this.tell('list');
  }

  updateBossTaskInfo({ taskList, leftAcceptCount, leftFreeRefreshCount }: In<102007>): void {
    this.bossTaskList = present(taskList).map(record => infoOf(record, kindOf(record.taskId)));
    this.leftAcceptCount = leftAcceptCount;
    this.leftFreeCount = leftFreeRefreshCount;
    this.tell('windowData');
  }

  updateRecoveryTaskInfo({ taskBean, leftAcceptCount, giveUpCounts }: In<102014>): void {
    this.recoveryTask = taskBean ? infoOf(taskBean, TaskType.Recovery) : undefined;
    this.rcgiveuptimes = giveUpCounts;
    this.recoverytimes = leftAcceptCount;
    this.replaceDaily(this.recoveryTask);
    this.tell('windowData');
  }

  updateRecoverytimes(times: number): void {
    this.rcgiveuptimes = times;
  }

  updateChuMoTaskInfo({ taskBean, leftAcceptCount }: In<102016>): void {
    this.ChuMoTask = taskBean ? infoOf(taskBean, TaskType.ChuMo) : undefined;
    this.ChuMotimes = leftAcceptCount;
    this.replaceDaily(this.ChuMoTask);
    this.tell('windowData');
  }

  /** A task that runs is shown before one that waits. */
  updateShenWeiTaskInfo(records: In<102015>): void {
    const tasks = present(records).map(record => infoOf(record, TaskType.Shenwei));
    this.shenweiTaskData = Object.fromEntries(tasks.map(task => [task.id, task]));
    const { Accepted, Finish, Committed, fangqi } = TaskState;
    const running = tasks.findLast(({ state }) => state === Accepted || state === Finish);
    this.replaceDaily(running ?? tasks.find(({ state }) => state !== Committed && state !== fangqi));
    this.tell('power');
  }

  /** Shows another task of a kind that the list has. */
  private replaceDaily(task?: TaskInfo): void {
    if (!task || !this.dailyTaskDic[task.type]) return;
    this.dailyTaskDic[task.type] = task;
    this.ingTaskid &&= this.asItIs(this.ingTaskid);
    this.tell('changed', task);
  }

  setCrystalTaskInfo(record: In<102019>): void {
    this.jingheSubmitData = record;
    this.tell('crystalRecord');
  }

  updateCrystalTaskInfo({ crystalDataList, selfCount, completeCount, refreshCount }: In<102020>): void {
    this.crystalTaskList = crystalDataList;
    this.finishCount = selfCount;
    this.guildFinishCount = completeCount;
    this.crystalFreeCount = refreshCount;
  }

  /** The list has other rows than before. */
  listChanged(task?: TaskInfo): void {
    this.tell('list', task);
  }
  /** A task is pointed out to the player, or a guide that goes with it. */
  pointOut(task?: TaskInfo | number): void {
    this.tell('shown', task);
  }
  taskChanged(task: TaskInfo): void {
    this.tell('changed', task);
  }
  bountyDone(): void {
    this.tell('bounties');
  }
}
