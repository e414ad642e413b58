import type { BossTiaoZhanRow } from '../../config/rows';
import { cm, gd } from '../../core/live';
import { Logic } from '../../util/Logic';
import { isPinned, mapsOf } from './rules';

/** The pinned rows of a list, in the order in which they were pinned. */
const pinnedOf = (rows: readonly BossTiaoZhanRow[]): BossTiaoZhanRow[] =>
  gd.xuanShang.shoulingtoparr.flatMap(type => rows.find(row => row.type === type) ?? []);

/** The list begins at the pinned boss, goes on behind it and ends before it. */
export function fromPinned(rows: readonly BossTiaoZhanRow[]): BossTiaoZhanRow[] {
  const [pinned] = pinnedOf(rows);
  const others = rows.filter(row => !isPinned(row));
  if (!pinned) return others;
  return [pinned, ...others.filter(({ type }) => type > pinned.type), ...others.filter(({ type }) => type < pinned.type)];
}

/** All pinned bosses come first, and those that are outgrown last. */
export function pinnedFirst(rows: readonly BossTiaoZhanRow[]): BossTiaoZhanRow[] {
  const isLast = ({ toLast }: BossTiaoZhanRow): boolean => !!toLast && Logic.checkCondition(toLast);
  const others = rows.filter(row => !isPinned(row));
  return [...pinnedOf(rows), ...others.filter(row => !isLast(row)), ...others.filter(isLast)];
}

/** The strongest boss that the player can reach on his way up; the first one while he reaches none. */
export function lastReachable(rows: readonly BossTiaoZhanRow[]): number {
  const end = rows.findIndex(row => !mapsOf(row).some(map => Logic.checkCondition(cm.map[map]?.condition)));
  return Math.max(0, (end < 0 ? rows.length : end) - 1);
}
