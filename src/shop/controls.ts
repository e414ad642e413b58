import { defineControl } from '../control/defineControl';
import { gd } from '../core/live';

export const NewFakeVipControl = defineControl('NewFakeVipControl', {
  92002: r => gd.newFakeVipData.initData(r),
  92004: r => gd.newFakeVipData.changeRewardState(r),
  92005: r => gd.newFakeVipData.changeGoalInfo(r),
  92006: r => gd.newFakeVipData.updateShenBingLockInfo(r),
});
