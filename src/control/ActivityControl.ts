import { Capability } from '../core/Capability';
import { cm, gd } from '../core/live';
import { toStore } from '../core/toStore';
import { clock } from '../engine/clock';
import { ActivityModel } from '../net/modules/ActivityModel';
import type { In } from '../net/records';
import { defineControl, hint, ignored, notif, notifWith, queueHint, set, to } from './defineControl';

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
  toStore('activity', 'updateSevenDayGoals', goals);
}

/** The red dots of the group that a record belongs to. */
const checkGroup = ({ groupId }: { groupId: number }): unknown => toStore('angler', 'checkActivityAngler', true, groupId);

/** Who else watches a group: notifications of the activity store by group. */
const GROUP_WATCHERS: Record<number, number> = { 33: 227, 88: 232, 110: 230, 99: 833, 201: 1052 };

function groupChanged({ groupId }: In<4004>): void {
  if (groupId === 24) {
    gd.angler.sendNotif(723);
    gd.angler.sendNotif(355, Capability.mobileUI ? 100 : 64);
  }
  if (GROUP_WATCHERS[groupId]) gd.activity.sendNotif(GROUP_WATCHERS[groupId]);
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
  4004: [to('activity', 'updateActivity'), checkGroup, groupChanged],
  4002: [to('activity', 'changeActivity'), notif('activity', 254)],
  4005: to('activity', 'updateActivityRanks'),
  4006: to('activity', 'updateWeeklyChargeNum'),
  4010: to('activity', 'updateLianzhiInfo'),
  4012: to('activity', 'changeActivity2'),
  4013: to('activity', 'updateDailyRebateDay'),
  4015: to('activity', 'changeActivityConfig'),
  4016: to('activity', 'updateLuckTreasure'),
  4017: to('activity', 'updateHuntGiftNum'),
  4018: to('activity', 'updateCostYuanbao'),
  4019: to('activity', 'updateLogindays'),
  4020: to('activity', 'updateHefuBossJf'),
  4021: [checkGroup, to('activity', 'updateBossKill')],
  4028: to('activity', 'updataRankData'),
  4029: to('activity', 'setDialInfo'),
  4033: () => ActivityModel.ins().send3(cm.activitys[125]!.group),
  4034: to('activity', 'setSevenDayInfo'),
  4036: goalChanged,
  4037: [to('activity', 'updateConditionActivity'), notif('activity', 253)],
  4039: to('activity', 'setXyDialRewardInfo'),
  4040: to('activity', 'setActBossInfo'),
  4041: to('activity', 'setSbkUnionInfo'),
  4064: [to('activity', 'setRecycleInfo'), hint('checkActivityRecycle', true)],
  4065: [to('activity', 'setSingleLimitInfo'), hint('checkActivitySingle', true)],
  4078: [to('activity', 'changeSingleLimitInfo'), hint('checkActivitySingle', true)],
  4066: [to('activity', 'changeRecycle'), hint('checkActivityRecycle', true)],
  4068: to('activity', 'checkTouZiReward'),
  4071: [to('activity', 'setTouZiBuyInfo'), notif('activity', 885)],
  4072: to('activity', 'getRecycleLog'),
  4073: to('activity', 'getGodBless'),
  4074: notif('activity', 440),
  4076: to('activity', 'setTZSpecialDay'),
  4079: ({ activityId, huntCount }: In<4079>) => activityId && (gd.activity.xunbaoSum[activityId] = huntCount ?? 0),
  4082: to('activity', 'updateSuitPowers'),
  4083: to('activity', 'updateShenBingPowers'),
  4008: to('activity', 'updateActivityFinalReward'),
  4084: to('activity', 'updateBossJiFen'),
  4085: to('activity', 'updateRechargeDoubleInfo'),
  4087: to('activity', 'updateFuliWheelInfo'),
  4093: to('activity', 'updateUnlimitReward'),
  4092: to('activity', 'showOperActiveButton'),
  4095: to('activity', 'updateADiscountInfo'),
  4096: (version: In<4096>) => cm.onloadCfgAgain(version),
  4098: notifWith('activity', 212),
  4099: to('activity', 'updateBurden'),
  4102: to('activity', 'updateoffstore'),
  4050: to('activity', 'setPayTZData'),
  4106: [to('activity', 'updateMasterInfo'), hint('checkMonsterKillHint')],
  4108: to('activity', 'changeMasterInfo'),
  4109: [to('activity', 'updateMasterGarInfo'), hint('checkMonsterKillHint')],
  4110: [to('activity', 'updateMasterGiftInfo'), hint('checkMonsterKillHint')],
  4111: to('activity', 'updateSurpriseGift'),
  4114: [to('activity', 'updateEveryDayGift'), queueHint('checkRechargeHint')],
  4113: to('activity', 'updateWeekendMaster'),
  4116: set('activity', 'yupeiLv'),
  4139: set('activity', 'baozhuLv'),
  4136: set('activity', 'xunzhangLv'),
  4117: to('activity', 'updateXunbaoCount'),
  4118: to('activity', 'updateMergeServerBean'),
  4119: to('activity', 'updateMergeServer'),
  4122: to('activity', 'updateMiLing'),
  4320: to('activity', 'updateMiLing1'),
  4321: to('activity', 'updateFuLiBossData'),
  4324: to('activity', 'updateShengDianData'),
  4123: to('activity', 'updateOneRecharge'),
  4125: to('activity', 'updateSpecialBoss'),
  4126: to('activity', 'updateLuxuryExcharge'),
  4128: to('activity', 'setFangzhouInfo'),
  4130: to('activity', 'updateFangzhouInfo'),
  4131: to('activity', 'updateType14Info'),
  4134: to('activity', 'setGoldEgg'),
  4133: to('activity', 'updateGoldEgg'),
  4137: to('activity', 'setMonthCardInfo'),
  204001: to('activity', 'updateAllSerHelp'),
  4135: to('activity', 'updateRecycleGift'),
  4140: to('activity', 'setLianQiInfo'),
  4143: to('activity', 'getLianQiReward'),
  4145: to('activity', 'getSheepReward'),
  4146: to('activity', 'setKaoshangInfo'),
  4148: to('activity', 'updateKaoshangInfo'),
  4149: to('activity', 'updateCreateUnionInfo'),
  4152: to('activity', 'updateLuckyTurntableInfo'),
  4151: to('activity', 'updateLuckyTurntableResult'),
  4155: to('activity', 'updateBaoJiGiftInfo'),
  4157: to('activity', 'updateBaoJiGiftResult'),
  4159: to('activity', 'getZaraGuanming'),
  4166: to('activity', 'getZaraGuanmingMoney'),
  4162: to('activity', 'getZaraGuanmingMoneyArr'),
  4169: to('activity', 'getZaraGuanmingRoleInfo'),
  4174: to('activity', 'updateOfflineHand'),
  4176: to('activity', 'updateCardInfo'),
  4178: to('activity', 'updateCardTurn'),
  4180: to('activity', 'setCardSpecialBonus'),
  4183: to('activity', 'updateCardQuickTurn'),
  4185: to('activity', 'setActivityTimeInfo'),
  4186: to('activity', 'updateDabaoInfo'),
  4189: to('activity', 'setHuntCardInfo'),
  4190: to('activity', 'setHuntCardResult'),
  4195: to('activity', 'setZhanLingPanel'),
  4191: to('activity', 'setLimitGift'),
  4198: to('activity', 'setGodEquipRent'),
  4199: to('activity', 'setStarGift'),
  4200: to('activity', 'setThreeDayTouZi'),
  4203: to('activity', 'setDailyRecharge'),
  4204: to('activity', 'setNewBaoJiInfo'),
  4205: to('activity', 'setNewBaoJiResult'),
  4207: to('activity', 'setTwoBoxReward'),
  4208: to('activity', 'setTwoBoxRewardCnt'),
  4209: to('activity', 'setNiuDanData'),
  4212: to('activity', 'setNiuDanRewardData'),
  4284: to('activity', 'setMonthRechargeInfo'),
  4253: to('activity', 'updatetrolleylimit'),
  4254: to('activity', 'updatetrolleyarr'),
  4213: [set('store', 'sm_storeData1'), hint('checkSMRed'), notif('store', 1048)],
  4215: [boughtInSecretShop, hint('checkSMRed'), notif('store', 1048)],
  4257: to('activity', 'setButieData'),
  4153: to('activity', 'showTips'),
  4261: to('activity', 'setAIAssistInfo'),
  4262: to('activity', 'setLianChongData'),
  4265: [set('activity', 'mfLBState'), notif('activity', 116)],
  4267: to('activity', 'updateBaojiData'),
  4268: to('activity', 'updateBaojiZP'),
  4269: to('activity', 'updateGiftCount'),
  4271: to('activity', 'updateLifelongCard'),
  4273: to('activity', 'setNewPrizeWheelData'),
  4277: to('activity', 'updatePrizeWheelJiLu'),
  4275: to('activity', 'updatePurchaseGift'),
  4279: to('activity', 'updateConditionGift'),
  4280: to('activity', 'updateDJXunBao'),
  4283: to('activity', 'updateBaiBaoXiang'),
  4286: to('activity', 'setZhouMoHuoDongReward'),
  4291: to('activity', 'setGoldEgg'),
  4290: to('activity', 'updateGoldEgg'),
  4292: to('activity', 'updateNewKaoShangReward'),
  4294: to('activity', 'updateNewKaoShangProcess'),
  4295: to('activity', 'updateNewShuangTouzi'),
  4297: to('activity', 'updateRechargeRewardInfo'),
  4302: to('activity', 'setLuckKoiData'),
  4303: to('activity', 'setLuckKoiRoleList'),
  4305: to('activity', 'updateNewCardInfo'),
  4310: to('activity', 'updateNewCardTurn'),
  4311: to('activity', 'showWelfareTurnReward'),
  4313: to('activity', 'updateRemindList'),
  4361: to('activity', 'updateDoubleGoalsData'),
  4317: to('activity', 'updateWishTreeInfo'),
  4318: to('activity', 'showWishTreeReward'),
  4322: to('activity', 'updateRechangeOptData'),
  4326: to('activity', 'updateWuYouGiftData'),
  4345: to('activity', 'updatePackConditionData'),
  4346: to('activity', 'updateRepeatGoalData'),
  4347: to('activity', 'updateBigRewardGoal'),
  4351: to('activity', 'updateDailyDial'),
  4352: to('activity', 'updateDailyDialResult'),
  4354: to('activity', 'updateFreeDial'),
  4356: to('activity', 'updateDailyRewardTime'),
  4357: to('activity', 'updateType29Info'),
  4358: to('activity', 'updateChooseRewardGoal'),
  4364: to('activity', 'updateMonsterMoneyInfo'),
  4367: to('activity', 'updateSettingInfo'),
  4331: to('activity', 'updateBingGoInfo'),
  4368: to('activity', 'updateActivityAntique'),
  4370: to('activity', 'updatePackData'),
  4372: to('activity', 'udpateRankSelfInfo'),
  ...ignored(4007, 4014, 4070, 4101),
});
