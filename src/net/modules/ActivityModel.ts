import { ItemBean, ItemLongBean } from '../beans';
import { defineModel } from '../defineModel';
import { arr, list, opt, rec } from '../schema';

/** One goal: its state is 0 open, 1 to be claimed, 2 claimed. */
const GoalBean = rec({ goalType: 'v', goal: 'v', rewardState: 'v', leftCount: 'v', now: 'L', total: 'L' });

/** What a character looks like. */
const RoleShowBean = rec({
  sex: 'v',
  career: 'v',
  cloth: 'v',
  weapon: 'v',
  wing: 'v',
  shenBaoLevel: 'v',
  fashionCloth: 'v',
  fashionWing: 'v',
  fashionWeapon: 'v',
  showFashion: list({ type: 'v', fashionId: 'v' }),
});

/** One goal of an activity that goes day by day. */
const IndexGoalBean = rec({
  activityId: 'v',
  day: 'v',
  group: 'v',
  index: 'v',
  goal: 'v',
  completeCount: 'v',
  total: 'v',
  rewardState: 'v',
});
const DayGoalBean = rec({ day: 'v', groupInfo: list({ group: 'v', indexInfo: list(IndexGoalBean) }) });

/** One cell of a board of cards. */
const CellBean = rec({ index: 'v', itemId: 'v', itemCount: 'v', specialIndex: 'v' });
const HappyBean = rec({ group: 'v', index: 'v', status: 'v', curCount: 'v', totalCount: 'v' });
const TrailBean = rec({ dayNo: 'v', group: 'v', index: 'v', curCount: 'v', rewardState: 'v' });
const MidAutumnBean = rec({ midAutumnStateBeanList: list({ completeCount: 'v', goalSumCount: 'v', rewardState: 'v' }) });
const DayRewardBean = rec({ day: 'v', freeReward: list(ItemLongBean) });
const MergeBean = rec({ cfgId: 'v', process: 'v', goal: 'v', status: 'v' });
const EggBean = rec({ eggPos: 'v', item: opt(ItemBean) });
const PackBean = rec({ id: 'v', maxCount: 'v', count: 'v' });
const TokenBean = rec({ miLingid: 'v', process: 'v', freeRewardState: 'v', payRewardState: 'v' });

/** Operations activities: goals, ranks, draws, passes, gifts and stores of their own. The requests 1 to 124 are ours. */
export const ActivityModel = defineModel('ActivityModel', 4, {
  in: {
    4002: { activityId: 'v', type: 'v', group: 'v', goal: 'v', state: 'v', leftCount: 'v' }, // a goal has changed: `state` 0 open, 1 can be claimed, 2 claimed
    4004: { groupId: 'v', activityList: list({ activityId: 'v', goalBean: list(GoalBean) }) }, // the goals of a group; `rewardState` as in 4002; how much a goal needs says its row of the table `goals` (`count`), not `total`
    4005: {
      groupId: 'v',
      rankInfoBeanList: list({
        activityId: 'v',
        firstRoleBean: opt(RoleShowBean),
        secondRoleBean: opt(RoleShowBean),
        thirdRoleBean: opt(RoleShowBean),
        rankInfoList: list({ rid: 'L', rank: 'v', roleName: 's', rein: 'v', level: 'v', param: 'v' }),
      }),
    },
    4006: { totalNum: 'v', activityId: 'v' },
    4007: { activityId: 'v', time: 'v', goalType: 'v', state: 'v' },
    4008: { activityId: 'v', state: 'v' },
    4010: { activityId: 'v', times: 'v', state: 'v', completedList: arr('v') },
    4012: { activityId: 'v', type: 'v', group: 'v', goal: 'v', state: 'v', now: 'L', total: 'L' }, // how far a goal is: `now`; else as 4002
    4013: { days: 'v', activityId: 'v' },
    4014: { remainNum: 'v', hasBuyNum: 'v', activityId: 'v' },
    4015: { changedActivityList: arr('s'), changedGoalList: arr('s') },
    4016: { activityId: 'v', day: 'v', openState: 'v', luckyName: 's', luckyNum: 'v', luckNumberList: arr('v') },
    4017: { activityId: 'v', num: 'v' },
    4018: { activityId: 'v', num: 'v' },
    4019: { activityId: 'v', num: 'v' },
    4020: { activityId: 'v', num: 'v' },
    4021: { rewardBeans: list({ monsterId: 'v', playerName: 's', num: 'v' }), activityId: 'v' },
    4023: list({ taskId: 'v', value: 'v', state: 'v', endTime: 'v' }),
    4024: { taskId: 'v', count: 'v' },
    4026: 'v',
    4028: { activityId: 'v', rankParam: 'v' },
    4029: { activityId: 'v', extraRechargeCount: 'v', wheelNum: 'v', income: 'v', cost: 'v', index: 'v' },
    4033: null,
    4034: { activityId: 'v', dayInfoList: list(DayGoalBean) },
    4036: { activityId: 'v', day: 'v', group: 'v', index: 'v', completeCount: 'v', total: 'v', rewardState: 'v' },
    4037: list({ activityId: 'v', beginTime: 'v', endTime: 'v' }),
    4039: { activityId: 'v', index: 'v', raffleItemList: list(ItemBean) },
    4040: { duplicateId: 'v', state: 'v' },
    4041: { activityId: 'v', unionNameList: arr('s') },
    4043: { activityId: 'v', crazyHappyInfo: list(HappyBean), crazyHappyValue: 'v', hasDrawIndexList: arr('v') },
    4045: { activityId: 'v', crazyHappyInfo: list(HappyBean), crazyHappyValue: 'v' },
    4046: { activityId: 'v', hasDrawIndexList: arr('v') },
    4048: { activityId: 'v', point: 'v' },
    4049: { activityId: 'v', totalCount: 'v' },
    4050: { activityId: 'v', beginTime: 'v', endTime: 'v', hasAttend: 'b', hasDrawList: arr('v') },
    4053: { activityId: 'v', hasIndexList: arr('v') },
    4054: {
      growTrailDailyInfos: list(TrailBean),
      growTrailFinalInfos: list({ index: 'v', rewardState: 'v' }),
      completeCount: 'v',
      activityId: 'v',
    },
    4055: { growTrailDataBean: opt(TrailBean), completeCount: 'v', activityId: 'v' },
    4058: { activityId: 'v', index: 'v' },
    4059: null,
    4061: { activityId: 'v', cfgIdList: arr('v') },
    4064: list({ recycleCfgId: 'v', times: 'v' }),
    4065: list({ recycleCfgId: 'v', times: 'v', status: 'v' }),
    4066: opt({ recycleCfgId: 'v', times: 'v' }),
    4068: { show: 'v', activityId: 'v' },
    4070: 'v',
    4071: { result: 'v', activityId: 'v' },
    4072: list({ name: 's', cfgId: 'v', time: 'L' }),
    4073: { rewarCount: 'v', endTime: 'L' },
    4074: 'v',
    4076: { specialDay: 'v', activityId: 'v' },
    4078: opt({ recycleCfgId: 'v', times: 'v', status: 'v' }),
    4079: { activityId: 'v', huntCount: 'v' },
    4082: { activityId: 'v', fightValue: 'v' },
    4083: { activityId: 'v', fightValue: 'v' },
    4084: { jiFen: 'v', activityId: 'v' },
    4085: { totalRechargeCount: 'v', currentDrawRewardCount: 'v', activityId: 'v' },
    4087: { alreadyExtractIndex: arr('v'), canDrawCount: 'v', extraRechargeCount: 'v', activityId: 'v', turn: 'v' },
    4089: list(MidAutumnBean),
    4091: list(MidAutumnBean),
    4092: 'v',
    4093: { activityId: 'v', alreadyRewardCount: 'v', currentRechargeCount: 'v', canRewardCount: 'v' },
    4095: { activityId: 'v', totalRechargeCount: 'v', state: 'v', cfgId: 'v', count: 'v' },
    4096: 's',
    4098: { configId: 'v', reward: list(ItemBean) },
    4099: list({ type: 'v', count: 'v' }),
    4101: {
      myRank: 'v',
      myScore: 'v',
      period: 'v',
      rankList: list({ rid: 'L', name: 's', score: 'v', rank: 'v', serverName: 's', unionName: 's', simpleInfo: opt(RoleShowBean) }),
    },
    4102: { offStoreItemList: list({ seat: 'v', offStoreId: 'v', state: 'v' }), freeTime: 'L' },
    4106: {
      activityId: 'v',
      huoyue: 'v',
      dayInfoList: list(DayGoalBean),
      cfgList: arr('v'),
      activeList: arr('v'),
      activityReward: list(DayRewardBean),
    },
    4108: { activityId: 'v', day: 'v', group: 'v', cfgId: 'v', completeCount: 'v', total: 'v', rewardState: 'v' },
    4109: arr('v'),
    4110: arr('v'),
    4111: { activityId: 'v', giftBean: list({ cfgId: 'v', rewardCount: 'v' }), tokenBean: list({ cfgId: 'v', state: 'v' }) },
    4113: { activityId: 'v', hasDrawCount: 'v', totalCount: 'v' },
    4114: {
      activityId: 'v',
      giftBean: list({ cfgId: 'v', rewardCount: 'v' }),
      tokenBean: list({ cfgId: 'v', state: 'v' }),
      totalCount: 'v',
      allReward: 'v',
    },
    4116: 'v',
    4117: 'v',
    4118: { activityId: 'v', bean: opt(MergeBean) },
    4119: { activityId: 'v', list: list(MergeBean) },
    4122: { activityId: 'v', isPaid: 'b', miLingBeanList: list({ id: 'v', freeRewardState: 'b', payRewardState: 'b' }) },
    4123: { activityId: 'v', infoList: list({ id: 'v', CanReward: 'b', maxRewardCount: 'v', curRewardCount: 'v' }) },
    4125: 'v',
    4126: { activityId: 'v', beanList: list({ cfgId: 'v', changeCount: 'v' }), count: 'v' },
    4128: { activityId: 'v', totalScore: 'v', fangZhouInfoList: list({ index: 'v', curCount: 'v', curPersonCount: 'v' }) },
    4130: { activityId: 'v', totalScore: 'v', fangZhouInfoBean: opt({ index: 'v', curCount: 'v', curPersonCount: 'v' }) },
    4131: list({ activityId: 'v', endTime: 'v' }),
    4133: { activityId: 'v', eggPos: 'v', item: opt(ItemBean), num: 'v' },
    4134: { activityId: 'v', rewardList: list(EggBean), allReward: list(ItemBean), count: 'v' },
    4135: { activityId: 'v', storeids: arr('v') },
    4136: 'v',
    4137: { activityId: 'v', cardInfoList: list({ cardId: 'v', type: 'v', expiredTime: 'v', isDailyReward: 'b' }) },
    4139: 'v',
    4140: { activityId: 'v', value: 'v', turn: 'v', reward: arr('v'), count: 'v' },
    4143: { itemList: list(ItemBean), value: 'v', count: 'v' },
    4145: { activityId: 'v', count: 'v' },
    4146: { activityId: 'v', isPaid: 'b', rewardTokenBeanList: list(TokenBean) },
    4148: { activityId: 'v', miLingid: 'v', process: 'v', freeRewardState: 'v', payRewardState: 'v' },
    4149: { createCount: 'v', rewardState: 'v' },
    4151: { activityId: 'v', bean: opt({ index: 'v', itemId: 'v', itemCount: 'v' }) },
    4152: { activityId: 'v', beans: list({ index: 'v', itemId: 'v', itemCount: 'v' }) },
    4153: 'v',
    4155: { activityId: 'v', buyCount: 'v', turnCount: 'v', totalCount: 'v', turnId: 'v', turn: 'v' },
    4157: { activityId: 'v', index: 'v', items: list(ItemBean) },
    4159: { statue: 'v', serverName: 's', roleName: 's', rid: 'L', isReward: arr('v'), resetTime: 'v', openDayTime: 'v' },
    4162: { recharge: 'v', list: list({ name: 's', recharge: 'v' }) },
    4166: { dailyRecharge: 'v', totalRecharge: 'v' },
    4169: { sid: 'v', info: opt(RoleShowBean), count: 'v' },
    4171: 'v',
    4174: { remainTime: 'v', vipTime: 'L', count: 'v', itemIds: list(ItemLongBean), hangId: 'v', nowId: 'v', offTime: 'v' },
    4176: { activityId: 'v', floor: 'v', special1: arr('v'), special2: arr('v'), nextIndex: 'v', cellBeans: list(CellBean) },
    4178: { activityId: 'v', index: 'v', nextIndex: 'v', cellBean: opt(CellBean), baoji: 'v' },
    4180: { activityId: 'v', type: 'v', special: arr('v') },
    4183: { activityId: 'v', nextIndex: 'v', cellBeans: list(CellBean), baojis: arr('v') },
    4185: list({ activityId: 'v', time: 'v' }),
    4186: { activityId: 'v', itemList: list(ItemBean), count: 'v', limitCount: 'v' },
    4189: { count: 'v', time: 'v', activityId: 'v' },
    4190: { activityId: 'v', reward: list({ cfgId: 'v', count: 'v', debrisId: 'v', debris: 'v' }) },
    4191: { cfgId: 'v', time: 'v', buyCount: 'v', activityId: 'v', isBuy: 'v', timeOut: arr('v'), startTime: 'v' },
    4195: {
      activityId: 'v',
      days: 'v',
      hasBuyByItem: 'b',
      hasBuyByZhiGou: 'b',
      rewardList: list({ cfgId: 'v', free: 'b', lingFu: 'b', zhiGou: 'b' }),
    },
    4198: { activityId: 'v', gifts: arr('v'), haveBox: 'b', goalList: list(GoalBean) },
    4199: { activityId: 'v', count: 'v', luckStar: 'v', activeStar: arr('v') },
    4200: {
      activityId: 'v',
      beanList: list({
        type: 'v',
        day: 'v',
        reward: arr('v'),
        isActive: 'v',
        goalList: list({ type: 'v', overtime: 'v', goal: opt(GoalBean) }),
      }),
      otherReward: 'v',
    },
    4203: { activityId: 'v', hasReward: 'v', day: 'v', count: 'v', coinCount: 'v' },
    4204: { activityId: 'v', buyCount: 'v', turnId: 'v' },
    4205: { activityId: 'v', index: 'v', items: list(ItemBean) },
    4207: list(ItemBean),
    4208: list({ type: 'v', count: 'v' }),
    4209: { activityId: 'v', rewards: arr('v'), selectItem: 'v', itemCount: list(ItemBean) },
    4212: list(ItemBean),
    4213: {
      activityId: 'v',
      flushList: arr('v'),
      buyCountList: arr('v'),
      flushTime: 'v',
      totalCount: arr('v'),
      flushcount: 'v',
      rate: 'v',
    },
    4215: { activityId: 'v', cfgId: 'v', buyCount: 'v', totalCount: 'v' },
    4253: { activityId: 'v', trolleyInfoList: list({ trolleyId: 'v', count: 'v' }) },
    4254: { activityId: 'v', myTrolleyList: list({ trolleyId: 'v', count: 'v' }), discountPrice: 'v' },
    4257: { count: 'v', racharge: 'v', activityId: 'v' },
    4261: { activityId: 'v', rechargeList: list({ rechargeId: 'v', time: 'v' }) },
    4262: {
      activityId: 'v',
      turn: 'v',
      time: 'v',
      beanList: list({ group: 'v', day: 'v', rewardList: arr('v'), bigRewardList: arr('v') }),
    },
    4265: 'v',
    4267: { activityId: 'v', beans: list({ num: 'v', display: 'v', count: 'v', isPaid: 'v' }) },
    4268: { activityId: 'v', num: 'v', index: 'v' },
    4269: { activityId: 'v', BeanList: list({ rechargeId: 'v', count: 'v', reward: arr('v'), buyCount: 'v' }) },
    4271: { activityId: 'v', isBuy: 'b', hasGift: 'b', goalList: list({ goalId: 'v', state: 'v', now: 'v' }) },
    4273: { activityId: 'v', turn: 'v', turnList: arr('v') },
    4275: { activityId: 'v', isReward: 'v' },
    4277: { activityId: 'v', RecordList: list({ name: 's', itemId: 'v', time: 'v' }) },
    4279: list({ activity: 'v', giftList: list({ purchaseId: 'v', startTime: 'v' }) }),
    4280: { activityId: 'v', curRound: 'v', luckNum: 'v', getRewards: arr('v'), rewardOrder: arr('v') },
    4283: { activityId: 'v', rank: 'v', timeOut: 'v', isReward: 'v' },
    4284: { activityId: 'v', turn: 'v', endTime: 'v', goalList: list(GoalBean) },
    4286: { activityId: 'v', finishList: list({ index: 'v', isReward: 'v' }), resetCount: 'v' },
    4290: { activityId: 'v', eggPos: 'v', item: opt(ItemBean), num: 'v' },
    4291: { activityId: 'v', rewardList: list(EggBean), allReward: list(ItemBean), surplusRmb: 'v' },
    4292: {
      activityId: 'v',
      isPaid: 'b',
      rewardTokenBeanList: list({
        miLingid: 'v',
        process: 'v',
        freeRewardState: 'v',
        payRewardState: 'v',
        freeReward: list(ItemLongBean),
        payReward: list(ItemLongBean),
      }),
    },
    4294: { activityId: 'v', miLingid: 'v', process: 'v', freeRewardState: 'v', payRewardState: 'v' },
    4295: {
      activityId: 'v',
      beginTime: 'v',
      endTime: 'v',
      hasAttend: 'b',
      hasDrawList: arr('v'),
      rewardList: list(DayRewardBean),
      totalRewardList: list(ItemLongBean),
    },
    4297: { activityId: 'v', count: 'v' },
    4302: { activityId: 'v', goalBean: list(GoalBean), rechargeList: list({ cfgId: 'v', count: 'v' }), score: 'v', quota: 'v', count: 'v' },
    4303: { activityId: 'v', roleBean: list({ sid: 'v', name: 's', rid: 'L', time: 'v' }) },
    4305: {
      activityId: 'v',
      floor: 'v',
      turnList: list({ index: 'v', itemId: 'v', count: 'v', cfgId: 'v' }),
      specialCfgId: 'v',
      specialIndex: 'v',
      spList: list({ cfgId: 'v', count: 'v' }),
    },
    4310: { activityId: 'v', cellBeans: list({ index: 'v', itemId: 'v', count: 'v', cfgId: 'v' }) },
    4311: list(ItemBean),
    4313: list({ cfgId: 'v', state: 'v' }),
    4317: {
      activityId: 'v',
      turn: 'v',
      floor: 'v',
      turnList: list({ floor: 'v', list: list({ ItemId: 'v', count: 'v', isSpecial: 'v', isHas: 'v', index: 'v' }) }),
      specialCfgId: 'v',
      spList: list({ cfgId: 'v', count: 'v' }),
    },
    4318: { activityId: 'v', cellBeans: list(ItemBean) },
    4320: {
      activityId: 'v',
      isPaid: 'b',
      isPaidHight: 'b',
      miLingBeanList: list({ id: 'v', freeRewardState: 'b', payRewardState: 'b', hightPayRewardState: 'b' }),
    },
    4321: { activityId: 'v', rechargeMoney: 'v', duplicateInfo: list({ duplicateId: 'v', count: 'v' }) },
    4322: { activityId: 'v', rechargeMoney: 'v', chooseInfo: list({ group: 'v', cfgId: 'v' }) },
    4324: { activityId: 'v', level: 'v', hasReward: arr('v'), rechargeList: arr('v') },
    4326: { activity: 'v', isBuy: 'v' },
    4331: {
      activityId: 'v',
      bingoBeanList: list({ x: 'v', y: 'v', goalId: 'v', count: 'v' }),
      rewardX: arr('v'),
      rewardY: arr('v'),
      totalReward: 'v',
    },
    4345: { activity: 'v', packList: list(PackBean) },
    4346: { activity: 'v', list: list({ id: 'v', hasCount: 'v' }) },
    4347: { activity: 'v', hasRewardList: arr('v') },
    4351: { activity: 'v', count: 'v', turn: 'v', list: arr('v') },
    4352: list(ItemBean),
    4354: { activity: 'v', count: 'v', list: arr('v') },
    4356: { activity: 'v', list: arr('v') },
    4357: list({ cfgId: 'v', startTime: 'L', endTime: 'L' }),
    4358: {
      list: list({
        goalId: 'v',
        count: 'v',
        state: 'v',
        mustReward: list(ItemBean),
        chooseReward: list({ cfgId: 'v', itemId: 'v', count: 'v', choosing: 'v' }),
        index: 'v',
      }),
      curTurn: 'v',
      activityId: 'v',
    },
    4361: { activityId: 'v', goalList: list(GoalBean), score: 'v', scoreReward: arr('v') },
    4364: { activityId: 'v', money: 'v', dayMoney: 'v' },
    4367: list({ type: 'v', activityId: arr('v') }),
    4368: { activityId: 'v', dropCount: 'v', count: 'v', countLimit: 'v', itemList: list(ItemBean) },
    4370: { activity: 'v', packList: list(PackBean) },
    4372: { activity: 'v', value: 'v' },
  },
  out: {
    1: ['v', 'v', 'v', 'v'], // activity id, goal type, goal, 1
    3: ['v'], // asks for the goals of a group
    9: ['v'], // activity id
    27: ['v'], // activity id
    30: ['v'], // activity id
    51: ['v', 'v'], // activity id, day
    77: ['v'], // row id
    88: ['v'], // activity id
    107: ['v', 'v'], // 1, index
    115: ['v', 'v'], // 1, row id
    121: ['v', 'v'], // token row id, 0 free or 1 paid
    124: ['v'], // row id
    127: ['v'], // exchange row id
    129: ['v', 'v'],
    132: ['v', 'v'], // activity id, egg position
    138: ['v'], // month card id
    141: ['v', 'v'], // activity or row id, a number
    142: ['v', 'v'], // activity id, line
    144: ['v'], // a fixed number: 61201
    147: ['v', 'v'], // pass row id, 0 normal reward / 1 special reward
    150: ['v'], // activity id
    154: [],
    156: ['v'], // activity id
    158: ['s'], // name text
    160: ['v', 'v'], // activity id, amount
    161: [],
    163: [],
    164: [],
    165: [],
    167: [],
    168: [],
    170: [],
    172: ['v'], // 1 or 0
    173: ['v'], // selected row id
    175: [],
    177: ['v', 'v'], // activity id, index
    179: ['v', arr('v')], // activity id, -
    181: ['v'], // activity id
    182: ['v'], // activity id
    184: ['v'], // activity id
    187: ['v', 'v'], // activity id, row id
    188: ['v', 'v'], // activity id, draw count
    192: ['v', 'v'], // gift row id, activity id
    193: ['v'], // activity id
    194: ['v', 'v'], // reward row id, reward column
    196: ['v', 'v'], // row id, index
    197: ['v'], // activity id
    201: ['v', 'v', 'v', 'v'], // id, type, `overtime` of the row, 0
    202: ['v'], // activity id
    206: ['v', 'v'], // 0, button
    210: ['v'], // activity id
    211: ['v', 'v'], // activity id, item id of the chosen big reward
    214: ['v', 'v'], // activity id, store row id
    216: ['v'], // activity id
    255: ['v', 'v'],
    256: ['v'], // activity id
    258: ['v'], // activity id
    259: ['v', 'v'], // type of the selected tab, activity id
    260: ['v', 'v'], // row id, index
    263: ['v', 'v', 'v', 'v'], // activity id, type, group, day
    264: ['v'], // activity id
    266: ['v', 'v'], // activity id, the page's `zhuanpanNum`
    270: ['v', 'v', 'v'], // activity id, purchase id, time
    272: ['v'], // activity id
    274: ['v'], // activity id
    276: ['v'], // activity id
    278: ['v'], // activity id
    281: ['v', 'v'], // activity id, draw count  or the index of the pressed draw button
    282: ['v'], // activity id
    285: ['v', 'v', 'v'], // activity id, turn, goal id
    287: ['v', 'v'], // activity id, reward index
    288: ['v', 'v'], // activity id, draw count
    289: ['v', 'v'], // activity id, egg position
    293: ['v', 'v'], // pass row id, 0 normal reward / 1 special reward
    296: ['v', 'v'], // activity id, day
    298: ['v'], // activity id
    299: ['v'], // activity id
    300: ['v'], // activity id
    301: ['v', 'v'], // activity id, goal row id
    303: ['v'], // activity id
    304: ['v', 'v'], // activity id, value of the multiple box that was switched
    306: ['v'], // activity id
    307: ['v', 'v'], // activity id, selected row id
    308: ['v', 'v'], // activity id, index
    309: ['v'], // activity id
    312: ['v'], // activity id
    314: ['v', 'v'], // activity id, store row id
    315: ['v'], // activity id
    316: ['v', 'v'], // activity id, selected row id
    319: ['v', 'v'], // token row id, reward kind
    323: ['v'], // reward row id
    325: ['v'], // row id
    332: ['v', 'v'], // activity id, row id
    344: ['v', 'v'], // activity id, row id
    348: ['v', 'v'], // activity id, selected type
    349: ['v'], // activity id
    350: ['v'], // activity id
    353: ['v'], // activity id
    355: ['v', 'v'], // activity id, 0 or 1
    359: ['v', 'v', 'v'], // activity id, goal id, choice
    360: ['v', 'v'], // activity id, goal id
    362: ['v', 'v'], // activity id, row id
    363: ['v'], // activity id
    365: ['v'], // activity id
    366: ['v', 'v'], // 1, activity id
    369: ['v', 'v'], // activity id, pack row id
    371: ['v', 'v'], // activity id, goal id
  },
});
