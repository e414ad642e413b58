import type { MapPlayRow } from '../../config/rows';
import { splitNum } from '../../config/split';
import { gd } from '../../core/live';
import { Logic } from '../../util/Logic';

export const GATE_MAPS = 49;
/** The place of the lord among the monsters of a floor; the others guard its gates. */
export const LORD = 4;

/** A floor of the dark gate that the player may know of. */
export interface Floor {
  cfg: MapPlayRow;
  /** Its place among all floors. */
  type: number;
  unlock: boolean;
}

const isOpen = ({ condition }: MapPlayRow): boolean => Logic.checkCondition(condition);

/** The listed floors. The one above the highest open floor has no lock any more. */
export function floorsOf(rows: readonly MapPlayRow[]): Floor[] {
  const listed = rows.map((cfg, type) => ({ cfg, type })).filter(({ cfg }) => Logic.checkCondition(cfg.xscondition));
  return listed.map((floor, at) => ({ ...floor, unlock: isOpen(floor.cfg) || (at > 0 && isOpen(listed[at - 1]!.cfg)) }));
}
/** The place of the highest floor that the player may enter. */
export const highestOf = (rows: readonly MapPlayRow[]): number =>
  Math.max(
    0,
    rows.findLastIndex(row => Logic.checkCondition(row.xscondition) && isOpen(row)),
  );

/** What has to be done on a floor before its bosses show; nothing when it is done. */
export function goalsOf(floor: MapPlayRow | undefined): { group: number; goal: number }[] {
  const group = floor && gd.boss.getGoalsGroup(floor.id);
  return group && !gd.boss.getGoalsDone(group.id) ? splitNum(group.goals).map(goal => ({ group: group.id, goal })) : [];
}
