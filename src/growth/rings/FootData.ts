import { cm } from '../../core/live';
import type { In } from '../../net/records';
import { type StageRow, StageStore } from './stages';

declare module '../../data/gd' {
  interface Gd {
    foot: FootData;
  }
}
declare module '../../config/rows' {
  interface ZujiRow extends Omit<StageRow, 'cost'> {}
}

/** The footprints of the role. */
export interface FootInfo {
  footmarkId: number;
  illusionId: number;
  count: number;
  canActivity: boolean;
  power: number;
  danNum: number;
}

/** Footprints. */
export class FootData extends StageStore {
  override readonly news = ['record', 'level', 'look'] as const;

  roleFoot?: FootInfo;
  roleFootLev = 0; // level over all stages
  /** The stage that is shown, and the last one that was told. */
  footGroup = 0;
  oldlevel = 0; // look that was told last

  updateRoleFootInfo(power: number, record: In<198001>['footmarkBean'], flag: number): void {
    if (!record) return;
    const { blessingValue: count, ...foot } = record;
    const { footmarkId: id, illusionId } = foot;
    this.roleFoot = { ...foot, count, power, danNum: 0 };
    this.footGroup = cm.zuji[illusionId]?.group ?? 0;
    const before = { levelBefore: this.roleFootLev, lookBefore: this.oldlevel };
    this.roleFootLev = cm.zuji[id]?.totalLv ?? this.roleFootLev;
    this.oldlevel = this.tellStages(cm.zuji, { id, illusionId, ...before, flag }).look ?? this.oldlevel;
  }
}
