import { defineControl, notif, notifWith } from '../control/defineControl';
import { gd } from '../core/live';
import type { In } from '../net/records';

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

/** 1 puts the mark of the guild's auction up, 2 takes it down. */
function unionAuction(state: In<131020>): void {
  const on = state === 1;
  if ((!on && state !== 2) || gd.paimai.paimaiUnionHit === on) return;
  gd.paimai.paimaiUnionHit = on;
  gd.paimai.tell('guildSale');
}

/** The auction house and the stalls. */
export const PaimaiControl = defineControl('PaimaiControl', {
  131002: r => gd.paimai.setPaimaiList(r),
  131003: r => gd.paimai.updateSingleData(r),
  131015: r => gd.paimai.updatePutonProductInfo(r),
  131008: r => gd.paimai.setPaimaiRecordList(r),
  131010: r => gd.paimai.setUnionRecordList(r),
  131023: notifWith('paimai', 'blackMarket'),
  131025: r => gd.paimai.setLimitSmelt(r),
  131019: r => gd.paimai.CostBackTip(r),
  131020: unionAuction,
  332003: r => gd.paimai.updateMyBaiTan(r),
  332002: r => gd.paimai.updateAllBaiTan(r),
});

/** The stores. */
export const StoreControl = defineControl('StoreControl', {
  16003: r => gd.store.updateStore(r),
  16004: r => gd.store.changeStore(r),
  16006: r => gd.store.changeStore2(r),
  16010: [
    (bargain: In<16010>) => bargain && (gd.store.storeBargain[bargain.storeId] = bargain.price),
    notifWith('store', 'bargain'),
    notif('angler', 'hints'),
  ],
  16012: r => gd.store.updataStoreBargain(r),
  16014: r => gd.store.updaterefreshCount(r),
});
