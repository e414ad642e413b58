import { defineControl, notifWith } from '../../control/defineControl';
import { gd } from '../../core/live';
import type { In } from '../../net/records';

/** 1 puts the mark of the guild's auction up, 2 takes it down. */
function unionAuction(state: In<131020>): void {
  if (state === 1 || state === 2) gd.paimai.setGuildSale(state === 1);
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
