import type { BossTiaoZhanRow } from '../../config/rows';
import { splitNum } from '../../config/split';
import { gd } from '../../core/live';
import { DateUtil } from '../../util/DateUtil';

/** A boss of an area, and whether the player still lacks the piece of a treasure that it gives, or has it. Some give none. */
export interface AreaBoss {
  monsterId: number;
  lacksPiece: boolean;
  hasPiece: boolean;
}

/** The pieces of an area's treasure, one for each of its bosses: whether the player has them. */
function piecesOf({ param }: BossTiaoZhanRow): boolean[] {
  const [suit, ...pieces] = splitNum(param);
  const owned = gd.miBao.mibaoDate?.find(({ suitId }) => suitId === suit)?.itemIds ?? [];
  return pieces.map(piece => owned.includes(piece));
}
export function isComplete(area: BossTiaoZhanRow): boolean {
  const pieces = piecesOf(area);
  return pieces.length > 0 && pieces.every(Boolean);
}
export function bossesOf(area: BossTiaoZhanRow): AreaBoss[] {
  const pieces = piecesOf(area);
  return splitNum(area.showid).map((monsterId, at) => ({ monsterId, lacksPiece: pieces[at] === false, hasPiece: pieces[at] === true }));
}

/** The second of the server's time at which a boss is back; 0 while it lives. */
export const backAt = (monsterId: number): number => gd.xuanShang.mapMonster1Time[monsterId]?.reliveTime ?? 0;
export const isUp = (monsterId: number): boolean => DateUtil.leftServerTime(backAt(monsterId)) <= 0;
