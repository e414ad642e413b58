import { defineControl, queueHint } from '../../control/defineControl';
import { gd } from '../../core/live';

export const ReputationTaskControl = defineControl('ReputationTaskControl', {
  334002: [r => gd.reputationTask.setTaskInfo(r), queueHint('checkDailyTaskHint')],
  334006: r => gd.reputationTask.setJunXianRankInfo(r),
});
