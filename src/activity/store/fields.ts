import type { PaidDays } from '../../hud/activity/groupDots';
import type { In } from '../../net/records';
import type { GoalBean } from '../ActivityData';
import type { PassLevel } from '../hints/passes';

type Goal = Partial<GoalBean> & Pick<GoalBean, 'rewardState'>;

/** What the store keeps for pages and red dots that read it by itself. */
export interface Fields {
  bFirstThreeDayTouZi?: boolean;
  threeDayTouZiData?: Record<number, (Pick<In<4200>, 'otherReward'> & Partial<In<4200>>) | undefined>;
  wuyouGift?: Record<number, number>;
  juBaoPenHint?: boolean;
  ContractLevel?: number;
  starGiftInfo?: Record<number, In<4199> | undefined>;
  rechargeRewardInfo?: Record<number, number>;
  lianchongData?: Record<number, { turn: number; time?: number } | undefined>;
  lianchongBean?: Record<number, Record<number, PaidDays | undefined> | undefined>;
  LuxuryExchargeDic?: Record<number, { cfgId: number; changeCount: number }[]>;
  /** The limited surprise has opened by itself in this run. */
  xsjxShow?: boolean;
  /** Charges from 3 to 4, by activity group; begun anew when a group's tab is asked for. */
  charge3to4?: Record<number, object>;
  /** Daily packs that were taken, by activity and row. */
  dayGiftBean?: Record<number, Record<number, { rewardCount: number }>>;
  /** Seven-day goals by activity, as their message brings them. */
  sevenDayInfo?: Record<number, In<4034>>;
  /** Recycling: how often a row was used, and for single pieces whether its reward waits (1). */
  recycleArr?: Record<number, { recycleCfgId: number; times: number }>;
  singleLimitArr?: Record<number, { recycleCfgId: number; times: number; status: number }>;
  twoBoxCntData?: Record<number, { count: number }>;
  /** Exchanges of the treasure vault: allowed and used today. */
  limitCount?: number;
  dbcount?: number;
  /** The master trial by activity, and its boxes that were taken. */
  masterTrial?: Record<number, { huoyue: number }>;
  masterTrialGar?: Record<number, 1>;
  /** Battle passes by activity and level, and which of them are bought. */
  KaoshangdDic?: Record<number, Record<number, PassLevel>>;
  buyKaoshangDic?: Record<number, number | boolean>;
  /** Lifelong cards: bought, the gift taken, and goals whose state 1 can be claimed. */
  lifelongCardData?: Record<number, { isbuy: boolean; isget: boolean; goalList: { goalId: number; state: number; now: number }[] }>;
  /** Rented equipment: the gifts bought, and whether the final one was taken. */
  hasBuyGifts?: Record<number, number[]>;
  szzlGiftInfo?: Record<number, number | boolean>;
  /** The points of an activity, the rewards taken for them, and its goals by id. */
  doubleGoalsData?: Record<number, { score: number; scoreReward: number[] } & Record<number, Goal | undefined>>;
  /** What broken eggs held, by activity and place; some hold nothing. */
  goldEggInfor?: Record<number, Record<number, { itemId: number; count: number } | null>>;
  /** The capsule machine: what was drawn, and what is left. */
  niuDanData?: { rewards: number[]; itemCount: { itemId: number; count: number }[]; selectItem: number };
  /** Attempts by activity and instance. */
  fuLiBossData?: Record<number, Record<number, number>>;
  shengDianData?: { level: number; hasReward: number[] };
  /** Naming the zone: who may do it, what was paid for it, and the rewards taken. */
  zaraGuanmingInfo?: Partial<In<4159>> & Pick<In<4159>, 'statue' | 'rid'>;
  zaraGuanmRewards?: Record<number, boolean>;
  /** Treasure boxes by activity; a `timeOut` of -1 never ends. */
  baibaoxiangInfo?: Record<number, { activityId: number; rank?: number; timeOut: number; isReward: number | boolean }>;
  rechangeOptData?: Record<number, { rechargeMoney: number }>;
  /** What was chosen, by activity and amount. */
  rechangeOptReward?: Record<number, Record<number, number>>;
  activityAntique?: Record<number, { count: number; countLimit: number; itemList?: readonly ({ itemId: number; count: number } | null)[] }>;
  // Whether the player is asked before something is paid or left behind
  selectEgg?: boolean;
  dialTips?: boolean;
  fanpaiTips?: boolean;
  fanpaiTips1?: boolean;
  newfanpaiTips1?: boolean;
  /** Prize wheels show what was won without turning. */
  isAnim?: boolean;
  /** The thunder wheel shows what was won without running. */
  eggIsPlayerAni?: boolean;
  /** Whether recycling asks first; the player can put an end to that. */
  dabaoTips?: boolean;
  /** The key of the next share, and how many shares are still rewarded. */
  shareData?: { key: string; leftCount: number };
  baoJiGiftInfo?: In<4155>;
  /** What lies in the cart. */
  trolleyarr?: In<4254>;
}
