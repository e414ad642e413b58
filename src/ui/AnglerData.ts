import type { Cell } from '../config/cm';
import { addMembers } from '../core/features';
import { gd } from '../core/live';
import { DataBase } from '../data/DataBase';
import { clock, guarded } from '../engine/clock';
import { ActivityModel } from '../net/modules/ActivityModel';
import { DailyactiveModel } from '../net/modules/DailyactiveModel';
import { fullCheck, furtherChecks } from './hints/fullCheck';
import { HintLogicManager } from './hints/HintLogicManager';
import { anglerNews, fullRows } from './hints/hint';
import './hints/jumps';
import './hints/marks';
import { covered } from './hints/steps';

declare module '../data/gd' {
  interface Gd {
    angler: AnglerData;
  }
}

/**
 * What features bring to the red dots, from their own hints.ts: flags that windows read, and the checks that set them.
 * `declare module '../ui/AnglerData' { interface Hints extends BossHints {} }`.
 */
// biome-ignore lint/suspicious/noEmptyInterface: filled by declaration merging
export interface Hints {}

/** The name of a check, as the queue takes it. */
export type CheckName = { [Name in keyof Hints]: Hints[Name] extends (...args: never[]) => unknown ? Name : never }[keyof Hints];

const FULL_CHECK_INTERVAL = 1000;
/** Kinds of missions whose progress some checks read: of the guild, and the demon hunt. */
const MISSIONS = [1, 2];

/** What the features bring, as members of the store. */
export interface AnglerData extends Hints {}

/**
 * The red dots. Checks are too slow to run together at every change, so their names wait in a queue, of which each
 * logic tick runs a few; observers hear one notification a batch.
 */
// biome-ignore lint/suspicious/noUnsafeDeclarationMerging: the constructor installs the members
export class AnglerData extends DataBase {
  override readonly news = anglerNews;
  declare readonly told: {
    button: number;
  };

  /** How many checks run in a logic tick. */
  readonly checkNums = 3;
  checkFuncQueue: CheckName[] = []; // checks that wait to run
  dicFuncIsInQueue: Record<string, boolean> = {}; // the same as a set
  /** A full check was asked for while the last one was too young. */
  ifcheckAll = false;
  /** The timer that holds back the next full check; 0 while there is none. */
  checkAllTime = 0;
  /** Dots that show once a run: true when seen. */
  onceRedDic: Record<number, boolean> = {};

  constructor() {
    super();
    HintLogicManager.getInstance(); // the checks ask it
    addMembers(this, 'hints');
  }

  /** Asks the server for what some checks read: it may be another with each day. */
  init(): void {
    ActivityModel.ins().send3(undefined);
    ActivityModel.ins().send167();
    ActivityModel.ins().send165();
    DailyactiveModel.ins().send5();
    for (const kind of MISSIONS) DailyactiveModel.ins().send8(kind);
  }

  /** Queues checks behind those that wait already. */
  prepareCheck(...names: CheckName[]): void {
    for (const name of names) {
      if (this.dicFuncIsInQueue[name]) continue;
      this.checkFuncQueue.push(name);
      this.dicFuncIsInQueue[name] = true;
    }
  }

  /** Puts checks in front, unless the next tick runs them anyway. */
  immediatelyCheck(...names: CheckName[]): void {
    for (const name of names) {
      if (!name) continue;
      const place = this.dicFuncIsInQueue[name] ? this.checkFuncQueue.indexOf(name) : -1;
      if (place >= 0 && place < this.checkNums) continue;
      if (place >= 0) this.checkFuncQueue.splice(place, 1);
      this.checkFuncQueue.unshift(name);
      this.dicFuncIsInQueue[name] = true;
    }
  }

  prepareCheckAll(): void {
    const names = [...fullCheck, ...fullRows, ...furtherChecks].filter(name => name in this);
    this.prepareCheck(...(names as CheckName[]));
  }

  /** Asks for a check of everything: at once, but once a second at most. */
  checkAllAngler(fromTimer = false): void {
    if (!fromTimer) this.ifcheckAll = true;
    if (this.checkAllTime) return;
    this.checkAllSetTimeout();
    this.prepareCheckAll();
    this.ifcheckAll = false;
  }

  checkAllSetTimeout(): void {
    this.checkAllTime = clock.after(FULL_CHECK_INTERVAL, () => {
      this.checkAllTime = 0;
      if (this.ifcheckAll) this.checkAllAngler(true);
    });
  }

  /** One logic tick. A check that fails is logged and doesn't stop the others. */
  updateLogic(): void {
    if (!gd.serv.enterComp || this.checkFuncQueue.length === 0) return;
    for (let left = this.checkNums; left > 0; left--) {
      const name = this.checkFuncQueue.shift();
      if (name === undefined) break;
      delete this.dicFuncIsInQueue[name];
      guarded(`red-dot check ${name}`, () => this.runCheck(name));
    }
    this.tell('hints');
  }

  private runCheck(name: CheckName): void {
    (this[name] as ((notify: boolean) => unknown) | undefined)?.(false);
  }
  /** Runs checks now; each tells of itself. */
  check(...names: CheckName[]): void {
    for (const name of names) (this[name] as () => unknown)();
  }

  /** Whether the bag covers a cost "id#count&id#count"; an empty one is never covered. */
  checkFinishByCost(cost: Cell, withBound = false): boolean {
    return covered(cost, withBound);
  }

  /** What the dots show has changed elsewhere: they are drawn anew. */
  redraw(): void {
    this.tell('hints');
  }
  /** The player has seen what a flag stands for: its dot goes. */
  putOut(flag: { [Flag in keyof Hints]: Hints[Flag] extends boolean ? Flag : never }[keyof Hints]): void {
    Object.assign(this, { [flag]: false });
    this.redraw();
  }
  /** A dot that shows once a run was seen. */
  putOutOnce(id: number): void {
    if (this.onceRedDic[id]) return;
    this.onceRedDic[id] = true;
    this.redraw();
  }
  /** The group behind a button of the home screen has changed. */
  groupChanged(button: number): void {
    this.tell('group');
    this.tell('button', button);
  }
  /** The player has seen the page of the cruise, or of the offline helper. */
  sawPage(page: 'cruise' | 'offline'): void {
    this.tell(page);
  }
}
