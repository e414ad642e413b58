import type { Cell } from '../config/cm';
import { cm, emIns, gd } from '../core/live';
import { present } from '../core/present';
import { DataBase } from '../data/DataBase';
import type { In } from '../net/records';
import type { Player } from '../scene/Player';
import { Logic } from '../util/Logic';

declare module '../data/gd' {
  interface Gd {
    feisheng: FeiShengData;
  }
}

declare module '../config/rows' {
  interface FeishengRow {
    /** What the step to the next stage costs. */
    cost?: Cell;
  }
}

export type AscensionTask = NonNullable<NonNullable<In<336002>['beans']>[number]>;
const fsTaskStateType = { receive: 0 } as const;

/** Whether the goal of a task is met. */
const isMet = ({ now, total }: AscensionTask): boolean => now.toNumber() >= total.toNumber();

/** The ascension stage and its tasks. */
export class FeiShengData extends DataBase {
  override readonly news = ['stage'] as const;

  feishengId = 0; // row of `feisheng`
  beans: AscensionTask[] = []; // tasks of the present stage

  updateFsData(record: In<336002>): void {
    if (!record) return;
    this.feishengId = record.feishengId;
    this.beans = present(record.beans);
    gd.angler.checkFeiShengHit();
    this.tell('stage');
    const own = emIns?.firstPlayer as Player | undefined;
    if (!own) return;
    own.playerObject.fsCfg = cm.feisheng[this.feishengId];
    own.updateFsName();
  }

  private get isLast(): boolean {
    return !cm.feisheng[this.feishengId + 1];
  }

  /** The next stage can be entered. */
  checkFeiShengUp(): boolean {
    if (!this.beans.length || this.isLast || !this.beans.every(isMet)) return false;
    const cost = cm.feisheng[this.feishengId]?.cost;
    return !cost || Logic.checkCostItems(cost);
  }
  /** The reward of a task waits. */
  checkFeiShengTask(): boolean {
    return !this.isLast && this.beans.some(task => isMet(task) && task.state === fsTaskStateType.receive);
  }
}
