import { cm, gd } from '../core/live';
import { DataBase } from '../data/DataBase';
import type { Long } from '../net/Long';
import type { In } from '../net/records';
import { claims } from './store/claims';
import { draws } from './store/draws';
import { exchanges } from './store/exchanges';
import type { Fields } from './store/fields';
import { funds } from './store/funds';
import { groups } from './store/groups';
import { type LastMessages, lastMessages, noMessages } from './store/lastMessages';
import { activityNews } from './store/news';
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

const parts = [claims, draws, exchanges, funds, groups, lastMessages, openings, packs, passes, services, trackers, writers];
type Parts = typeof claims &
  typeof draws &
  typeof exchanges &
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
  override readonly news = activityNews;
  declare readonly told: {
    activity: { groupId: number };
    addButtons: number;
    boxPrizes: In<4212>;
    capsulePrizes: In<4212>;
    dailyDialResult: In<4352>;
    goal: In<4002>;
    goalBeside: In<4012>;
    granted: In<4098>;
    newCardTurned: readonly number[];
    packs: number;
    ranks: In<4005>;
    rebuild: { actid: number } | undefined;
    refined: In<4143> | undefined;
  };

  activitygroups: Record<number, Record<number, ActivityBean>> = {}; // group -> activity -> its goals
  conditionActivity: Record<number, { activityId: number; beginTime: number; endTime: number }> = {}; // this player's own, in seconds
  activityType14: Record<number, number> = {}; // activity -> second at which it ends
  activityType29: Record<number, { cfgId: number; startTime: Long; endTime: Long }> = {}; // by activity, in milliseconds
  activityTimeInfo: Record<number, number> = {}; // activity -> second at which its offer began for this player
  /** The welfare box that was opened last. */
  welFareBoxIndex = 0;
  megerTime = 0; // merges of zones so far, as they were at login
  activityfinal: Record<number, number> = {}; // activity -> `Reward` for all of its goals
  timelimits: Record<number, { time: number; state: number }> = {}; // by activity, in seconds
  isFirstOpenLim: Record<number, boolean> = {}; // seen today
  isFirstOpenZn: Record<number, boolean> = {}; // seen since the start
  grouptimes: Record<number, number> = {}; // how often the hub was opened, by the button of its group
  repeatGoalData: Record<number, Record<number, number>> = {}; // by activity and goal
  showAdvanceBtns: number[] = []; // buttons that tell of activities to come
  khsqLefttime = 0; // seconds left on button 100191
  mfLBState: unknown = 0; // free gift: not 0 once it is claimed
  yupeiLv = 0; // strange fire
  baozhuLv = 0;
  xunzhangLv = 0; // medal
  xunbaoSum: Record<number, number> = {}; // activity -> hunts
  MonthCardDic?: Record<number, { cardId: number; type: number; expiredTime: number; isDailyReward: boolean }>; // by type of card
  limitGiftInfo: Record<number, Partial<In<4191>> & Pick<In<4191>, 'timeOut' | 'time' | 'isBuy'>> = {}; // offers by activity
  newCardFloor: Record<number, number> = {}; // activity -> floor
  wishTreeTurn: Record<number, number> = {}; // activity -> how often the tree was climbed
  zanZhuData?: { level: number; hasReward?: boolean }; // wage of sponsors
  /** States of gifts by activity and gift: the pages of both kinds are open only while the server has sent some. */
  sTokenBean: Record<number, Record<number, number>> = {};
  dayTokenBean: Record<number, Record<number, number>> = {}; // daily gifts: by activity, then by gift: its state
  /** By kind of page and activity: 1 while the reward of an investment waits. */
  touZiRewardFlag?: Record<number, Record<number, number>>;
  /** Whether a platform leads players back to the game: 1 it may, 2 a reward waits. */
  zfb_homePageState = 0;
  zfb_blackFlowState = 0; // reward for coming back: 1 offered, 2 earned, 3 taken today, -1 over, 0 none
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

  /** A fund stays open for those who paid for it, as long as it pays. */
  checkShowPayTZByAid(activityId: number): boolean {
    return this.checkPayTouzi({ id: activityId });
  }

  /** The player looks at an activity: for today the red dot goes that called him there. `look` finds what else can light it. */
  see(activity: number, look = () => gd.angler.redraw()): void {
    if (this.isFirstOpenLim[activity]) return;
    this.isFirstOpenLim[activity] = true;
    look();
  }

  /** An activity is announced: its button stands on the home screen as long. */
  announceButton(button: number): void {
    this.showAdvanceBtns.push(button);
    this.tell('addButtons', 0);
  }
  withdrawButton(button: number): void {
    const at = this.showAdvanceBtns.indexOf(button);
    if (at >= 0) this.showAdvanceBtns.splice(at, 1);
    this.tell('addButtons', button);
  }
  /** The time of a limited gift has run out. */
  giftEnded(): void {
    this.tell('gifts');
  }
  /** The page that is shown has nothing left, or makes place for that of a later activity. */
  rebuildPage(next?: { actid: number }): void {
    this.tell('rebuild', next);
  }
  showCardEffects(on: boolean): void {
    gd.bag.drawCardShowEff = on;
    this.tell('cardEffects');
  }
  puzzleSolved(): void {
    this.tell('sheepFinished');
  }
  /** Pages that watch a group by a name of their own. */
  tellGroup(group: 'dial' | 'shopGroup' | 'hunts' | 'exchangeGroup' | 'mergedShop'): void {
    this.tell(group);
  }

  /** The offers of a new player last so many seconds. */
  startCountdown(seconds: number): void {
    this.khsqLefttime = seconds;
  }
}

for (const part of parts) Object.defineProperties(ActivityData.prototype, Object.getOwnPropertyDescriptors(part));
