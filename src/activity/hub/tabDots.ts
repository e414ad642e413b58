import type { ActivityRow } from '../../config/rows';
import { featured } from '../../core/features';
import { cm, gd } from '../../core/live';
import { luxury } from '../../hud/activity/groupDots';
import { claimable, END, goalsMet, neverOpened, orGoals, type Rule, reminds } from '../../hud/activity/pageDots';
import { Logic } from '../../util/Logic';

const GOAL_PAYMENTS = 17_021;
const SHOPS = [1, 50];
const TAKEN_FIRST = [1, 50, 138, 139, 410, 422];
/** Pages of events whose own rule comes after that of their activity. */
const LATE = [18, 19, 88, 312, 2002, 19827, 27000, 27001, 30002, 35017];

/** Rules by the kind of the activity, and whether the rule of a kind of page comes first. */
const BY_ACTIVITY: Readonly<Record<number, { rule: Rule; behind(showType: number): boolean }>> = {
  20: {
    rule: row => neverOpened(row) && (SHOPS.includes(row.showType) ? gd.activity.checkStoreAngler(row) : gd.activity.checkLianzhi(row)),
    behind: () => false,
  },
  29: { rule: neverOpened, behind: showType => TAKEN_FIRST.includes(showType) },
  509: { rule: row => neverOpened(row) || goalsMet(row), behind: showType => TAKEN_FIRST.includes(showType) },
  117: {
    rule: orGoals(() => Logic.checkCondition(cm.activitys[GOAL_PAYMENTS]?.conditions) && claimable(GOAL_PAYMENTS)),
    behind: showType => !LATE.includes(showType),
  },
  311: { rule: luxury, behind: () => true },
  35023: { rule: ({ id }) => gd.activity.checkWishTreeHint(id), behind: () => true },
};

/** Whether the tab of an activity has a red dot; nothing when it keeps the one it has. */
export function tabDot(row: ActivityRow): boolean | undefined {
  const dot = featured('activityDots')[row.showType];
  const page = typeof dot === 'function' ? dot : dot?.tab;
  const kind = BY_ACTIVITY[row.activityType ?? 0];
  const answer = (kind && !(page && kind.behind(row.showType)) ? kind.rule : (page ?? reminds))(row);
  return answer === END || answer === undefined ? undefined : !!answer;
}

/** The same for the tabs of funds at the side. */
export const fundDot = (id: number): boolean => gd.activity.checkPayTZHintByAid(id, false);
