import { type Cell, rowsOf, type Table } from '../../config/cm';
import { numbers, setting } from '../../config/setting';
import { splitNum } from '../../config/split';
import { Capability } from '../../core/Capability';
import { cm, gd, goLive } from '../../core/live';
import type { IObserver, NewsId } from '../../core/Subject';
import { js_gameVars } from '../../core/settings';
import { clock } from '../../engine/clock';
import type { TaskInfo } from '../../guild/TaskRun';
import { Logic } from '../../util/Logic';
import { GuideBase, type GuideStep, type GuideStepRow } from './GuideBase';

declare module '../../core/settings' {
  interface StartSettings {
    /** Switches the guides off. */
    guide?: boolean;
  }
}

declare module '../../config/cm' {
  interface Cm {
    guideCfg: Table<GuideRow>;
    guideStepCfg: Table<GuideStepRow>;
    /** What the task panel recommends: `event` is a jump link. */
    taskRecommend: Table<{ event?: Cell }>;
  }
}

interface GuideRow {
  /** The guide's number. */
  id: number;
  /** Its steps in order, joined by "#". */
  steps: Cell;
  /** The task and its state that start it, joined by "#". */
  task?: Cell;
  /** How often the task may start it; 0 or nothing: never; negative: without limit. */
  num: number;
  /** Closes all windows first. */
  close?: number;
  /** Starts so many milliseconds later. */
  delay?: number;
}

/** Tasks that start their guide every time. */
/** Tasks whose guides start each time, however often `guideCfg` lets them. */
const alwaysGuided = setting(188, numbers());
const HOME_BAR_GUIDE = 45;
const HOME_BAR_TASK = 36;
const TASK_PANEL_GUIDE = 22;

/** Starts the guides for new players and knows which one runs. */
export class GuideManager implements IObserver {
  private static one?: GuideManager;
  static get Instance(): GuideManager {
    return (GuideManager.one ??= new GuideManager());
  }

  readonly guideDic: Record<number, GuideBase | undefined> = {};
  /** By task and its state: the guide that begins, and how many more times it may. */
  readonly guideCfgDic: Record<number, Record<number, { id: number; num: number } | undefined> | undefined> = {};
  /** How often each step was done. */
  readonly guideTypeDic: Record<number, number | undefined> = {};
  nowType = 0;
  ingGuide = false;
  isInit = false;

  static create(): GuideManager {
    const manager = GuideManager.Instance;
    goLive({ guim: manager });
    gd.task.addObserver(manager);
    return manager;
  }

  /** Makes the guides of the tables; they are there when the first task comes. */
  private init(): void {
    if (this.isInit) return;
    this.isInit = true;
    for (const { id, steps, task, num, close, delay = 0 } of rowsOf(cm.guideCfg)) {
      const rows = splitNum(steps).flatMap(step => (cm.guideStepCfg[step] ? [this.toStep(cm.guideStepCfg[step])] : []));
      this.add(Object.assign(new GuideBase(id, rows, this), { close: Boolean(close), delay }));
      const [taskId, state] = splitNum(task);
      if (taskId) (this.guideCfgDic[taskId] ??= {})[state ?? 0] = { id, num };
    }
  }

  add(guide: GuideBase): void {
    this.guideDic[guide._type] ??= guide;
  }
  get(type: number): GuideBase | undefined {
    this.init();
    return this.guideDic[type];
  }
  toStep(row: GuideStepRow): GuideStep {
    return { ...row, _status: 0 };
  }

  /** The running guide keeps touches from all but one control. */
  get masks(): boolean {
    const guide = this.guideDic[this.nowType];
    return !!guide?.view?.visible && !!guide._steps[guide._curStep]?.model;
  }

  isAnyGuideActived(): boolean {
    return Object.values(this.guideDic).some(guide => guide?._status === 1);
  }
  isRunning(type: number): boolean {
    return this.get(type)?._status === 1;
  }
  ActiveTypeGuide(stepId: number): void {
    this.guideTypeDic[stepId] = (this.guideTypeDic[stepId] ?? 0) + 1;
  }

  cancelGuide(type: number): void {
    this.get(type)?.cancelGuide();
  }
  cancelNowGuide(): void {
    this.cancelGuide(this.nowType);
  }

  /** The task store tells of a task that was reached, or names a guide. */
  update(id: NewsId, data?: unknown): void {
    if (id !== 'shown' || js_gameVars.guide) return;
    if (typeof data === 'number') {
      if (!this.get(data)) return;
      this.cancelGuide(data - 1); // the one before it in a chain
      this.active(data);
      return;
    }
    const task = data as TaskInfo | undefined;
    if (!task) return;
    this.init();
    const row = this.guideCfgDic[task.id]?.[task.state];
    if (!row) return;
    if (!alwaysGuided().includes(task.id)) {
      if (row.num === 0) return;
      if (row.num > 0) row.num--;
    }
    this.active(row.id);
  }

  active(type: number): void {
    const guide = this.get(type);
    if (!guide) return;
    if (guide._steps[0]?.force === 1) this.cancelNowGuide();
    this.nowType = type;
    const task = gd.task.currentMainTask;
    if (!Capability.mobileUI && type === HOME_BAR_GUIDE && task?.id === HOME_BAR_TASK && task.state === 2) guide.reset(1);
    if (guide.close) Logic.hideAllPopup();
    if (!guide.delay) return this.begin(guide);
    if (type === TASK_PANEL_GUIDE) clock.after(guide.delay - 1000, () => gd.player.showSkillKeys());
    clock.after(guide.delay, () => this.begin(guide));
  }

  private begin(guide: GuideBase): void {
    this.ingGuide = true;
    guide.active();
  }
}
