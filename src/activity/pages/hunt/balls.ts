import { cm, gd } from '../../../core/live';
import { addresses } from '../../../engine/resources';

/** Where a ball stands: how full it is, and what its goal offers (1 its reward, 2 claimed). */
export interface Ball {
  /** From 0 to 1; a ball that is not full never says so. */
  part: number;
  state: number;
}

const BALLS = 7;
const ALMOST = 0.99;

/** How full a ball is, in whole percent. */
export const percentOf = (part: number): number => Math.floor(Math.round(1000 * part) / 10);

/** Seven balls fill one after the other: each stands for a goal of the present turn, and the count of hunts fills them. */
export function ballsOf(activity: number, count: number): Ball[] {
  const goals = gd.activity.chooseRewardGoal?.[activity] ?? [];
  const needOf = (goal: number): number => cm.goals[goal]?.count ?? 0;
  const isLater = (gd.activity.chooseRewardGoalTurn?.[activity] ?? 1) > 1;
  let from = isLater && goals[0] ? needOf(goals[0].goalId - 1) : 0;
  let isNext = true;
  return Array.from({ length: BALLS }, (_, at) => {
    const goal = goals[at];
    const need = needOf(goal?.goalId ?? 0);
    if (!goal || !isNext) return { part: 0, state: 0 };
    if (count >= need) {
      from = need;
      return { part: 1, state: goal.state };
    }
    isNext = false;
    return { part: Math.min(ALMOST, Math.max(0, (count - from) / (need - from))), state: 0 };
  });
}

/** The pictures of a set of balls. Those of other sets bear the number alone, which says nothing unless the operator has the file. */
export function ballPicture(set: unknown, ball: number): string {
  if (String(set) === '2') return `ball_2_${ball}`;
  return String(set) !== '1' && addresses.of(String(ball)) ? String(ball) : `act_gx_${ball}`;
}
