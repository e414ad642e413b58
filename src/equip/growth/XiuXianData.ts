import { type Cell, rowsOf, type Table } from '../../config/cm';
import { cm } from '../../core/live';
import { DataBase } from '../../data/DataBase';
import type { Step } from '../../ui/hints/steps';
import { Logic } from '../../util/Logic';

declare module '../../data/gd' {
  interface Gd {
    xiuxian: XiuXianData;
  }
}

export interface XiuxianRow extends Step {
  id: number;
  rank: number;
  name: string;
  attribute?: Cell;
  txt?: string;
  /** The number of its animation. */
  effects?: number;
}

declare module '../../config/cm' {
  interface Cm {
    xiuxian: Table<XiuxianRow>;
  }
}

/** The cultivation level. */
export class XiuXianData extends DataBase {
  override readonly news = ['levels'] as const;

  curLevel = 0; // row of `xiuxian`
  maxLevel = 0; // 0 until it was asked for
  reqUp = false; // a level-up request waits for its answer

  getCurLevel(): number {
    return this.curLevel;
  }
  /** The next level when it can be taken now, else 0. */
  getNextState(): number {
    const next = cm.xiuxian[this.curLevel + 1];
    return next && Logic.checkCostItems(next.cost) && Logic.checkCondition(next.condition) ? this.curLevel + 1 : 0;
  }
  getShowName(rank: number): string {
    return rowsOf(cm.xiuxian).findLast(row => row.rank === rank)?.name ?? '无';
  }
  onXiuXianMessageResponse(level: number): void {
    this.curLevel = level;
    this.tell('levels', level);
    this.reqUp = false;
  }
}
