import { GameEvent, GameEventCenter } from '../core/GameEventCenter';
import { emIns, gd, platform, uim } from '../core/live';
import { Vars } from '../core/settings';
import { toStore } from '../core/toStore';
import type { In } from '../net/records';
import { DateUtil } from '../util/DateUtil';
import { defineControl, hint, notif, notifWith, openWindow, part, queueHint, set, to } from './defineControl';

/** 1 puts the mark of the guild's auction up, 2 takes it down. */
function unionAuction(state: In<131020>): void {
  const on = state === 1;
  if ((!on && state !== 2) || gd.paimai.paimaiUnionHit === on) return;
  gd.paimai.paimaiUnionHit = on;
  gd.paimai.sendNotif(78);
}

/** The auction house and the stalls. */
export const PaimaiControl = defineControl('PaimaiControl', {
  131002: to('paimai', 'setPaimaiList'),
  131003: to('paimai', 'updateSingleData'),
  131015: to('paimai', 'updatePutonProductInfo'),
  131008: to('paimai', 'setPaimaiRecordList'),
  131010: to('paimai', 'setUnionRecordList'),
  131023: notifWith('paimai', 79),
  131025: to('paimai', 'setLimitSmelt'),
  131019: to('paimai', 'CostBackTip'),
  131020: unionAuction,
  332003: to('paimai', 'updateMyBaiTan'),
  332002: to('paimai', 'updateAllBaiTan'),
});

/** The stores. */
export const StoreControl = defineControl('StoreControl', {
  16003: to('store', 'updateStore'),
  16004: to('store', 'changeStore'),
  16006: to('store', 'changeStore2'),
  16010: [
    (bargain: In<16010>) => bargain && (gd.store.storeBargain[bargain.storeId] = bargain.price),
    notifWith('store', 118),
    notif('angler', 151),
  ],
  16012: to('store', 'updataStoreBargain'),
  16014: to('store', 'updaterefreshCount'),
});

function paid({ rmb, orderId }: In<39007>): void {
  platform.payReport2({ moneyNum: rmb, orderId });
  platform.apiPayReport(Vars.username, Vars.roleid, Math.round(DateUtil.serverNow() / 1000));
}

/** Payments and what they bring. */
export const RechargeControl = defineControl('RechargeControl', {
  39002: to('recharge', 'setRechargeIds'),
  39004: to('recharge', 'setOldFirstCharge'),
  39006: to('recharge', 'setDayPayInfo'),
  39007: paid,
  39011: [to('recharge', 'updataPurchaseInfo'), hint('checkFirstzhigou')],
  39015: to('recharge', 'updatavipfuliInfo'),
  39017: to('recharge', 'updataPersonalTailorInfo'),
  39019: to('recharge', 'setFirstCharge'),
  39021: openWindow(526, 0),
  39022: [set('recharge', 'DaoJiShitime'), record => console.log('时间', record)],
  39023: [
    set('recharge', 'rechargeInfo'),
    set('recharge', 'RechargeCnt', 'rechargeCnt'),
    hint('checkShenZhuangZlHint'),
    record => console.log('累计充值次数：', record),
  ],
  39026: to('recharge', 'updateSponorVip'),
  39028: to('recharge', 'updateRebateInfo'),
  39029: to('recharge', 'updateRechargeVip'),
  39031: to('recharge', 'updateVipTurnInfo'),
  39033: to('recharge', 'updateVipTurnResult'),
  39035: to('recharge', 'updateShenLongBox'),
  39037: to('recharge', 'showShenLongBoxReward'),
  39039: to('recharge', 'updateAllRechargeReward'),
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
  privileges.sendNotif(691);
}

/** Privileges of the platform. */
export const OperControl = defineControl('OperControl', {
  139001: to('operData', 'getOperRewardInfo'),
  139003: [to('operData', 'changeOperRewardInfo'), () => GameEventCenter.dispatch(GameEvent.CHECK_BUTTON, 10020)],
  139004: to('operData', 'getOperLv'),
  139006: to('operData', 'getOperOnlineTime'),
  139008: to('operData', 'getOperBuff'),
  139009: privilegeLevel,
  139010: to('operData', 'getOperRewardInfo'),
  139012: to('operData', 'changeOperRewardInfo'),
  139014: to('operData', 'getCrazyReward'),
  139016: (back: In<139016>) => (back === 1 ? uim.show(840) : uim.hide(840)),
});

/** Treasure hunts and compounds. */
export const XunBaoControl = defineControl('XunBaoControl', {
  11003: [to('xunbao', 'showHuntResult'), hint('checkXunBaoCan1', false)],
  11005: (record: In<11005>) => toStore('xunbao', record.warehouseType === 1 ? 'setWareHouseInfo' : 'setXunLongInfo', record),
  11007: to('xunbao', 'setRecordsInfo'),
  11010: to('xunbao', 'setSZBoxInfo'),
  11012: to('xunbao', 'showActivityHuntResult'),
  11014: to('xunbao', 'setActivityRecordsInfo'),
  11016: to('xunbao', 'setEquipRecord'),
  11017: (record: unknown) => console.log(record),
  11025: to('xunbao', 'updateXunbao8888Info'),
  11026: to('xunbao', 'setXunbao8888Info'),
  11027: to('xunbao', 'updateXunbao8888Log'),
  11031: to('xunbao', 'setStoneRecord'),
  11035: to('xunbao', 'setLiuJinRecord'),
  31002: part('xunbao', 'runeCompound', 'configId'),
  31004: [notifWith('bag', 558), queueHint('checkForgeCompoundAngler')],
  31008: [to('bag', 'updateCompoundCount'), notif('bag', 559)],
});
