import type { Cell } from '../../config/cm';
import type { BossTiaoZhanRow } from '../../config/rows';
import { splitNum, splitText } from '../../config/split';
import { crossServerHub } from '../../core/doors';
import { gd } from '../../core/live';
import { type CellRecord, cellRecord } from '../../ui/item/CellRecord';
import { met } from '../../ui/words';
import { Logic } from '../../util/Logic';
import type { Revival } from '../parts/Revival';

/** The rewards of each boss of a row, in the order of its bosses. */
export const rewardLists = (row: BossTiaoZhanRow | undefined): string[] => splitText(row?.showReward, '|');
export const rewardCells = (list: Cell): CellRecord[] => splitNum(list).map(itemId => cellRecord(itemId, 0));

/** Tells when a boss is back. On a server that is younger than the first day, none has come yet. */
export function showReturn(label: Revival, monsterId: number, firstDay = 0): void {
  if (gd.serv.openDay < firstDay) label.say(met('未刷新', false));
  else label.until(gd.xuanShang.mapMonster1Time[monsterId]?.reliveTime, { ready: '已复活' });
}

export function travel(row: BossTiaoZhanRow | undefined): void {
  if (Logic.deliverToFindNpc(Number(row?.deliver), true)) crossServerHub.close();
}
