import { type Cell, rowsOf } from '../../config/cm';
import { splitText } from '../../config/split';
import { cm, gd, ncm } from '../../core/live';
import { TianguanModel } from '../../net/modules/TianguanModel';
import { plain } from '../../ui/words';
import { BoxUtil } from '../../util/BoxUtil';
import { getConditionListShow } from '../../util/conditions/conditions';
import type { TianguanRow } from '../../util/conditions/events';
import { Logic } from '../../util/Logic';
import type { FloorReward } from '../parts/TianGuanRewardItem';

declare module '../../util/conditions/events' {
  interface TianguanRow {
    group: number;
    storey: number;
    /** Why the first storey of a group is closed. */
    txt?: string;
    /** Grades joined by "|", each of items "id#count" joined by "&". */
    showReward?: Cell;
  }
}

const maxGroup = 10;
const maxStorey = 7;

export interface Place {
  group: number;
  storey: number;
}
const isBefore = (a: Place, b: Place): boolean => a.group < b.group || (a.group === b.group && a.storey < b.storey);

/** Everything is won: the player's place lies behind the last group. */
const isThrough = (): boolean => (gd.boss.tianGuanData?.group ?? 0) > maxGroup;
/** The storey that comes next, or the last one; none before the zone has told. */
export const position = (): Place | undefined => (isThrough() ? { group: maxGroup, storey: maxStorey } : gd.boss.tianGuanData);

export const Storey = { won: 0, next: 1, locked: 2 } as const;
/** How a storey stands to the player's place. */
export function stateOf(row: Place): number {
  const at = position();
  if (!at || isBefore(at, row)) return Storey.locked;
  return isBefore(row, at) ? Storey.won : Storey.next;
}

/** The groups that are offered, each with its storeys. */
export const groups = (): TianguanRow[][] =>
  rowsOf(cm.tianguan)
    .map(group => rowsOf(group))
    .filter(([first]) => first && Logic.checkCondition(cm.duplicate[first.duplicate ?? 0]?.showCondition));

/** What a storey pays, the highest grade first. */
export function rewardsOf(row: TianguanRow | undefined): FloorReward[] {
  const at = position();
  const obtained = gd.boss.tianGuanData?.alreadyGrade ?? 0;
  const isPassed = !!row && !!at && isBefore(row, at);
  return splitText(row?.showReward, '|')
    .map((grade, index) => BoxUtil.getItemOrBox(grade).map(cell => Object.assign(cell, { isObtained: isPassed || index < obtained })))
    .reverse()
    .flat();
}

/** Fights for the next storey, or tells what it still needs; false then. */
export function challenge(row: TianguanRow | undefined): boolean {
  const instance = cm.duplicate[row?.duplicate ?? 0];
  const isOpen = !!row && !!instance && Logic.checkCondition(instance.condition);
  if (isOpen) TianguanModel.ins().send3();
  else ncm.err(instance ? getConditionListShow(instance.condition) : '已通关');
  return isOpen;
}

/** What the button of a storey does; `close` ends the window. */
export function act(row: TianguanRow, close: () => void): void {
  if (!gd.boss.tianGuanData) return;
  const state = stateOf(row);
  if (canSweep(row)) TianguanModel.ins().send5();
  else if (state === Storey.next) TianguanModel.ins().send3();
  else {
    close();
    if (state === Storey.locked) ncm.err(plain('请先通关上一层'));
  }
}
export const canSweep = ({ group }: Place): boolean => group === maxGroup && isThrough();
