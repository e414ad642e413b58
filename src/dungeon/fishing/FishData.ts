import type { Cell, Table } from '../../config/cm';
import { number, setting } from '../../config/setting';
import { Door } from '../../core/door';
import { cm, gd } from '../../core/live';
import { present } from '../../core/present';
import { TaskType } from '../../core/tasks';
import { DataBase } from '../../data/DataBase';
import { clock } from '../../engine/clock';
import { FishModel } from '../../net/modules/FishModel';
import type { In } from '../../net/records';

declare module '../../data/gd' {
  interface Gd {
    fish: FishData;
  }
}
declare module '../../config/cm' {
  interface Cm {
    fish: Table<FishRow>;
  }
}
export interface FishRow {
  /** Minutes after which the pond is full. */
  storageLimit?: number;
  name?: Cell;
  /** Of the step to this level. */
  cost?: Cell;
  attribute?: Cell;
  preview?: Cell;
  goals?: Cell;
}

export const fishPondWindow = new Door(420);

/** Seconds that the pond needs to catch a fish. */
const catchTime = setting(143001, number());
const REFRESH = 10_000;

export type Fish = In<324006>[number] & object;
export type Sale = In<324002>['catches'][number] & object;

/** The fish pond: it fishes by itself until it is full. */
export class FishData extends DataBase {
  override readonly news = ['pond', 'fish'] as const;
  declare readonly told: {
    fish: Fish[];
  };

  /** The level of the pond. */
  fishpondID = 1;
  fishes: Fish[] = [];
  /** When the last fish was caught, in seconds of server time; 0 while the pond rests. */
  lastTime = 0;
  /** What the sales of today brought. */
  dayGetNum = 0;
  /** Sales of all players, the oldest first. */
  catches: Sale[] = [];
  goalsData: Record<number, { goalId: number; curCount: number }> = {}; // by goal
  timerId = 0; // timer

  setInfo(record: In<324002> | null | undefined): void {
    if (!record) return;
    this.fishpondID = record.fishpondID;
    this.fishes = present(record.fishes);
    this.lastTime = record.time;
    this.dayGetNum = record.num.toNumber();
    this.catches = present(record.catches);
    this.goalsData = Object.fromEntries(present(record.tasks).map(task => [task.goalId, task]));
    this.tell('pond');
    const task = gd.task.dailyTaskDic[TaskType.fishTask];
    if (task) gd.task.taskChanged(task);
    if (this.lastTime > 0) this.timerId ||= clock.every(REFRESH, () => this.updateFishTime());
  }

  /** Keeps the pond up to date for the home screen; its own window asks by itself. */
  updateFishTime(): void {
    if (this.lastTime > 0 && gd.fish === this) {
      if (!fishPondWindow.window) FishModel.ins().send1();
      return;
    }
    clock.cancel(this.timerId);
    this.timerId = 0;
  }

  newFishes(list: In<324006>): void {
    this.tell('fish', present(list));
  }

  getNowFishNum = (): number => this.fishes.reduce((sum, { count }) => sum + count, 0); // fish in the pond

  get row(): FishRow | undefined {
    return cm.fish[this.fishpondID];
  }
  get nextRow(): FishRow | undefined {
    return cm.fish[this.fishpondID + 1];
  }
  /** How many seconds one fish takes, and how many the pond has room for. */
  get catchTime(): number {
    return catchTime();
  }
  get storage(): number {
    return 60 * (this.row?.storageLimit ?? 0);
  }
  /** How full the pond is, from 0 to 1 and above. */
  get fill(): number {
    return this.storage ? (this.getNowFishNum() * this.catchTime) / this.storage : 0;
  }

  /** Whether the pond can be raised. */
  fishUpHint(): boolean {
    const { nextRow } = this;
    if (!nextRow || Object.values(this.goalsData).some(({ goalId, curCount }) => curCount < (cm.goals[goalId]?.count ?? 0))) return false;
    return !nextRow.cost || gd.angler.checkFinishByCost(nextRow.cost);
  }
  checkFishHint = (): boolean => this.fill >= 1 || this.fishUpHint();
}
