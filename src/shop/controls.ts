import { defineControl } from '../control/defineControl';
import { gd } from '../core/live';

export const JuBaoControl = defineControl('JuBaoControl', { 218003: r => gd.jubao.updateInfo(r) });

export const NewFakeVipControl = defineControl('NewFakeVipControl', {
  92002: r => gd.newFakeVipData.initData(r),
  92004: r => gd.newFakeVipData.changeRewardState(r),
  92005: r => gd.newFakeVipData.changeGoalInfo(r),
  92006: r => gd.newFakeVipData.updateShenBingLockInfo(r),
});

export const ShangGuControl = defineControl('ShangGuControl', {
  316001: r => gd.shanggu.updateInfo(r),
  316004: r => void (gd.shanggu.shangGuWaBaoNum = r),
});
export const GoalVipControl = defineControl('GoalVipControl', {
  92012: r => gd.goalVipData.initData(r),
  92014: r => gd.goalVipData.changeRewardState(r),
  92015: r => gd.goalVipData.changeGoalInfo(r),
});
export const TradeControl = defineControl('TradeControl', {
  356002: r => gd.trade.setInvitation(r),
  356003: r => gd.trade.setPartner(r),
  356004: r => gd.trade.setStep(r),
});
