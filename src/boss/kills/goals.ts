import { type Cell, rowsOf, type Table } from '../../config/cm';
import { cm, gd } from '../../core/live';
import { Reward } from '../../core/Reward';

/** A goal of boss kills. */
export interface KillGoal {
  id: number;
  type: number;
  name: string;
  goal: number;
  reward?: Cell;
  /** How many turns of the wheel it brings. */
  count?: number;
}
declare module '../../config/cm' {
  interface Cm {
    /** Goals by their list. */
    dailymission: Table<Table<KillGoal>>;
    /** Prizes of the wheel. */
    hongbaoturntable: Table<{ num: number; reward?: Cell }>;
  }
}

const KILLS = 1;

export const stateOf = ({ goal }: KillGoal): number => gd.lilian.qnbzInfo[goal] ?? Reward.none;
/** How many bosses it asks for. */
export const killsOf = ({ goal }: KillGoal): number => cm.goals[goal]?.count ?? 0;

/** The goals: those that were paid come last. */
export function goalsOf(): KillGoal[] {
  const isClaimed = (goal: KillGoal): boolean => stateOf(goal) === Reward.taken;
  const goals = rowsOf(cm.dailymission[KILLS]);
  return [...goals.filter(goal => !isClaimed(goal)), ...goals.filter(isClaimed)];
}
/** The prizes of the wheel in their places. */
export const prizesOf = () =>
  rowsOf(cm.hongbaoturntable)
    .filter(({ reward }) => reward)
    .sort((one, other) => one.num - other.num);
