import type { ActivityGoalRow } from '../../../config/rows';
import { cm } from '../../../core/live';
import type { GoalFace, RewardItem } from '../../../ui/RewardRow';
import { BoxUtil } from '../../../util/BoxUtil';
import { Logic } from '../../../util/Logic';
import { goalRecord } from '../goalRows';
import { claimGoal } from '../offers/chargeGoals';

/** How far the player is with a goal, and how far he must come. */
export const progressOf = (goal: ActivityGoalRow): [now: number, target: number] => [
  goalRecord(goal)?.now.toNumber() ?? 0,
  cm.goals[goal.goal]?.count ?? 0,
];

/** A goal in a row: a tap claims its reward, or leads to where it is reached. */
export const linkedGoal = (goal: ActivityGoalRow, face: GoalFace): RewardItem => ({
  ...face,
  text: goal.goalShow ?? '',
  progress: progressOf(goal),
  rewards: BoxUtil.getItemOrBox(goal.showReward),
  tap() {
    if (face.status === 1) claimGoal(goal);
    if (face.status === 99) Logic.checkLinkOpen2(goal.link);
  },
});
