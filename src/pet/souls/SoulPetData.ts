import { type Cell, rowsOf } from '../../config/cm';
import type { HuaxingRow } from '../../config/rows';
import { cm, gd } from '../../core/live';
import { present } from '../../core/present';
import { DataBase } from '../../data/DataBase';
import type { In } from '../../net/records';
import { covered } from '../../ui/hints/steps';
import { Logic } from '../../util/Logic';

declare module '../../data/gd' {
  interface Gd {
    soulPet: SoulPetData;
  }
}
declare module '../../config/rows' {
  interface HuaxingRow {
    /** What one level gives. */
    attribute?: Cell;
    /** The buff of its skill. */
    buffers?: Cell;
    /** What one level costs, and the highest one. */
    cost?: Cell;
    maxuse?: number;
    condition?: Cell;
  }
}

/** The level of each kind of soul pet. */
export class SoulPetData extends DataBase {
  override readonly news = ['all', 'activated', 'risen'] as const;

  huaXingData: Record<number, number> = {}; // shape -> level

  setInfo(list: In<46001>): void {
    for (const { type, level } of present(list)) this.huaXingData[type] = level;
    gd.angler.checkSoulPetHint();
    this.tell('all');
  }
  changeLevel({ type, level }: In<46002>): void {
    const isNew = !this.huaXingData[type];
    this.huaXingData[type] = level;
    gd.angler.checkSoulPetHint();
    this.tell(isNew ? 'activated' : 'risen');
  }

  /** Whether a kind can be activated or raised now. */
  canRise({ type, maxuse = 0, condition, cost }: HuaxingRow): boolean {
    return (this.huaXingData[type] ?? 0) < maxuse && Logic.checkCondition(condition) && covered(cost, true);
  }
  checkHintByType(type: number): boolean {
    const row = rowsOf(cm.huaxing).find(one => one.type === type);
    return !!row && this.canRise(row);
  }
}
