import type { Cell, Table } from '../../config/cm';
import { splitNum } from '../../config/split';
import { cm, gd } from '../../core/live';
import type { In } from '../../net/records';
import { Logic } from '../../util/Logic';
import { type StageRow, StageStore } from './stages';

declare module '../../data/gd' {
  interface Gd {
    wing: WingData;
  }
}
declare module '../../config/rows' {
  interface RingRow extends Omit<StageRow, 'cost' | 'group' | 'showeffect'> {}
}
declare module '../../config/cm' {
  interface Cm {
    /** Levels of amplification. Columns with a 2 are those of the hero. */
    ringzengfu: Table<{
      cost?: Cell;
      cost2?: Cell;
      condition?: Cell;
      condition2?: Cell;
      attribute?: Cell;
      txt?: string;
      /** In hundredths of a percent. */
      probability1?: number;
    }>;
  }
}

/** The ring of one body. */
export interface WingInfo {
  wingId: number;
  illusionId: number;
  count: number;
  canActivity: boolean;
  power: number;
  danNum: number;
}

const ROLE = 1;

/** The ring formation. */
export class WingData extends StageStore {
  override readonly news = ['record', 'level', 'look', 'boost'] as const;

  roleWing?: WingInfo;
  heroWing?: WingInfo;
  roleWingLev = 0; // level over all stages
  /** The stage that is shown, and the last one that was told. */
  wingGroup = 0;
  oldlevel = 0; // look that was told last
  wingZengFuLevel = 0; // level of the strengthening
  addZengFuProbability = 0; // chance that failures have added, in ten-thousandths
  wingEquipPower = 0;

  updateRoleWingInfo(power: number, record: In<18001>['wingBean'], flag: number): void {
    if (!record) return;
    const { blessingValue: count, ...ring } = record;
    const { wingId: id, illusionId } = ring;
    this.roleWing = { ...ring, count, power };
    gd.player.wingId = id;
    this.wingGroup = cm.ring[illusionId]?.group ?? 0;
    const before = { levelBefore: this.roleWingLev, lookBefore: this.oldlevel };
    this.roleWingLev = cm.ring[id]?.totalLv ?? this.roleWingLev;
    this.oldlevel = this.tellStages(cm.ring, { id, illusionId, ...before, flag }).look ?? this.oldlevel;
  }

  checkWingCanZengFu(type = ROLE): boolean {
    const [first, next] = [cm.ringzengfu[1], cm.ringzengfu[this.wingZengFuLevel + 1]];
    if (!next || !Logic.checkCondition(type === ROLE ? first?.condition : first?.condition2)) return false;
    const [itemId = 0, count = 0] = splitNum(type === ROLE ? next.cost : next.cost2);
    return gd.bag.getCount(itemId, true) >= count;
  }

  setBoost({ level, probability }: In<18014>): void {
    Object.assign(this, { wingZengFuLevel: level, addZengFuProbability: probability });
    this.tell('boost');
  }
  setPiecePower(power: number): void {
    this.wingEquipPower = power;
  }
}
