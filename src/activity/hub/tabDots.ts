import type { ActivityRow } from '../../config/rows';
import { featured } from '../../core/features';
import { cm, gd } from '../../core/live';
import { luxury } from '../../hud/activity/groupDots';
import { claimable, END, goalsMet, neverOpened, orGoals, type Rule, reminds } from '../../hud/activity/pageDots';
import { Logic } from '../../util/Logic';

const GOAL_PAYMENTS = 17_021;
const SHOPS = [1, 50];
// Kinds of pages in the order in which their rules are asked, as far as rules of activities come between them.
const FIRST = [1, 50, 138, 139, 410, 422];
const SECOND = [
  ...[21, 46, 137, 160, 161, 162, 165, 167, 171, 172, 173, 174, 175, 176, 220, 419, 420, 461, 464, 467, 508, 610, 611, 997, 998],
  ...[1671, 2003, 10_102, 19_834, 20_000, 21_000, 30_006, 35_023, 35_025, 35_030, 35_033, 100_003, 100_006, 101_001, 119_001],
];
const EXCHANGES = [88, 312, 35_017];
const EVENTS = [18, 19, 2002, 19_827, 27_000, 27_001, 30_002];

/** Rules by the kind of the activity, and the kinds of pages whose own rule comes first. */
const BY_ACTIVITY: Readonly<Record<number, { rule: Rule; behind: readonly number[] }>> = {
  20: {
    rule: row => neverOpened(row) && (SHOPS.includes(row.showType) ? gd.activity.checkStoreAngler(row) : gd.activity.checkLianzhi(row)),
    behind: [],
  },
  29: { rule: neverOpened, behind: FIRST },
  509: { rule: row => neverOpened(row) || goalsMet(row), behind: FIRST },
  117: {
    rule: orGoals(() => Logic.checkCondition(cm.activitys[GOAL_PAYMENTS]?.conditions) && claimable(GOAL_PAYMENTS)),
    behind: [...FIRST, ...SECOND],
  },
  311: { rule: luxury, behind: [...FIRST, ...SECOND, ...EXCHANGES] },
  35023: { rule: ({ id }) => gd.activity.checkWishTreeHint(id), behind: [...FIRST, ...SECOND, ...EXCHANGES, ...EVENTS] },
};

/** Whether the tab of an activity has a red dot; nothing when it keeps the one it has. */
export function tabDot(row: ActivityRow): boolean | undefined {
  const dot = featured('activityDots')[row.showType];
  const page = typeof dot === 'function' ? dot : dot?.tab;
  const kind = BY_ACTIVITY[row.activityType ?? 0];
  const answer = (kind && !(page && kind.behind.includes(row.showType)) ? kind.rule : (page ?? reminds))(row);
  return answer === END || answer === undefined ? undefined : !!answer;
}

/** The same for the tabs of funds at the side. */
export const fundDot = (id: number): boolean => gd.activity.checkPayTZHintByAid(id, false);
