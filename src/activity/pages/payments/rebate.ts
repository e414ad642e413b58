import type { ActivityGoalRow } from '../../../config/rows';
import { cm } from '../../../core/live';
import { ActivityTimeUtil } from '../../ActivityTimeUtil';
import { goalRecord } from '../goalRows';

const RANKS = [2, 1, 3];

/** Goals that the server knows nothing of are looked at here. */
function rankOf(goal: ActivityGoalRow): number {
  const record = goalRecord(goal);
  if (record) return RANKS[record.rewardState] ?? 2;
  return ActivityTimeUtil.checkActivityReach(goal) ? 1 : 2;
}

/** Rewards for days with a payment, from what can be claimed to what was claimed, each by its number of days. */
export const byDays = (one: ActivityGoalRow, other: ActivityGoalRow): number =>
  rankOf(one) - rankOf(other) || one.type - other.type || one.goal - other.goal;

export const rebateGoals = (activity: number): readonly ActivityGoalRow[] => cm.activitygoals[activity] ?? [];
