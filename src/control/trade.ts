import { welcomeBack } from '../core/doors';
import { GameEvent, GameEventCenter } from '../core/GameEventCenter';
import { emIns, gd, platform } from '../core/live';
import { Vars } from '../core/settings';
import type { In } from '../net/records';
import { DateUtil } from '../util/DateUtil';
import { defineControl, hint, notif, notifWith, openWindow, queueHint } from './defineControl';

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

function paid({ rmb, orderId }: In<39007>): void {
  platform.payReport2({ moneyNum: rmb, orderId });
  platform.apiPayReport(Vars.username, Vars.roleid, Math.round(DateUtil.serverNow() / 1000));
}

/** Payments and what they bring. */
export const RechargeControl = defineControl('RechargeControl', {
  39002: r => gd.recharge.setRechargeIds(r),
  39004: r => gd.recharge.setOldFirstCharge(r),
  39006: r => gd.recharge.setDayPayInfo(r),
  39007: paid,
  39011: [r => gd.recharge.updataPurchaseInfo(r), hint('checkFirstzhigou')],
  39015: r => gd.recharge.updatavipfuliInfo(r),
  39017: r => gd.recharge.updataPersonalTailorInfo(r),
  39019: r => gd.recharge.setFirstCharge(r),
  39021: openWindow(526, 0),
  39022: [r => void (gd.recharge.DaoJiShitime = r), record => console.log('时间', record)],
  39023: [
    r => void (gd.recharge.rechargeInfo = r),
    r => void (gd.recharge.RechargeCnt = r.rechargeCnt),
    hint('checkShenZhuangZlHint'),
    record => console.log('累计充值次数：', record),
  ],
  39026: r => gd.recharge.updateSponorVip(r),
  39028: r => gd.recharge.updateRebateInfo(r),
  39029: r => gd.recharge.updateRechargeVip(r),
  39031: r => gd.recharge.updateVipTurnInfo(r),
  39033: r => gd.recharge.updateVipTurnResult(r),
  39035: r => gd.recharge.updateShenLongBox(r),
  39037: r => gd.recharge.showShenLongBoxReward(r),
  39039: r => gd.recharge.updateAllRechargeReward(r),
});

/** The channel whose members wear their level over their head. */
const BADGE_CHANNEL = 163;

function privilegeLevel({ level, extra, normalLevel }: In<139009>): void {
  const privileges = gd.operData;
  privileges.operLv = level;
  privileges.operVipExtra = extra;
  privileges.operNormalLv = normalLevel;
  if (Vars.$channel !== BADGE_CHANNEL) return;
  privileges.wankaLv = level;
  privileges.wankaExp = extra;
  emIns.firstPlayer?.setBlueZuan(null, level);
  privileges.tell('privilege');
}

/** Privileges of the platform. */
export const OperControl = defineControl('OperControl', {
  139001: r => gd.operData.getOperRewardInfo(r),
  139003: [r => gd.operData.changeOperRewardInfo(r), () => GameEventCenter.dispatch(GameEvent.CHECK_BUTTON, 10020)],
  139004: r => gd.operData.getOperLv(r),
  139006: r => gd.operData.getOperOnlineTime(r),
  139008: r => gd.operData.getOperBuff(r),
  139009: privilegeLevel,
  139010: r => gd.operData.getOperRewardInfo(r),
  139012: r => gd.operData.changeOperRewardInfo(r),
  139014: r => gd.operData.getCrazyReward(r),
  139016: (back: In<139016>) => (back === 1 ? welcomeBack.open() : welcomeBack.close()),
});

/** Treasure hunts and compounds. */
export const XunBaoControl = defineControl('XunBaoControl', {
  11003: [r => gd.xunbao.showHuntResult(r), hint('checkXunBaoCan1', false)],
  11005: r => (r.warehouseType === 1 ? gd.xunbao.setWareHouseInfo(r) : gd.xunbao.setXunLongInfo(r)),
  11007: r => gd.xunbao.setRecordsInfo(r),
  11010: r => gd.xunbao.setSZBoxInfo(r),
  11012: r => gd.xunbao.showActivityHuntResult(r),
  11014: r => gd.xunbao.setActivityRecordsInfo(r),
  11016: r => gd.xunbao.setEquipRecord(r),
  11017: (record: unknown) => console.log(record),
  11025: r => gd.xunbao.updateXunbao8888Info(r),
  11026: r => gd.xunbao.setXunbao8888Info(r),
  11027: r => gd.xunbao.updateXunbao8888Log(r),
  11031: r => gd.xunbao.setStoneRecord(r),
  11035: r => gd.xunbao.setLiuJinRecord(r),
  31002: r => gd.xunbao.runeCompound(r.configId),
  31004: [notifWith('bag', 'made'), queueHint('checkForgeCompoundAngler')],
  31008: [r => gd.bag.updateCompoundCount(r), notif('bag', 'madeMany')],
});
