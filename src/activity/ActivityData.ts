import { cm } from '../core/live';
import { DataBase } from '../data/DataBase';
import type { Long } from '../net/Long';
import type { In } from '../net/records';
import { claims } from './store/claims';
import { draws } from './store/draws';
import type { Fields } from './store/fields';
import { funds } from './store/funds';
import { groups } from './store/groups';
import { type LastMessages, lastMessages, noMessages } from './store/lastMessages';
import { openings } from './store/openings';
import { packs } from './store/packs';
import { passes } from './store/passes';
import { services } from './store/services';
import { trackers } from './store/trackers';
import { type Kept, nothingKept, writers } from './store/writers';

declare module '../data/gd' {
  interface Gd {
    activity: ActivityData;
  }
}

/** An activity and its goals. */
export interface ActivityBean {
  activityId: number;
  goalBean: GoalBean[];
}

/** A goal: state 0 is open, 1 can be claimed, 2 is claimed. */
export interface GoalBean {
  goalType: number;
  goal: number;
  rewardState: number;
  leftCount: number;
  now: Long;
  total: Long;
}

const parts = [claims, draws, funds, groups, lastMessages, openings, packs, passes, services, trackers, writers];
type Parts = typeof claims &
  typeof draws &
  typeof funds &
  typeof groups &
  typeof lastMessages &
  typeof openings &
  typeof packs &
  typeof passes &
  typeof services &
  typeof trackers &
  typeof writers;

/** What the files beside add to the class. */
export interface ActivityData extends Parts, Kept, LastMessages, Fields {}

/** The state of every activity. What changes it stands in store/, by concern. */
// biome-ignore lint/suspicious/noUnsafeDeclarationMerging: the operations are put on the prototype below
export class ActivityData extends DataBase {
  override readonly news = {
    weekend: 30,
    addButtons: 73,
    wheel: 116,
    discount: 120,
    eggs: 121,
    eggOpened: 122,
    master: 123,
    masterGifts: 124,
    sevenDays: 125,
    masterGarments: 126,
    packs: 128,
    discountShop: 129,
    firstGroup: 133,
    rent: 147,
    hints: 151,
    granted: 212,
    burdens: 213,
    rebuild: 214,
    activity: 215,
    goal: 216,
    goalBeside: 217,
    ranks: 218,
    loginDays: 219,
    weeklyCharge: 220,
    finalReward: 225,
    dial: 227,
    turntable: 228,
    turntableResult: 229,
    exchangeGroup: 230,
    shopGroup: 232,
    lucky: 233,
    ownRank: 234,
    days: 235,
    huntGifts: 236,
    singleLimits: 249,
    singleLimit: 250,
    recycleLog: 252,
    recycled: 253,
    recycleCounts: 254,
    blessing: 439,
    blessed: 440,
    recycleGifts: 643,
    investments: 825,
    hunts: 833,
    wheelShown: 845,
    huntCount: 867,
    decree: 873,
    decreeBeside: 874,
    bossWelfare: 875,
    celebration: 876,
    oneRecharge: 877,
    exchanges: 878,
    pass: 881,
    investmentButton: 884,
    investmentTaken: 885,
    singleLimitButton: 886,
    specialBoss: 895,
    founded: 896,
    cards: 906,
    monthCards: 943,
    hostButton: 944,
    refining: 947,
    refined: 948,
    sheep: 949,
    sheepFinished: 950,
    critResult: 962,
    crit: 963,
    naming: 964,
    namingMoney: 965,
    namingRanks: 966,
    namingLook: 967,
    offline: 969,
    cardPages: 971,
    cardTurned: 972,
    cardBonus: 973,
    newCards: 974,
    newCardTurned: 975,
    started: 983,
    treasureDay: 989,
    gifts: 990,
    huntCards: 993,
    huntCardResult: 994,
    cardEffects: 995,
    passPanel: 999,
    sponsors: 1005,
    starGift: 1011,
    investment: 1012,
    dailyRecharge: 1013,
    newCritResult: 1014,
    newCrit: 1015,
    boxPrizes: 1017,
    boxCounts: 1018,
    capsules: 1019,
    capsulePrizes: 1020,
    cart: 1046,
    subsidies: 1051,
    mergedShop: 1052,
    assistants: 1086,
    consecutive: 1090,
    giftCounts: 1092,
    lifelongCard: 1103,
    prizeWheel: 1104,
    prizeWheelLog: 1105,
    purchaseGift: 1106,
    luckyHunt: 1112,
    packBox: 1113,
    rechargeSum: 1114,
    rechargeRewards: 1158,
    koi: 1160,
    koiWinners: 1161,
    reminders: 1168,
    wishTree: 1173,
    rechargeOptions: 1198,
    returning: 1202,
    carefree: 1205,
    packConditions: 1206,
    conditionPacks: 1207,
    repeated: 1212,
    bigReward: 1213,
    dailyDial: 1214,
    dailyDialResult: 1215,
    freeDial: 1217,
    doubledGoals: 1218,
    dailyReward: 1222,
    chosenRewards: 1232,
    monsterMoney: 1238,
    settings: 1246,
    bingo: 1247,
    antiques: 1250,
    critWheel: 4267,
    critWheelResult: 4268,
  } as const;

  activitygroups: Record<number, Record<number, ActivityBean>> = {}; // group -> activity -> its goals
  conditionActivity: Record<number, { activityId: number; beginTime: number; endTime: number }> = {};
  activityType14: Record<number, number> = {};
  activityType29: Record<number, { cfgId: number; startTime: Long; endTime: Long }> = {};
  activityTimeInfo: Record<number, number> = {};
  /** The welfare box that was opened last. */
  welFareBoxIndex = 0;
  megerTime = 0;
  activityfinal: Record<number, number> = {};
  timelimits: Record<number, { time: number; state: number }> = {};
  isFirstOpenLim: Record<number, boolean> = {}; // seen today
  isFirstOpenZn: Record<number, boolean> = {}; // seen since the start
  grouptimes: Record<number, number> = {}; // how often the hub was opened, by the button of its group
  repeatGoalData: Record<number, Record<number, number>> = {}; // by activity and goal
  showAdvanceBtns: number[] = [];
  khsqLefttime = 0;
  mfLBState: unknown = 0;
  yupeiLv = 0;
  baozhuLv = 0;
  xunzhangLv = 0;
  xunbaoSum: Record<number, number> = {};
  MonthCardDic?: Record<number, { cardId: number; type: number; expiredTime: number; isDailyReward: boolean }>;
  limitGiftInfo: Record<number, Partial<In<4191>> & Pick<In<4191>, 'timeOut' | 'time' | 'isBuy'>> = {}; // offers by activity
  newCardFloor: Record<number, number> = {};
  wishTreeTurn: Record<number, number> = {};
  zanZhuData?: { level: number; hasReward?: boolean };
  /** States of gifts by activity and gift: the pages of both kinds are open only while the server has sent some. */
  sTokenBean: Record<number, Record<number, number>> = {};
  dayTokenBean: Record<number, Record<number, number>> = {};
  /** By kind of page and activity: 1 while the reward of an investment waits. */
  touZiRewardFlag?: Record<number, Record<number, number>>;
  /** Whether a platform leads players back to the game: 1 it may, 2 a reward waits. */
  zfb_homePageState = 0;
  zfb_blackFlowState = 0;
  /** Asks before a reward is chosen, until the player wants no more questions. */
  isShowClickBox = true;
  /** Funds that were paid for. */
  payTZHasBought: number[] = [];

  constructor() {
    super();
    Object.assign(this, nothingKept(), noMessages(), { bFirstThreeDayTouZi: true, mergeServerGoals: {} });
  }

  /** The record of a goal; none while the server has sent none. */
  getActivityBean(activityId: number, goal: number, goalType: number): GoalBean | undefined {
    const group = cm.activitys[activityId]?.group;
    const activity = group === undefined ? undefined : this.activitygroups[group]?.[activityId];
    return activity?.goalBean.find(one => one.goal === goal && one.goalType === goalType);
  }

  /** A fund stays open for those who paid for it. */
  checkShowPayTZByAid(activityId: number): boolean {
    return this.payTZHasBought.includes(activityId);
  }
}

for (const part of parts) Object.defineProperties(ActivityData.prototype, Object.getOwnPropertyDescriptors(part));
