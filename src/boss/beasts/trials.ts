import type { DuplicateRow } from '../../config/rows';
import { rowsWith } from '../../config/rowsWith';
import { splitNum } from '../../config/split';
import { cm, gd } from '../../core/live';
import { covered } from '../../ui/hints/steps';
import { Logic } from '../../util/Logic';
import { type Floor, floorsOf } from '../gardens/rules';
import { attemptsLeft, type XingdouRow } from '../hints/floors';

declare module '../../config/rows' {
  interface DuplicateRow {
    /** The floor behind which a trial lies; `param` tells its beast, from 1 on. */
    sequence?: number;
  }
}

const TRIAL = 95;
/** The first beast's group of bosses; the others follow. */
const FIRST_GROUP = 61;
const FRIDAY = 5;

/** A boss of the page: one that all may fight on a floor, or the trial behind it, which is fought alone. */
export type BeastBoss = XingdouRow | DuplicateRow;
export const isTrial = (boss: BeastBoss): boss is DuplicateRow => 'duplicateType' in boss;

export const groupOf = (beast: number): number => FIRST_GROUP + beast;
export const floorsOfBeast = (beast: number): Floor[] => floorsOf(gd.boss.getBossArrByGroup(groupOf(beast)));

export const allTrials = (): readonly DuplicateRow[] => rowsWith(cm.duplicate, 'duplicateType', TRIAL);
/** The trials of a beast that the player may know of, in the order of their floors. */
const trialsOf = (beast: number): DuplicateRow[] =>
  allTrials()
    .filter(({ param, showCondition }) => Number(param) === beast + 1 && Logic.checkCondition(showCondition))
    .sort((one, other) => (one.sequence ?? 0) - (other.sequence ?? 0));

export const freeEntries = ({ id }: DuplicateRow): number => gd.boss.dupCountData[id] ?? 0;
/** Whether the player can enter a trial now: free of charge, or because he can pay. */
export const canEnter = (trial: DuplicateRow): boolean => freeEntries(trial) > 0 || covered(trial.needitems);

const isFightable = (beast: number): boolean => attemptsLeft(groupOf(beast)) && floorsOfBeast(beast).some(({ open }) => open);
/** Whether something can be done at a beast. */
export const calls = (beast: number): boolean => isFightable(beast) || trialsOf(beast).some(canEnter);

/** The beast to open with. The first four days of the week have one each; when it can't be fought, a trial to enter comes first. */
export function beastOfDay(): number {
  const { curWeekDay } = gd.serv;
  const ofDay = curWeekDay < FRIDAY ? curWeekDay - 1 : 0;
  if (curWeekDay < FRIDAY && isFightable(ofDay)) return ofDay;
  const wanted = gd.boss.ssNames.findIndex((_, beast) => trialsOf(beast).some(canEnter));
  return wanted < 0 ? ofDay : wanted;
}

/** The trial behind a floor, by the floor's number: lower floors need not be listed. */
export const trialBehind = (beast: number, floor: Floor | undefined): DuplicateRow | undefined =>
  trialsOf(beast).find(({ sequence }) => sequence === floor?.type);

/** The floor to open with: the highest one open; below the second one that of the highest trial. */
export function firstFloor(beast: number, floors: readonly Floor[]): number {
  const open = floors.findLastIndex(floor => floor.open);
  if (open > 0) return open;
  const isTried = (floor: Floor): boolean => {
    const trial = trialBehind(beast, floor);
    return !!trial && Logic.checkCondition(trial.condition);
  };
  return Math.max(0, floors.findLastIndex(isTried));
}

/** The first condition of some kinds that the player doesn't meet, as a text; empty when he meets them all. */
export function missing(conditions: XingdouRow['condition'], kinds: readonly number[]): string {
  const unmet = splitNum(conditions, '&').find(id => kinds.includes(cm.conditions[id]?.conditionType ?? 0) && !Logic.checkCondition(id));
  return unmet === undefined ? '' : Logic.getDiscontentCondition(unmet);
}
