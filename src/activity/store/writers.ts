import { gd } from '../../core/live';
import { present } from '../../core/present';
import type { In } from '../../net/records';
import type { ActivityData } from '../ActivityData';
import type { ActivityNews } from './news';

/** Numbers by activity. */
interface Numbers {
  weeklyTotalCharges: Record<number, number>;
  xunbaoTimes: Record<number, number>;
  yuanbaoNum: Record<number, number>;
  loginDays: Record<number, number>;
  myRankdata: Record<number, number>;
  suitPowers: Record<number, number>;
  ShenBingPowers: Record<number, number>;
  dailyRebateDays: Record<number, number>;
  selfRankInfo: Record<number, number>;
}

/** The last message of a kind. */
interface Messages {
  recycleLog?: In<4072>;
  offstore?: In<4102>;
  xunbaoCount?: number;
  createUnionInfo?: In<4149>;
  zaraGuanmingMoneyInfo?: In<4166>;
  zaraGuanmingMoneyInfoArr?: In<4162>;
  zaraGuanmingRoleInfo?: In<4169>;
  burdenInfo?: In<4099>;
}

/** What the messages of this file leave in the store. */
export interface Kept extends Numbers, Messages {
  /** Rankings by group and activity. */
  activityranks: Record<number, Record<number, Ranking> | undefined>;
  weekendMaster: Record<number, In<4113>>;
  remindList: Record<number, number>;
  sheepRewardStatus?: number;
  /** Days with a purchase of gift boxes, and whether the great reward for all of them was taken: of the last activity told. */
  buyGiftDay?: number;
  dayGiftAllReward?: number;
}

export type Ranking = In<4005>['rankInfoBeanList'][number] & object;

/** Keeps one number of a message for its activity, and tells of it with the message. */
const number = <Part extends string>(field: keyof Numbers, part: Part, news?: ActivityNews) =>
  function (this: ActivityData, record: { activityId?: number; activity?: number } & { [P in Part]: number }): void {
    this[field][record.activityId ?? record.activity ?? 0] = record[part];
    if (news) this.tell(news, record);
  };

/** Keeps a whole message. */
const whole = <Field extends keyof Messages>(field: Field, news: ActivityNews) =>
  function (this: ActivityData, record: Messages[Field]): void {
    Object.assign(this, { [field]: record });
    this.tell(news);
  };

/** Nothing shows what these messages bring. */
const unused = (_record: unknown): void => undefined;

/** Messages that are only kept for the pages that read them. */
export const writers = {
  updateWeeklyChargeNum: number('weeklyTotalCharges', 'totalNum', 'weeklyCharge'),
  updateHuntGiftNum: number('xunbaoTimes', 'num', 'huntGifts'),
  updateCostYuanbao: number('yuanbaoNum', 'num', 'ownRank'),
  updateLogindays: number('loginDays', 'num', 'loginDays'),
  updataRankData: number('myRankdata', 'rankParam', 'ownRank'),
  updateSuitPowers: number('suitPowers', 'fightValue', 'ownRank'),
  updateShenBingPowers: number('ShenBingPowers', 'fightValue', 'ownRank'),
  updateDailyRebateDay: number('dailyRebateDays', 'days', 'days'),
  udpateRankSelfInfo: number('selfRankInfo', 'value', 'ownRank'),

  /** The level of the auspicious sponsorship, and whether its reward was taken. */
  updateZanZhu(record: In<217003>): void {
    this.zanZhuData = record;
    this.tell('sponsors');
  },

  /** How often each gift box of an activity was taken in its period, and the states of its days. */
  updateEveryDayGift({ activityId, giftBean, tokenBean, totalCount, allReward }: In<4114>): void {
    const taken = Object.fromEntries(present(giftBean).map(bean => [bean.cfgId, bean]));
    const states = Object.fromEntries(present(tokenBean).map(({ cfgId, state }) => [cfgId, state]));
    this.dayGiftBean = { ...this.dayGiftBean, [activityId]: { ...this.dayGiftBean?.[activityId], ...taken } };
    if (Object.keys(states).length > 0) this.dayTokenBean[activityId] = { ...this.dayTokenBean[activityId], ...states };
    this.buyGiftDay = totalCount;
    this.dayGiftAllReward = allReward;
    this.tell('packs', activityId);
  },

  getRecycleLog: whole('recycleLog', 'recycleLog'),
  updateoffstore: whole('offstore', 'discountShop'),
  updateXunbaoCount: whole('xunbaoCount', 'huntCount'),
  updateCreateUnionInfo: whole('createUnionInfo', 'founded'),
  getZaraGuanmingMoney: whole('zaraGuanmingMoneyInfo', 'namingMoney'),
  getZaraGuanmingMoneyArr: whole('zaraGuanmingMoneyInfoArr', 'namingRanks'),
  getZaraGuanmingRoleInfo: whole('zaraGuanmingRoleInfo', 'namingLook'),
  updateBurden: whole('burdenInfo', 'burdens'),

  setFangzhouInfo: unused,
  updateFangzhouInfo: unused,
  setActBossInfo: unused,
  updateLuckTreasure: unused,
  updateAllSerHelp: unused,
  updateHefuBossJf: unused,
  updateBossKill: unused,
  setSbkUnionInfo: unused,
  updateBossJiFen: unused,
  updateUnlimitReward: unused,

  updateActivityRanks(record: In<4005>): void {
    const rankings = present(record.rankInfoBeanList);
    this.activityranks[record.groupId] = Object.fromEntries(rankings.map(one => [one.activityId, one]));
    this.tell('ranks', record);
  },
  getGodBless(record: In<4073>): void {
    this.tell('blessing', record);
  },
  getSheepReward({ count }: In<4145>): void {
    this.sheepRewardStatus = count;
    this.tell('sheep');
  },
  updateWeekendMaster(record: In<4113>): void {
    this.weekendMaster[record.activityId] = record;
  },
  getZaraGuanming(record: In<4159>): void {
    this.zaraGuanmingInfo = record;
    this.zaraGuanmRewards = Object.fromEntries(record.isReward.map(id => [id, true]));
    this.tell('naming');
  },
  updateRemindList(list: In<4313>): void {
    for (const { cfgId, state } of present(list)) this.remindList[cfgId] = state;
    this.tell('reminders');
  },
  updateActivityAntique(record: In<4368>): void {
    (this.activityAntique ??= {})[record.activityId] = record;
    gd.angler.checkAntiqueHit();
    this.tell('antiques');
  },

  // Recycling, by its row
  setRecycleInfo(list: In<4064>): void {
    this.recycleArr = Object.fromEntries(present(list).map(one => [one.recycleCfgId, one]));
    this.tell('recycling');
  },
  changeRecycle(record: In<4066>): void {
    if (!record) return;
    (this.recycleArr ??= {})[record.recycleCfgId] = record;
    this.tell('recycling');
  },
  setSingleLimitInfo(list: In<4065>): void {
    this.singleLimitArr = Object.fromEntries(present(list).map(one => [one.recycleCfgId, one]));
    this.tell('singleLimits');
  },
} satisfies ThisType<ActivityData>;

/** The store before any message. */
// biome-ignore format: a list, in lines that belong together
export const nothingKept = (): Kept => ({
  weeklyTotalCharges: {}, xunbaoTimes: {}, yuanbaoNum: {}, loginDays: {}, myRankdata: {}, suitPowers: {}, ShenBingPowers: {},
  dailyRebateDays: {}, selfRankInfo: {}, activityranks: {}, weekendMaster: {}, remindList: {},
});
