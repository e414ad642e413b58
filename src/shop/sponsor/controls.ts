import { defineControl } from '../../control/defineControl';
import { gd } from '../../core/live';

export const GoalVipControl = defineControl('GoalVipControl', {
  92012: r => gd.goalVipData.initData(r),
  92014: r => gd.goalVipData.changeRewardState(r),
  92015: r => gd.goalVipData.changeGoalInfo(r),
});
