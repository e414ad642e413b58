import type { ActivityRow } from '../../config/rows';
import { cm, gd } from '../../core/live';
import { luxury } from '../../hud/activity/groupDots';
import { claimable, END, goalsMet, Kind, neverOpened, orGoals, type Rule, ruleOf } from '../../hud/activity/pageDots';
import { Logic } from '../../util/Logic';

const GOAL_PAYMENTS = 17_021;
const SHOPS = [1, 50];

/** What the hub asks about the kinds of activities. */
const BY_KIND: Readonly<Record<number, Rule>> = {
  [Kind.sales]: row =>
    neverOpened(row) && (SHOPS.includes(row.showType) ? gd.activity.checkStoreAngler(row) : gd.activity.checkLianzhi(row)),
  [Kind.news]: neverOpened,
  [Kind.newsAndGoals]: row => neverOpened(row) || goalsMet(row),
  [Kind.payments]: orGoals(() => Logic.checkCondition(cm.activitys[GOAL_PAYMENTS]?.conditions) && claimable(GOAL_PAYMENTS)),
  [Kind.luxury]: luxury,
  [Kind.wishes]: ({ id }) => gd.activity.checkWishTreeHint(id),
};

/** Whether the tab of an activity has a red dot; nothing when it keeps the one it has. */
export function tabDot(row: ActivityRow): boolean | undefined {
  const answer = ruleOf('tab', row, BY_KIND)(row);
  return answer === END || answer === undefined ? undefined : !!answer;
}

/** The same for the tabs of funds at the side. */
export const fundDot = (id: number): boolean => gd.activity.checkPayTZHintByAid(id, false);
