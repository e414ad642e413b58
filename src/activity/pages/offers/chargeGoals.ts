import type { ActivityGoalRow } from '../../../config/rows';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import type { GoalFace, RewardItem } from '../../../ui/RewardRow';
import { BoxUtil } from '../../../util/BoxUtil';
import { Logic } from '../../../util/Logic';
import { goalRecord, stateFace } from '../goalRows';

/** Goals of payments count in hundredths of a yuan. */
export const YUAN = 100;

export const paidFor = (goal: ActivityGoalRow): number => (goalRecord(goal)?.now.toNumber() ?? 0) / YUAN;

export const claimGoal = ({ id, type, goal }: ActivityGoalRow): void => ActivityModel.ins().send1(id, type, goal, 1);

/** What a goal of payments brings. `claim` stands on the button of one that is reached, `way` is the face of one that isn't. */
export function chargeItem(config: ActivityGoalRow, claim: string, way: GoalFace, face = stateFace(goalRecord(config))): RewardItem {
  const shown = face.status === 0 ? way : face.status === 1 ? { ...face, button: claim } : face;
  const yuan = config.goal / YUAN;
  return {
    ...shown,
    text: config.goalShow || `累计充值${yuan}元`,
    progress: [paidFor(config), yuan],
    rewards: BoxUtil.getItemOrBox(config.showReward),
    tap: () => (shown.status === 1 ? claimGoal(config) : shown.status === 99 && Logic.openPay()),
  };
}
