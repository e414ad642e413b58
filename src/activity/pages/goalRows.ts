import type { Cell } from '../../config/cm';
import type { ActivityGoalRow, ActivityRow } from '../../config/rows';
import { splitNum } from '../../config/split';
import { cm, gd } from '../../core/live';
import { logOnce } from '../../core/logOnce';
import { Reward } from '../../core/Reward';
import type { GoalFace } from '../../ui/RewardRow';
import { Logic } from '../../util/Logic';
import type { GoalBean } from '../ActivityData';
import { ActivityTimeUtil } from '../ActivityTimeUtil';

declare module '../../config/rows' {
  interface ActivityGoalRow {
    /** Place among the goals of its type. */
    index?: number;
    showReward?: Cell;
    /** What to do, as rich text. */
    goalShow?: string;
    /** The goal is listed while this holds. */
    showcondition?: Cell;
    /** The goal that comes before this one: its id and type. */
    goalsid?: Cell;
    /** Only so many players can claim it. */
    count?: number;
    turn?: number;
    link?: Cell;
  }
}

const unmet: GoalFace = { status: 0, side: '条件不足', color: 48 };
const claimable: GoalFace = { status: 1, button: '领取奖励' };
const claimed: GoalFace = { status: 2, side: '已领取', color: 46 };
const soldOut: GoalFace = { status: 3, side: '无剩余', color: 49 };
/** Rewards for payments say it on the button. */
export const noneLeft: GoalFace = { status: 4, button: '已领完' };

export const goalRecord = ({ id, goal, type }: ActivityGoalRow): GoalBean | undefined => gd.activity.getActivityBean(id, goal, type);

export const goalFace = (goal: ActivityGoalRow, activity: ActivityRow): GoalFace => recordFace(goalRecord(goal), activity, goal.count);

/** What a record offers, whatever the time: the server decides. */
export const stateFace = (record: GoalBean | undefined): GoalFace =>
  record?.rewardState === Reward.taken ? claimed : record?.rewardState === Reward.ready ? claimable : unmet;

/** What a record offers now. Of some goals only `places` players can claim the reward. */
export function recordFace(record: GoalBean | undefined, activity: ActivityRow, places?: number): GoalFace {
  const face = stateFace(record);
  if (face === claimed) return face;
  if (record && places && record.leftCount <= 0) return soldOut;
  if (face === unmet) return face;
  const time = ActivityTimeUtil.checkActivityLastTime(activity);
  const isOver = time && time.timedis <= 0 && (time.open || time.endtime > 0);
  if (isOver) return { status: 4, button: '已结束' };
  return time && !time.open ? { status: 4, button: '未开启' } : claimable;
}

const RANKS = [2, 1, 3]; // by state: what can be claimed comes first, what was claimed last
export const rankOf = (goal: ActivityGoalRow): number => RANKS[goalRecord(goal)?.rewardState ?? 0] ?? 2;

const indexed = (one: ActivityGoalRow, other: ActivityGoalRow): number => (one.index ?? 0) - (other.index ?? 0);

const compare = (one: ActivityGoalRow, other: ActivityGoalRow): number =>
  rankOf(one) - rankOf(other) || one.type - other.type || indexed(one, other);
/** The same for pages that don't keep the types apart. */
export const byIndex = (one: ActivityGoalRow, other: ActivityGoalRow): number => rankOf(one) - rankOf(other) || indexed(one, other);

/** The goals of an activity in the order in which they are listed. */
export function goalsOf({ id }: ActivityRow): ActivityGoalRow[] {
  const goals = cm.activitygoals[id] ?? [];
  if (!goals.length) logOnce(`activity ${id} shows goals, and the table activitygoals has none for it`);
  return [...goals].sort(compare);
}

/** Whether a goal is listed: its condition holds, and the goal before it is reached (1) or claimed (2). */
export function isListed({ id, goalsid, showcondition }: ActivityGoalRow, needed: 1 | 2 = 1): boolean {
  const [goal, type] = splitNum(goalsid);
  const before = goal ? gd.activity.getActivityBeanState(id, goal, type ?? 0) : needed;
  return before >= needed && Logic.checkCondition(showcondition);
}
