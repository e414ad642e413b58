import type { Cell, Table } from '../config/cm';
import type { GoalRow } from '../config/rows';
import { splitNum } from '../config/split';
import { agreed } from '../core/Answer';
import { CallBack3 } from '../core/callbacks';
import { towerResult } from '../core/doors';
import { alerts, cm, emIns, gd, type OpenQuestion, uim } from '../core/live';
import { TaskState, TaskType } from '../core/tasks';
import { DataBase } from '../data/DataBase';
import { clock } from '../engine/clock';
import type { ArpgInstanceData } from '../map/ArpgInstanceData';
import { playArrival } from '../map/movement';
import { DeliverModel } from '../net/modules/DeliverModel';
import { TaskModel } from '../net/modules/TaskModel';
import { Logic } from '../util/Logic';
import { shownName } from '../util/logic/names';

declare module '../config/cm' {
  interface Cm {
    task: Table<TaskRow>;
  }
}

declare module '../config/rows' {
  interface GoalRow {
    /** Where the goal is: lists side by side, one entry a place. */
    mapId?: Cell;
    x?: Cell;
    y?: Cell;
    /** 1: the goal stands for the goals of a level. */
    mark?: number;
  }
}

declare module '../util/logic/links' {
  interface KillSBRow {
    /** The goals of the level. */
    goal?: Cell;
  }
}

export interface TaskRow {
  id: number;
  /** 1 the story, one after the other; all others are daily ones. */
  type: number;
  name: string;
  /** The name in review builds. */
  name2?: string;
  /** Who gives the task and who takes it: rows of `mapnpc`. */
  fnpc: number;
  tnpc: number;
  /** Rows of `goals`, joined by "|". */
  goals?: Cell;
  /** Above 1: asks before the role is taken to a far goal. */
  chuansong?: number;
  /** 1: asks before the role is taken back. */
  overchuan?: number;
  /** The task runs by itself. */
  nofly?: number;
  /** Announced when the goals are met. */
  tips4?: string;
  /** The tasks that follow. A main task without one ends the story, and isn't listed. */
  next?: Cell;
  /** 1: a finished task leaves the list. */
  close?: number;
  /** The words at the end, and who says them: "words|name". */
  completeinfo?: string;
  /** Grade of a task of the bounty list, its rewards, and what ends it at once. */
  star?: number;
  rewards?: Cell;
  immediately?: Cell;
  /** What the dialog says, its reward and button "reward#button", and the seconds until it goes on by itself. */
  tip3?: string;
  reward?: string;
  sec?: number;
}

/** A task and its progress. */
export interface TaskInfo {
  id: number;
  state: number;
  type: number;
  goalDataList: (GoalProgress | null)[];
}
export interface GoalProgress {
  goalId: number;
  curCount: number;
}

/** Where the go-to request leads. */
const TO_GOAL = 0;
const TO_TAKER = 1;
const TO_GIVER = 2;

const FLY_QUESTION = 66;
const QUESTION_TIME = 5000;
const NEVER_FLIES_BACK = 52;
const GOAL_VIP = 542;
const KILL = 335;
/** Goals whose parameter is a monster. */
const KILLS = [1, KILL];
const ARRIVAL = 100;
/** Until the zone has brought the player to somebody, and then until it has shown what is there. */
const JOURNEY = 3000;

/** The windows that show each kind of task. */
const taskWindows: Record<number, number> = {
  [TaskType.Main]: 800,
  [TaskType.ShouHu]: 800,
  [TaskType.WdLogin]: 800,
  [TaskType.RandomBoss]: 532,
  [TaskType.ChuMo]: 6780,
};

/** The goals of a task that are known, with their rows. */
const goalsOf = (task: TaskInfo): { goal: GoalProgress; row: GoalRow }[] =>
  task.goalDataList.flatMap(goal => (goal && cm.goals[goal.goalId] ? [{ goal, row: cm.goals[goal.goalId]! }] : []));
const preyOf = (row?: GoalRow): number => (row && KILLS.includes(Number(row.type)) && Number(row.param)) || 0;
const isOpen = ({ goal, row }: { goal: GoalProgress; row: GoalRow }): boolean => goal.curCount < row.count;

/** The name of the map that a goal lies on; a goal may name an instance instead. */
function placeOf(row: TaskRow): string {
  const [goal] = splitNum(row.goals, '|');
  const id = goal ? splitNum(cm.goals[goal]?.mapId)[0] : cm.mapnpc[row.tnpc]?.mapid;
  return shownName(cm.map[cm.duplicate[id!]?.mapId ?? id!]);
}

/** Sends the player on a task: to who gives it, to its goals and to who takes it. The zone does the way. */
export class TaskRun extends DataBase {
  currentMainTask?: TaskInfo;
  /** The task that the player is on. */
  ingTaskid?: TaskInfo;
  isAutoGoTask = true;
  firstautoGoTask = false;
  /** The main task goes on when the player leaves the tower, or stands on his map. */
  private waits = false;
  /** The player is being asked whether to teleport. */
  stopAutoTask = false;
  keynum = 0;
  taskalert?: OpenQuestion;
  /** The task that the player is asked about. */
  private askedTask?: TaskInfo;
  /** Fights began by themselves at a goal. */
  ingkill = false;
  shenweiXS = false;
  /** The running task of each other kind. */
  dailyTaskDic: Record<number, TaskInfo> = {};
  /** Whom the zone was asked to bring the player to, and since when he is under way or there. */
  private journey?: { to: Pick<ArpgInstanceData, 'findNPCid' | 'findMonsterid'>; since: number; arrived: boolean };

  /**
   * Sends the player on a task. While an open question decides about that nothing happens, unless the player
   * asked for it, which the last flag tells. The result of a floor of the tower is read first, and who has just logged in stands on his
   * map first: else the zone would bring him there twice.
   */
  gotask(task?: TaskInfo, _walk = false, _quiet = false, asked = false): void {
    if (!task || (!asked && this.stopAutoTask)) return;
    this.waits = !asked && (!!towerResult.window || !emIns.firstPlayer);
    if (this.waits) return;
    this.transForTask(task, true);
    if (asked && gd.way.isByHand) uim.showWay();
  }
  /** The player leaves the tower, or has come to his map. */
  goOnWaiting(): void {
    if (this.waits) this.gotask(this.currentMainTask);
  }

  /** The player is being brought to somebody, or fights at the goal of his task: no bounty leads him away. */
  get leads(): boolean {
    return this.isOnItsWay || this.prey > 0;
  }
  private get isOnItsWay(): boolean {
    return clock.now - (this.journey?.since ?? Number.NEGATIVE_INFINITY) < JOURNEY;
  }
  /** The zone hasn't brought the player there yet. */
  get isAwaited(): boolean {
    return this.isOnItsWay && !this.journey!.arrived;
  }
  /** The beast for which the fight at a goal began. */
  get prey(): number {
    const task = this.ingkill && this.ingTaskid?.state === TaskState.Accepted ? this.ingTaskid : undefined;
    return task ? preyOf(goalsOf(task).find(isOpen)?.row) : 0;
  }

  /** Sets out for the next step of a task. One that doesn't run by itself must be forced. */
  transForTask(task: TaskInfo, force = false): void {
    this.endQuestion();
    const row = cm.task[task.id];
    if (!row || !(row.nofly || force)) return;
    this.isAutoGoTask = true;
    this.ingTaskid = task;
    if (task.state === TaskState.Accepted) uim.hideTaskUI();
    if (task.state === TaskState.NotAccepted) this.setOut(task.id, TO_GIVER, task, { findNPCid: row.fnpc });
    else if (task.state === TaskState.Finish || !this.goToGoal(task)) this.setOut(task.id, TO_TAKER, task, { findNPCid: row.tnpc });
  }

  /** Asks the zone for the way. The one that the player was on is not taken up again. */
  private setOut(id: number, kind: number, task: TaskInfo, to: NonNullable<typeof this.journey>['to']): void {
    gd.map.endWay();
    this.journey = { to, since: clock.now, arrived: false };
    Object.assign(gd.arpgInst, to);
    TaskModel.ins().send4(id, kind, task.id);
  }
  /** The zone has put the player somewhere: whom he was sent to may have been forgotten on the way. */
  arrived(): void {
    const { journey } = this;
    if (!journey || (journey.arrived && !this.isOnItsWay)) return;
    Object.assign(journey, { since: clock.now, arrived: true });
    Object.assign(gd.arpgInst, journey.to);
  }
  /** Something else sends the player on his way. */
  ledElsewhere(): void {
    this.journey = undefined;
    this.ingkill = false;
  }

  /** Sets out for the first goal that is open or leads somewhere; false when there is none. */
  private goToGoal(task: TaskInfo): boolean {
    for (const entry of goalsOf(task)) {
      const { goal, row } = entry;
      if (Number(row.type) === GOAL_VIP && row.mark === 1 && this.openGoalVip(Number(row.param))) return true;
      if (row.link) {
        Logic.checkLinkOpen2(row.link);
        return true;
      }
      if (!isOpen(entry)) continue;
      this.setOut(goal.goalId, TO_GOAL, task, { findMonsterid: preyOf(row) });
      return true;
    }
    return false;
  }

  /** Opens what leads to the first goal that a level still lacks. The goals of a row lead to the level after it. */
  private openGoalVip(level: number): boolean {
    const goals = gd.newFakeVipData.goalData[level - 1];
    const next = splitNum(cm.killSB[level - 1]?.goal).find(id => goals?.[id]?.isDone === 0);
    if (next === undefined || !cm.goals[next]) return false;
    gd.newFakeVipData.followGoal(next);
    return true;
  }

  transForJingHeTask(id: number): void {
    this.endQuestion();
    this.isAutoGoTask = true;
    DeliverModel.ins().send1(id);
  }

  /** Asks before the player is taken far away; without an answer the task goes on by itself. */
  protected checkNeedFly(row: TaskRow, task: TaskInfo): void {
    const { state, id, type } = task;
    const there = (row.chuansong ?? 0) > 1 && state === TaskState.Accepted && task.goalDataList.some(goal => goal?.curCount === 0);
    const back = row.overchuan === 1 && state === TaskState.Finish && id !== NEVER_FLIES_BACK;
    const asked = this.askedTask?.type === type ? this.askedTask : undefined;
    if (asked && (asked.id !== id || asked.state !== state || !(there || back))) this.endQuestion(); // the task has moved on
    if (there) this.askToFly(task, placeOf(row));
    if (back) this.askToFly(task, placeOf({ ...row, goals: '' }));
    if (row.type === TaskType.Shenwei) this.shenweiXS = false;
  }

  private askToFly(task: TaskInfo, place: string): void {
    this.taskalert?.closeUI();
    this.taskalert = alerts.showAlertById(FLY_QUESTION, new CallBack3(this.enterCallBacks, this), [place]);
    this.askedTask = task;
    this.keynum ||= clock.after(QUESTION_TIME, () => this.completeAutoTask());
    this.stopAutoTask = true;
  }

  private enterCallBacks(answer: number): void {
    if (agreed(answer)) this.completeAutoTask();
    else this.endQuestion();
  }

  private completeAutoTask(): void {
    if (this.askedTask) this.transForTask(this.asItIs(this.askedTask), true);
  }

  /** A task as the store has it now. */
  asItIs(task: TaskInfo): TaskInfo {
    const now = task.type === TaskType.Main ? this.currentMainTask : this.dailyTaskDic[task.type];
    return now?.id === task.id ? now : task;
  }

  /** The question is answered, or the player has set out without an answer, or is on another map by now. */
  endQuestion(): void {
    clock.cancel(this.keynum);
    this.keynum = 0;
    this.stopAutoTask = false;
    this.taskalert?.closeUI();
    this.taskalert = this.askedTask = undefined;
  }

  /** The zone has put the own character somewhere: at a goal the fight begins. */
  checkChangePos({ x, y, moveBack }: { x: number; y: number; moveBack?: number }): void {
    if (moveBack !== 1) clock.after(ARRIVAL, arrive);
    if (!moveBack) this.arrived();
    if (!this.ingTaskid || !emIns.firstPlayer || !this.isAutoGoTask) return;
    const near = (a: number, b: number) => Math.abs(a - b) <= 1;
    const atGoal = goalsOf(this.ingTaskid)
      .filter(isOpen)
      .some(({ row }) => {
        const ys = splitNum(row.y);
        return splitNum(row.x).some((goalX, i) => near(goalX, x) && near(ys[i]!, y));
      });
    if (!atGoal) return;
    gd.arpgInst.setAutoFight(1);
    this.ingkill = true;
  }

  /** The own character lives again, and auto-fight is still on: it goes back to the goal where it began. */
  fightOn(): void {
    const task = this.ingTaskid;
    if (this.ingkill && this.isAutoGoTask && task?.state === TaskState.Accepted && goalsOf(task).some(isOpen))
      this.transForTask(task, true);
  }

  /** Whether an NPC gives or takes the task that the player is on now. */
  isAbout(mapNpcId: number): boolean {
    const { id = 0, state, goalDataList = [] } = this.ingTaskid ?? {};
    if (state === TaskState.NotAccepted) return cm.task[id]?.fnpc === mapNpcId;
    return (state === TaskState.Finish || !goalDataList.length) && cm.task[id]?.tnpc === mapNpcId;
  }

  /** Opens the window of the task that the player is on. */
  showpanel(): void {
    const window = taskWindows[cm.task[this.ingTaskid?.id ?? 0]?.type ?? 0];
    if (window) uim.show(window);
  }
}

function arrive(): void {
  const own = emIns.firstPlayer;
  if (own) playArrival(own);
}
