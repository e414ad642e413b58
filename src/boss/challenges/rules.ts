import type { Cell } from '../../config/cm';
import type { BossTiaoZhanRow } from '../../config/rows';
import { rowsWith } from '../../config/rowsWith';
import { splitText } from '../../config/split';
import { cm, gd } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import { Logic } from '../../util/Logic';

/** The condition under which the recommended maps are marked. */
const RECOMMENDS = 1200017;

/** The challenges of a kind that the player may know of. */
export const challengesOf = (kind: number): BossTiaoZhanRow[] =>
  rowsWith(cm.bossTiaoZhan, 'type1', kind).filter(({ condition }) => Logic.checkCondition(condition));

export const isOpen = ({ openCondition }: BossTiaoZhanRow): boolean => Logic.checkCondition(openCondition);
export const isPinned = ({ type }: BossTiaoZhanRow): boolean => !!gd.xuanShang.shoulingtopdic[type];
/** The second of the server's time at which a boss of the challenge is back; 0 while one lives. */
export const backAt = ({ type }: BossTiaoZhanRow): number => gd.xuanShang.allCsNumData[type]?.reliveTime ?? 0;
export const titleOf = ({ typeName = '', typeNameSh }: BossTiaoZhanRow): string => (js_gameVars.WXGS && typeNameSh) || typeName;

/** All maps of a challenge, in whatever column they stand. */
export const mapsOf = ({ mapid }: BossTiaoZhanRow): number[] => splitText(mapid, '|').flatMap(column => splitText(column).map(Number));
/** The map that fits the player's strength; none while the marks are off. */
export const recommendedMap = (): number | undefined => (Logic.checkCondition(RECOMMENDS) ? gd.map.getTuijianMap()[0]?.id : undefined);

/** A way to a boss: the travel, the map, and whether the player may go there. */
export interface Way {
  challenge: BossTiaoZhanRow;
  deliver: number;
  map: number;
  isOpen: boolean;
}
/** The ways of one column of a challenge: those that are open first. */
export function waysOf(challenge: BossTiaoZhanRow, delivers: Cell = challenge.deliver, maps: Cell = challenge.mapid): Way[] {
  const mapIds = splitText(maps).map(Number);
  const ways = splitText(delivers).map((id, at): Way => {
    const deliver = Number(id);
    return { challenge, deliver, map: mapIds[at] ?? 0, isOpen: Logic.checkCondition(cm.deliver[deliver]?.condition) };
  });
  return ways
    .filter(({ deliver }) => Logic.checkCondition(cm.deliver[deliver]?.showCondition))
    .sort((one, other) => Number(other.isOpen) - Number(one.isOpen));
}
