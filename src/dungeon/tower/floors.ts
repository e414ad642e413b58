import { type Cell, rowsOf, type Table } from '../../config/cm';
import type { DuplicateRow } from '../../config/rows';
import { splitNum } from '../../config/split';
import { cm, gd, ncm } from '../../core/live';
import { TokusentowerModel } from '../../net/modules/TokusentowerModel';
import { getConditionListShow } from '../../util/conditions/conditions';
import { Logic } from '../../util/Logic';

declare module '../../config/cm' {
  interface Cm {
    /** Floors by the kind of their tower. */
    TowerDx: Table<Table<FloorRow>>;
  }
}
declare module '../../config/rows' {
  interface DuplicateRow {
    /** What the instance can be skipped with. */
    sweepCondition?: Cell;
  }
}

export interface FloorRow {
  readonly id: number;
  readonly duplicate: number;
}

export const GOD_TOWER_TYPE = 1;
/** The strength must lie so far above what the row asks for. */
const MARGIN = 1000;

export const floors = (): FloorRow[] => rowsOf(cm.TowerDx[GOD_TOWER_TYPE] ?? {});
export const floorRow = (floor: number): FloorRow | undefined => cm.TowerDx[GOD_TOWER_TYPE]?.[floor];
export const instanceOf = (floor: number): DuplicateRow | undefined => cm.duplicate[floorRow(floor)?.duplicate ?? 0];

/** Asks for a floor, or tells what it still needs; false then. */
export function climb(floor: number): boolean {
  const instance = instanceOf(floor);
  const mayEnter = !!instance && Logic.checkCondition(instance.condition);
  if (mayEnter) TokusentowerModel.ins().send5(floor);
  else ncm.err(instance ? getConditionListShow(instance.condition) : '已通关');
  return mayEnter;
}

/** Whether the player is so strong that a floor needn't be fought for. */
export function canSkip(row: DuplicateRow | undefined): boolean {
  if (!row?.sweepCondition || !Logic.checkCondition(row.sweepCondition)) return false;
  if (!row.param) {
    console.log('配置错误,缺少param参数');
    return false;
  }
  const [less = 0, times = 0, wanted = 0] = splitNum(row.param);
  const power = strength(less) * times;
  console.log('快速战力计算结果:', power);
  return power >= wanted + MARGIN;
}

/** The damage that the player would do, from its attributes. */
function strength(less: number): number {
  const of = (attribute: number): number => gd.player.attribute[attribute] ?? 0;
  const share = (attribute: number): number => of(attribute) / 10_000;
  const blow = ((of(4) + of(5)) / 2 - less) * (1 + share(51) * share(52)) * (1 + share(55)) * (1 + share(15)) * (1 + share(30));
  return 4 * blow + (of(270) * (10_000 + of(271))) / 10_000 / (of(273) + 10_000 / of(272) / 4);
}
