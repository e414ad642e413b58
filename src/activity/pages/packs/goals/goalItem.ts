import type { ActivityGoalRow } from '../../../../config/rows';
import { Reward } from '../../../../core/Reward';
import { ActivityModel } from '../../../../net/modules/ActivityModel';
import type { RewardItem } from '../../../../ui/RewardRow';
import { BoxUtil } from '../../../../util/BoxUtil';
import { goalRecord } from '../../goalRows';

/** A goal below packs: its words, its reward, and what can be done with it. */
export function goalItem(goal: ActivityGoalRow, text: string, button = '领 取'): RewardItem {
  const item = { text, rewards: BoxUtil.getItemOrBox(goal.showReward) };
  const state = goalRecord(goal)?.rewardState;
  if (state === Reward.taken) return { ...item, status: 2 };
  if (state !== Reward.ready) return { ...item, status: 0, side: '条件不足', color: 48 };
  return { ...item, status: 1, button, tap: () => ActivityModel.ins().send1(goal.id, goal.type, goal.goal, 1) };
}
