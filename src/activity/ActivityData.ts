import { DataBase } from '../data/DataBase';
import type { Long } from '../net/Long';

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

/** The state of every activity. */
export class ActivityData extends DataBase {
  activitygroups: Record<number, Record<number, ActivityBean>> = {}; // group -> activity -> its goals
  conditionActivity: Record<number, { activityId: number; beginTime: number; endTime: number }> = {};
  activityType14: Record<number, number> = {};
  activityType29: Record<number, { cfgId: number; startTime: Long; endTime: Long }> = {};
  activityTimeInfo: Record<number, number> = {};
  megerTime = 0;
  activityfinal: Record<number, number> = {};
  timelimits: Record<number, { time: number; state: number }> = {};
  isFirstOpenLim: Record<number, boolean> = {}; // seen today
  isFirstOpenZn: Record<number, boolean> = {}; // seen since the start
  grouptimes: Record<number, number> = {};
  showAdvanceBtns: number[] = [];
  khsqLefttime = 0;
  mfLBState: unknown = 0;
  yupeiLv = 0;
  baozhuLv = 0;
  xunzhangLv = 0;
  xunbaoSum: Record<number, number> = {};
  MonthCardDic?: Record<number, { cardId: number; type: number; expiredTime: number; isDailyReward: boolean }>;
  limitGiftInfo: Record<number, { timeOut: number[] }> = {};
  newCardFloor: Record<number, number> = {};
  wishTreeTurn: Record<number, number> = {};
  zanZhuData?: { level: number; hasReward?: boolean };

  /** Offers of an activity that can still be bought, by their group. */
  getyihuoGifts(_activityId: number): object[] {
    return [];
  }
}
