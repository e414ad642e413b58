import type { ActivityRow } from '../../config/rows';
import { activityTimes, gd } from '../../core/live';
import { Logic } from '../../util/Logic';

/** Whether a page of an activity has something to do. */
export type Rule = (row: ActivityRow) => unknown;

/**
 * What the home screen and the hub of the activities ask about the pages of one kind: one rule for both, or one for each. A page
 * without a rule has something to do when it reminds of itself and one of its goals is met.
 */
export interface PageDot {
  /** Asked before all others, also when the activity has no goals. */
  early?: Rule;
  /** The button on the home screen. */
  home?: Rule;
  /** The tab in the hub. */
  tab?: Rule;
}
export type ActivityDots = Readonly<Record<number, Rule | PageDot>>;
declare module '../../core/features' {
  interface Contributions {
    /** By the kind of page. */
    activityDots: ActivityDots;
  }
}

/** The answer of a page whose data is missing: no later page is asked, and a tab keeps its dot. */
export const END = Symbol('end');
/** The answer of a page behind which no other one is asked early. */
export const LATER = Symbol('later');

export const neverOpened = ({ id }: ActivityRow): boolean => !gd.activity.isFirstOpenLim[id];
export const goalsMet = ({ group, id }: ActivityRow): boolean => gd.angler.activity_groups[group]?.[id] === 1;
export const isOpen = (row: ActivityRow | undefined): boolean => activityTimes.checkActivityState(row as ActivityRow);
export const isForPlayer = (row: ActivityRow): boolean => isOpen(row) && Logic.checkCondition(row.conditions);
export const claimable = (activity: number): boolean => gd.activity.checkYhRewardBean(activity);

/** A page that reminds of itself shows whether a goal can be claimed. */
export const reminds: Rule = row => row.remind === 1 && goalsMet(row);
/** The rule decides, and where it says no the goals do. */
export const orGoals =
  (rule: Rule): Rule =>
  row =>
    rule(row) || reminds(row);
/** The tab follows the rule alone, the home screen also the goals. */
export const besides = (rule: Rule): PageDot => ({ home: orGoals(rule), tab: rule });
/** Asked before all others, whatever the goals say. */
export const early = (rule: Rule): PageDot => ({ early: rule, tab: rule });
/** One rule for several kinds of pages. */
export const same = <One>(rule: One, ...kinds: number[]): Readonly<Record<number, One>> =>
  Object.fromEntries(kinds.map(kind => [kind, rule]));
