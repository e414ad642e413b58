import { defineControl, hint, ignored, keep, notif, notifWith, queueHint } from '../control/defineControl';
import { Capability } from '../core/Capability';
import { friendsHub } from '../core/doors';
import { cm, gd, platform } from '../core/live';
import { logOnce } from '../core/logOnce';
import { Vars } from '../core/settings';
import { clock } from '../engine/clock';
import { ActivityModel } from '../net/modules/ActivityModel';
import type { In } from '../net/records';
import { DateUtil } from '../util/DateUtil';

export const ZanZhuControl = defineControl('ZanZhuControl', { 217003: r => gd.activity.updateZanZhu(r) });

/** The sign-in calendar and invitations. */
export const FuliControl = defineControl('FuliControl', {
  27001: [r => gd.fuli.setAllQiandaoInfo(r), hint('checkFuliQDAngler', true)],
  27004: notifWith('fuli', 'signInRewards'),
  109001: [r => gd.fuli.initFindData(r), hint('checkFuliRetrieve', true)],
  109003: [r => gd.fuli.changeFindData(r), hint('checkFuliRetrieve', true)],
  1025: r => gd.fuli.changeInviteCode(r),
  1027: r => gd.fuli.changeNeedInviteCode(r),
  27009: r => gd.player.changeBindSJState(r),
  27010: r => gd.player.changeSdState(r),
  27011: r => gd.player.changeSCState(r),
  ...ignored(27006),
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
  39021: () => friendsHub.open(null, 0),
  39022: [keep('recharge', 'DaoJiShitime'), record => console.log('时间', record)],
  39023: [r => gd.recharge.setPayments(r), hint('checkShenZhuangZlHint'), record => console.log('累计充值次数：', record)],
  39026: r => gd.recharge.updateSponorVip(r),
  39028: r => gd.recharge.updateRebateInfo(r),
  39029: r => gd.recharge.updateRechargeVip(r),
  39031: r => gd.recharge.updateVipTurnInfo(r),
  39033: r => gd.recharge.updateVipTurnResult(r),
  39035: r => gd.recharge.updateShenLongBox(r),
  39037: r => gd.recharge.showShenLongBoxReward(r),
  39039: r => gd.recharge.updateAllRechargeReward(r),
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
  31004: [notifWith('bag', 'made'), queueHint('checkForgeCompoundAngler')],
  31008: [r => gd.bag.updateCompoundCount(r), notif('bag', 'madeMany')],
});

type Goal = In<4036>;

/** Goals change many at a time: they are gathered this long and applied together. */
const GATHER = 200;

let changedGoals: Goal[] = [];

function goalChanged(goal: Goal): void {
  changedGoals.push(goal);
  if (changedGoals.length === 1) clock.after(GATHER, applyGoals);
}

function applyGoals(): void {
  const goals = changedGoals;
  changedGoals = [];
  gd.activity.updateSevenDayGoals(goals);
}

/** The red dots of the group that a record belongs to. */
const checkGroup = ({ groupId }: { groupId: number }): unknown => gd.angler.checkActivityAngler(true, groupId);

/** Who else watches a group: what the activity store tells beside, by group. */
const GROUP_NEWS = {
  33: 'dial',
  88: 'shopGroup',
  99: 'hunts',
  110: 'exchangeGroup',
  201: 'mergedShop',
} as const;

function groupChanged({ groupId }: In<4004>): void {
  if (groupId === 24) {
    gd.angler.groupChanged(Capability.mobileUI ? 100 : 64);
  }
  const name = GROUP_NEWS[groupId as keyof typeof GROUP_NEWS];
  if (name) gd.activity.tellGroup(name);
}

/** Goals that nobody ever sees. */
function tellLostGoals(): void {
  const lost = Object.keys(cm.activitygoals).filter(id => !cm.activitys[id]);
  if (lost.length) logOnce(`the table activitygoals has goals of ${lost.join(', ')}, and the table activitys no such activity`);
}

/** One offer of the secret shop was bought: its counts in the shop's parallel lists change. */
function boughtInSecretShop({ activityId, cfgId, buyCount, totalCount }: In<4215>): void {
  const shop = gd.store.sm_storeData1;
  if (shop?.activityId !== activityId) return;
  const at = shop.flushList.indexOf(cfgId);
  if (at < 0) return;
  shop.buyCountList[at] = buyCount;
  shop.totalCount[at] = totalCount;
}

/** Activities: nearly every message goes to one operation of their store. */
export const ActivityControl = defineControl('ActivityControl', {
  4004: [r => gd.activity.updateActivity(r), checkGroup, groupChanged, tellLostGoals],
  4002: [r => gd.activity.changeActivity(r), notif('activity', 'recycleCounts')],
  4005: r => gd.activity.updateActivityRanks(r),
  4006: r => gd.activity.updateWeeklyChargeNum(r),
  4010: r => gd.activity.updateLianzhiInfo(r),
  4012: r => gd.activity.changeActivity2(r),
  4013: r => gd.activity.updateDailyRebateDay(r),
  4015: r => gd.activity.changeActivityConfig(r),
  4016: r => gd.activity.updateLuckTreasure(r),
  4017: r => gd.activity.updateHuntGiftNum(r),
  4018: r => gd.activity.updateCostYuanbao(r),
  4019: r => gd.activity.updateLogindays(r),
  4020: r => gd.activity.updateHefuBossJf(r),
  4021: [({ activityId }) => checkGroup({ groupId: cm.activitys[activityId]?.group ?? 0 }), r => gd.activity.updateBossKill(r)],
  4028: r => gd.activity.updataRankData(r),
  4029: r => gd.activity.setDialInfo(r),
  4033: () => {
    const row = cm.activitys[125];
    if (row) ActivityModel.ins().send3(row.group);
  },
  4034: r => gd.activity.setSevenDayInfo(r),
  4036: goalChanged,
  4037: [r => gd.activity.updateConditionActivity(r), notif('activity', 'recycled')],
  4039: r => gd.activity.setXyDialRewardInfo(r),
  4040: r => gd.activity.setActBossInfo(r),
  4041: r => gd.activity.setSbkUnionInfo(r),
  4064: [r => gd.activity.setRecycleInfo(r), hint('checkActivityRecycle', true)],
  4065: [r => gd.activity.setSingleLimitInfo(r), hint('checkActivitySingle', true)],
  4078: [r => gd.activity.changeSingleLimitInfo(r), hint('checkActivitySingle', true)],
  4066: [r => gd.activity.changeRecycle(r), hint('checkActivityRecycle', true)],
  4068: r => gd.activity.checkTouZiReward(r),
  4071: [r => gd.activity.setTouZiBuyInfo(r), notif('activity', 'investmentTaken')],
  4072: r => gd.activity.getRecycleLog(r),
  4073: r => gd.activity.getGodBless(r),
  4074: notif('activity', 'blessed'),
  4076: r => gd.activity.setTZSpecialDay(r),
  4079: r => gd.activity.setHuntCount(r),
  4082: r => gd.activity.updateSuitPowers(r),
  4083: r => gd.activity.updateShenBingPowers(r),
  4008: r => gd.activity.updateActivityFinalReward(r),
  4084: r => gd.activity.updateBossJiFen(r),
  4085: r => gd.activity.updateRechargeDoubleInfo(r),
  4087: r => gd.activity.updateFuliWheelInfo(r),
  4093: r => gd.activity.updateUnlimitReward(r),
  4092: r => gd.activity.showOperActiveButton(r),
  4095: r => gd.activity.updateADiscountInfo(r),
  4096: (version: In<4096>) => cm.onloadCfgAgain(version),
  4098: notifWith('activity', 'granted'),
  4099: r => gd.activity.updateBurden(r),
  4102: r => gd.activity.updateoffstore(r),
  4050: r => gd.activity.setPayTZData(r),
  4106: [r => gd.activity.updateMasterInfo(r), hint('checkMonsterKillHint')],
  4108: r => gd.activity.changeMasterInfo(r),
  4109: [r => gd.activity.updateMasterGarInfo(r), hint('checkMonsterKillHint')],
  4110: [r => gd.activity.updateMasterGiftInfo(r), hint('checkMonsterKillHint')],
  4111: r => gd.activity.updateSurpriseGift(r),
  4114: [r => gd.activity.updateEveryDayGift(r), queueHint('checkRechargeHint')],
  4113: r => gd.activity.updateWeekendMaster(r),
  4116: keep('activity', 'yupeiLv'),
  4139: keep('activity', 'baozhuLv'),
  4136: keep('activity', 'xunzhangLv'),
  4117: r => gd.activity.updateXunbaoCount(r),
  4118: r => gd.activity.updateMergeServerBean(r),
  4119: r => gd.activity.updateMergeServer(r),
  4122: r => gd.activity.updateMiLing(r),
  4320: r => gd.activity.updateMiLing1(r),
  4321: r => gd.activity.updateFuLiBossData(r),
  4324: r => gd.activity.updateShengDianData(r),
  4123: r => gd.activity.updateOneRecharge(r),
  4125: r => gd.activity.updateSpecialBoss(r),
  4126: r => gd.activity.updateLuxuryExcharge(r),
  4128: r => gd.activity.setFangzhouInfo(r),
  4130: r => gd.activity.updateFangzhouInfo(r),
  4131: r => gd.activity.updateType14Info(r),
  4134: r => gd.activity.setGoldEgg(r),
  4133: r => gd.activity.updateGoldEgg(r),
  4137: r => gd.activity.setMonthCardInfo(r),
  204001: r => gd.activity.updateAllSerHelp(r),
  4135: r => gd.activity.updateRecycleGift(r),
  4140: r => gd.activity.setLianQiInfo(r),
  4143: r => gd.activity.getLianQiReward(r),
  4145: r => gd.activity.getSheepReward(r),
  4146: r => gd.activity.setKaoshangInfo(r),
  4148: r => gd.activity.updateKaoshangInfo(r),
  4149: r => gd.activity.updateCreateUnionInfo(r),
  4152: r => gd.activity.updateLuckyTurntableInfo(r),
  4151: r => gd.activity.updateLuckyTurntableResult(r),
  4155: r => gd.activity.updateBaoJiGiftInfo(r),
  4157: r => gd.activity.updateBaoJiGiftResult(r),
  4159: r => gd.activity.getZaraGuanming(r),
  4166: r => gd.activity.getZaraGuanmingMoney(r),
  4162: r => gd.activity.getZaraGuanmingMoneyArr(r),
  4169: r => gd.activity.getZaraGuanmingRoleInfo(r),
  4174: r => gd.activity.updateOfflineHand(r),
  4176: r => gd.activity.updateCardInfo(r),
  4178: r => gd.activity.updateCardTurn(r),
  4180: r => gd.activity.setCardSpecialBonus(r),
  4183: r => gd.activity.updateCardQuickTurn(r),
  4185: r => gd.activity.setActivityTimeInfo(r),
  4186: r => gd.activity.updateDabaoInfo(r),
  4189: r => gd.activity.setHuntCardInfo(r),
  4190: r => gd.activity.setHuntCardResult(r),
  4195: r => gd.activity.setZhanLingPanel(r),
  4191: r => gd.activity.setLimitGift(r),
  4198: r => gd.activity.setGodEquipRent(r),
  4199: r => gd.activity.setStarGift(r),
  4200: r => gd.activity.setThreeDayTouZi(r),
  4203: r => gd.activity.setDailyRecharge(r),
  4204: r => gd.activity.setNewBaoJiInfo(r),
  4205: r => gd.activity.setNewBaoJiResult(r),
  4207: r => gd.activity.setTwoBoxReward(r),
  4208: r => gd.activity.setTwoBoxRewardCnt(r),
  4209: r => gd.activity.setNiuDanData(r),
  4212: r => gd.activity.setNiuDanRewardData(r),
  4284: r => gd.activity.setMonthRechargeInfo(r),
  4253: r => gd.activity.updatetrolleylimit(r),
  4254: r => gd.activity.updatetrolleyarr(r),
  4213: [keep('store', 'sm_storeData1'), hint('checkSMRed'), notif('store', 'shelf')],
  4215: [boughtInSecretShop, hint('checkSMRed'), notif('store', 'shelf')],
  4257: r => gd.activity.setButieData(r),
  4153: r => gd.activity.showTips(r),
  4261: r => gd.activity.setAIAssistInfo(r),
  4262: r => gd.activity.setLianChongData(r),
  4265: [keep('activity', 'mfLBState')],
  4267: r => gd.activity.updateBaojiData(r),
  4268: r => gd.activity.updateBaojiZP(r),
  4269: r => gd.activity.updateGiftCount(r),
  4271: r => gd.activity.updateLifelongCard(r),
  4273: r => gd.activity.setNewPrizeWheelData(r),
  4277: r => gd.activity.updatePrizeWheelJiLu(r),
  4275: r => gd.activity.updatePurchaseGift(r),
  4279: r => gd.activity.updateConditionGift(r),
  4280: r => gd.activity.updateDJXunBao(r),
  4283: r => gd.activity.updateBaiBaoXiang(r),
  4286: r => gd.activity.setZhouMoHuoDongReward(r),
  4291: r => gd.activity.setGoldEgg(r),
  4290: r => gd.activity.updateGoldEgg(r),
  4292: r => gd.activity.updateNewKaoShangReward(r),
  4294: r => gd.activity.updateNewKaoShangProcess(r),
  4295: r => gd.activity.updateNewShuangTouzi(r),
  4297: r => gd.activity.updateRechargeRewardInfo(r),
  4302: r => gd.activity.setLuckKoiData(r),
  4303: r => gd.activity.setLuckKoiRoleList(r),
  4305: r => gd.activity.updateNewCardInfo(r),
  4310: r => gd.activity.updateNewCardTurn(r),
  4311: r => gd.activity.showWelfareTurnReward(r),
  4313: r => gd.activity.updateRemindList(r),
  4361: r => gd.activity.updateDoubleGoalsData(r),
  4317: r => gd.activity.updateWishTreeInfo(r),
  4318: r => gd.activity.showWishTreeReward(r),
  4322: r => gd.activity.updateRechangeOptData(r),
  4326: r => gd.activity.updateWuYouGiftData(r),
  4345: r => gd.activity.updatePackConditionData(r),
  4346: r => gd.activity.updateRepeatGoalData(r),
  4347: r => gd.activity.updateBigRewardGoal(r),
  4351: r => gd.activity.updateDailyDial(r),
  4352: r => gd.activity.updateDailyDialResult(r),
  4354: r => gd.activity.updateFreeDial(r),
  4356: r => gd.activity.updateDailyRewardTime(r),
  4357: r => gd.activity.updateType29Info(r),
  4358: r => gd.activity.updateChooseRewardGoal(r),
  4364: r => gd.activity.updateMonsterMoneyInfo(r),
  4367: r => gd.activity.updateSettingInfo(r),
  4331: r => gd.activity.updateBingGoInfo(r),
  4368: r => gd.activity.updateActivityAntique(r),
  4370: r => gd.activity.updatePackData(r),
  4372: r => gd.activity.udpateRankSelfInfo(r),
  ...ignored(4007, 4014, 4070, 4101),
});
