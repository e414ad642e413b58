import { type Cell, rowsOf, type Table } from '../config/cm';
import type { GoalRow } from '../config/rows';
import { splitNum } from '../config/split';
import { agreed, question } from '../core/Answer';
import { FIGHTS } from '../core/autoFight';
import { cm, emIns, gd, type OpenQuestion, uim } from '../core/live';
import { logOnce } from '../core/logOnce';
import { TaskState, TaskType } from '../core/tasks';
import { DataBase } from '../data/DataBase';
import { clock } from '../engine/clock';
import { playArrival } from '../map/movement';
import { TaskModel } from '../net/modules/TaskModel';
import { Press } from '../net/Press';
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
  /** What comes after a task of the story. One without it isn't listed, so the last one says a number, too; it needs no row. */
  next?: Cell;
  /** 1: a finished task leaves the list. */
  close?: number;
  /** The words at the end, and who says them: "words|name". */
  completeinfo?: string;
  /** Grade of a task of the bounty list, its rewards, and what ends it at once. */
  star?: number;
  rewards?: Cell;
  immediately?: Cell;
  /** What the dialog says, also before the task is taken, its reward and button "reward#button", and the seconds until it goes on by itself. */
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

/** Before a task takes the player to another map. After five seconds it does so without an answer. */
const askToFly = question<[map: string]>(66);
const QUESTION_TIME = 5000;
const NEVER_FLIES_BACK = 52;
const GOAL_VIP = 542;
const KILL = 335;
/** So often the hero hears somebody out about a step that the zone leaves as it is. */
const PATIENCE = 2;
/** Goals whose parameter is a monster. */
const KILLS = [1, KILL];
const ARRIVAL = 100;
/** Links of this kind open a window. */
const WINDOW_LINK = 1;
/** So many cells around a goal its prey is hunted. */
const HUNTING_GROUND = 12;

/** The windows that show each kind of task. */
const taskWindows: Record<number, number> = {
  [TaskType.Main]: 800,
  [TaskType.ShouHu]: 800,
  [TaskType.WdLogin]: 800,
  [TaskType.RandomBoss]: 532,
  [TaskType.ChuMo]: 6780,
};

const stepOf = ({ id, state }: TaskInfo): string => `${id} ${state}`;

/** Tells whoever writes the zone why the story stands still. */
function tellStuck({ id, state }: TaskInfo): void {
  const remedy = state === TaskState.NotAccepted ? 'the answer to 102004 of kind 2 is to make it 1' : 'a task without goals begins with 2';
  logOnce(`task ${id} stays at state ${state}, so the hero waits for the player: ${remedy}. See docs/messages.md`);
}

/** The goals of a task that are known, with their rows. */
const goalsOf = (task: TaskInfo): { goal: GoalProgress; row: GoalRow }[] =>
  task.goalDataList.flatMap(goal => (goal && cm.goals[goal.goalId] ? [{ goal, row: cm.goals[goal.goalId]! }] : []));
const preyOf = (row?: GoalRow): number => (row && KILLS.includes(Number(row.type)) && Number(row.param)) || 0;
const isOpen = ({ goal, row }: { goal: GoalProgress; row: GoalRow }): boolean => goal.curCount < row.count;

/** The map that a goal lies on; a goal may name an instance instead. */
const mapOf = (goal?: GoalRow): number | undefined => {
  const [id] = splitNum(goal?.mapId);
  return cm.duplicate[id!]?.mapId ?? id;
};

/**
 * Sends the player on a task: to who gives it, to its goals and to who takes it. The zone does the way, and `gd.way` tells when it is the turn of
 * the task: at once when the player asks for it, else when he is done where he is.
 */
export class TaskRun extends DataBase {
  currentMainTask?: TaskInfo;
  /** The task that the player is on. */
  ingTaskid?: TaskInfo;
  shenweiXS = false;
  /** The running task of each other kind. */
  dailyTaskDic: Record<number, TaskInfo> = {};
  /** The player is being asked whether he wants to be taken to a task that lies far away. */
  private question?: { task: TaskInfo; alert?: OpenQuestion; timer: number };
  /** The task that was handed in, until the zone has answered. */
  protected handedIn = 0;
  /** The step of a task about which somebody has spoken, and how often that has changed nothing. */
  private inVain = { step: '', times: 0 };

  /** The player goes on with a task: at once when he has asked for it, else when nobody else needs him. */
  gotask(task?: TaskInfo, { asked = false } = {}): void {
    if (asked) {
      this.endQuestion();
      this.inVain.times = 0;
    }
    if (!task || this.question) return;
    this.ingTaskid = task;
    gd.way.follow(asked);
  }
  /** It is the turn of the task. */
  goOn(): void {
    const task = this.ingTaskid && this.asItIs(this.ingTaskid);
    if (!task || this.question || this.isStuck(task)) return;
    if (this.inVain.step !== stepOf(task)) this.inVain.times = 0;
    this.transForTask(task, true);
  }

  /** Whoever gives or takes the task has said his words. The hero asks the zone once more; then he waits until the player asks for it. */
  heardOut(task: TaskInfo): void {
    const step = stepOf(task);
    const times = this.inVain.step === step ? this.inVain.times + 1 : 1;
    if (times < PATIENCE) this.gotask(task, { asked: true });
    else tellStuck(task);
    this.inVain = { step, times };
  }
  private isStuck(task: TaskInfo): boolean {
    return this.inVain.times >= PATIENCE && this.inVain.step === stepOf(task);
  }

  /** Sets out for the next step of a task. One that doesn't run by itself must be forced. */
  transForTask(task: TaskInfo, force = false): void {
    this.endQuestion();
    const row = cm.task[task.id];
    if (!row || !(row.nofly || force)) return;
    this.ingTaskid = task;
    if (task.state === TaskState.Accepted) uim.hideTaskUI();
    if (task.state === TaskState.NotAccepted) this.visit(row.fnpc, TO_GIVER, task);
    else if (task.state === TaskState.Finish || !this.goToGoal(task)) this.visit(row.tnpc, TO_TAKER, task);
  }
  private visit(npc: number, kind: number, task: TaskInfo): void {
    gd.way.setOut({ mapId: cm.mapnpc[npc]?.mapid, npc }, () => TaskModel.ins().send4(task.id, kind, task.id));
  }

  /** Sets out for the first goal that is open, else for one that leads somewhere; false when there is none. */
  private goToGoal(task: TaskInfo): boolean {
    const goals = goalsOf(task);
    for (const entry of goals.some(isOpen) ? goals.filter(isOpen) : goals) {
      const { goal, row } = entry;
      if (Number(row.type) === GOAL_VIP && row.mark === 1 && this.openGoalVip(Number(row.param), task)) return true;
      if (row.link) {
        this.lead(row.link, task, () => Logic.checkLinkOpen2(row.link));
        return true;
      }
      if (!isOpen(entry)) continue;
      gd.way.setOut({ mapId: mapOf(row), monster: preyOf(row) }, () => TaskModel.ins().send4(goal.goalId, TO_GOAL, task.id));
      return true;
    }
    return false;
  }

  /** A window to which the story leads by itself waits for its turn: an offer may have come a moment ago. */
  private lead(link: Cell, task: TaskInfo, follow: () => void): void {
    if (Press.present || splitNum(link)[0] !== WINDOW_LINK) return follow();
    const step = stepOf(task);
    const isNow = () => !!this.ingTaskid && stepOf(this.asItIs(this.ingTaskid)) === step;
    uim.offer('the story', () => void (isNow() && follow()));
  }

  /** The beast that is hunted where the story has led the player, also when there are enough of them and the next step waits. */
  get prey(): number {
    const { ingTaskid: task } = this;
    if (gd.way.by !== 'story' || !task || !(task.state === TaskState.Accepted || gd.way.isDue)) return 0;
    const goals = goalsOf(task);
    return preyOf((goals.find(isOpen) ?? goals[0])?.row);
  }

  /** Opens what leads to the first goal that a level still lacks. The goals of a row lead to the level after it. */
  private openGoalVip(level: number, task: TaskInfo): boolean {
    const goals = gd.newFakeVipData.goalData[level - 1];
    const next = splitNum(cm.killSB[level - 1]?.goal).find(id => goals?.[id]?.isDone === 0);
    if (next === undefined || !cm.goals[next]) return false;
    this.lead(cm.goals[next].link, task, () => gd.newFakeVipData.followGoal(next));
    return true;
  }

  /** Asks before the player is taken far away; without an answer the task goes on by itself. */
  protected checkNeedFly(row: TaskRow, task: TaskInfo): void {
    const { state, id, type } = task;
    const there = (row.chuansong ?? 0) > 1 && state === TaskState.Accepted && task.goalDataList.some(goal => goal?.curCount === 0);
    const back = row.overchuan === 1 && state === TaskState.Finish && id !== NEVER_FLIES_BACK;
    const asked = this.question?.task;
    if (asked?.type === type && (asked.id !== id || asked.state !== state || !(there || back))) this.endQuestion(); // the task has moved on
    const [goal] = there ? splitNum(row.goals, '|') : [];
    if (there || back) this.askToFly(task, goal ? mapOf(cm.goals[goal]) : cm.mapnpc[row.tnpc]?.mapid);
    if (row.type === TaskType.Shenwei) this.shenweiXS = false;
  }

  private askToFly(task: TaskInfo, mapId = 0): void {
    this.question?.alert?.closeUI();
    const answer = (yes: number) => {
      this.endQuestion();
      if (agreed(yes)) this.gotask(task, { asked: true });
    };
    const alert = askToFly.answered(answer, shownName(cm.map[mapId]));
    const timer = this.question?.timer ?? clock.after(QUESTION_TIME, () => this.goUnasked());
    this.question = { task, alert, timer };
  }
  private goUnasked(): void {
    const task = this.question?.task;
    this.endQuestion();
    this.gotask(task);
  }

  /** The player hasn't answered yet whether he wants to be taken far away. */
  get isAsking(): boolean {
    return !!this.question;
  }

  /** A task as the store has it now. */
  protected asItIs(task: TaskInfo): TaskInfo {
    if (task.type === TaskType.Main) return this.currentMainTask ?? task;
    const now = this.dailyTaskDic[task.type];
    return now?.id === task.id ? now : task;
  }

  /** The question is answered, or the player has set out without an answer, or is on another map by now. */
  endQuestion(): void {
    const { question } = this;
    this.question = undefined;
    clock.cancel(question?.timer ?? 0);
    question?.alert?.closeUI();
  }

  /** The zone has put the own character somewhere: at a goal the fight begins. */
  checkChangePos({ x, y, moveBack }: { x: number; y: number; moveBack?: number }): void {
    if (moveBack !== 1) clock.after(ARRIVAL, arrive);
    if (!moveBack) gd.way.arrive();
    if (!this.ingTaskid || !emIns.firstPlayer) return;
    const near = (a: number, b: number) => Math.abs(a - b) <= 1;
    const atGoal = goalsOf(this.ingTaskid)
      .filter(isOpen)
      .some(({ row }) => {
        const ys = splitNum(row.y);
        return splitNum(row.x).some((goalX, i) => near(goalX, x) && near(ys[i]!, y));
      });
    if (!atGoal) return;
    gd.arpgInst.setAutoFight(FIGHTS);
    if (!gd.way.isHeld && !gd.xunhang.cruises) gd.way.by = 'story';
  }

  /** The player has switched auto-fight on: near the goal of his task the hunt for it goes on. */
  huntOn(): void {
    const { firstPlayer: own } = emIns;
    if (!own || gd.way.isHeld || gd.xunhang.cruises || !this.ingTaskid) return;
    const far = ({ x, y }: GoalRow) => Math.max(Math.abs(splitNum(x)[0]! - own.gridX), Math.abs(splitNum(y)[0]! - own.gridY));
    const isNear = ({ row }: { row: GoalRow }) => mapOf(row) === gd.map.curMapId && far(row) <= HUNTING_GROUND;
    if (goalsOf(this.ingTaskid).filter(isOpen).some(isNear)) gd.way.by = 'story';
  }

  /** The own character lives again, and auto-fight is still on: it goes back to the goal where it began. */
  fightOn(): void {
    const task = this.ingTaskid;
    if (gd.way.by === 'story' && task?.state === TaskState.Accepted && goalsOf(task).some(isOpen)) this.gotask(task);
  }

  handIn({ id }: TaskInfo): void {
    this.handedIn = id;
    TaskModel.ins().send2(id, 1);
  }
  /** The line is back: what was handed in just before it was lost may not have arrived. */
  handInAgain(): void {
    const task = [this.currentMainTask, ...Object.values(this.dailyTaskDic)].find(one => one?.id === this.handedIn);
    if (task?.state === TaskState.Finish) this.handIn(task);
  }

  /** All that is left of the story's task is to hand it in. */
  get isHandingIn(): boolean {
    const { currentMainTask: task, ingTaskid } = this;
    return task?.state === TaskState.Finish && ingTaskid?.id === task.id;
  }

  /** A step of the story is on this map. */
  leadsTo(mapId: number): boolean {
    const leads = ({ fnpc, tnpc, goals }: TaskRow): boolean =>
      [fnpc, tnpc].some(npc => cm.mapnpc[npc]?.mapid === mapId) || splitNum(goals, '|').some(goal => mapOf(cm.goals[goal]) === mapId);
    return rowsOf(cm.task).some(row => row.type === TaskType.Main && leads(row));
  }

  /** Whether an NPC gives or takes the task that the player is on now. */
  isAbout(mapNpcId: number): boolean {
    const { id = 0, state, goalDataList = [] } = this.ingTaskid ?? {};
    if (state === TaskState.NotAccepted) return cm.task[id]?.fnpc === mapNpcId;
    return (state === TaskState.Finish || !goalDataList.length) && cm.task[id]?.tnpc === mapNpcId;
  }

  /** The player speaks to somebody: of his finished tasks he is on the one now that this NPC takes. */
  turnTo(mapNpcId: number): void {
    if (this.isAbout(mapNpcId)) return;
    const waits = ({ id, state, type }: TaskInfo): boolean =>
      state === TaskState.Finish && !!taskWindows[type] && cm.task[id]?.tnpc === mapNpcId;
    this.ingTaskid = [this.currentMainTask, ...Object.values(this.dailyTaskDic)].find(task => task && waits(task)) ?? this.ingTaskid;
  }

  /** The window of the task that the player is on; 0 where its kind has none. */
  get window(): number {
    return taskWindows[cm.task[this.ingTaskid?.id ?? 0]?.type ?? 0] ?? 0;
  }
  /** Opens the window of the task that the player is on. */
  showpanel(): void {
    if (this.window) uim.show(this.window);
  }
  hidepanel(): void {
    uim.hide(this.window);
  }
  get speaks(): boolean {
    return !!uim.getUI(this.window);
  }
}

function arrive(): void {
  const own = emIns.firstPlayer;
  if (own) playArrival(own);
}
