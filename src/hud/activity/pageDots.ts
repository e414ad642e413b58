import type { ActivityRow } from '../../config/rows';
import { featured } from '../../core/features';
import { activityTimes, gd } from '../../core/live';
import { Logic } from '../../util/Logic';

/** Whether a page of an activity has something to do. */
export type Rule = (row: ActivityRow) => unknown;

/** Kinds of activities that have a rule of their own, whatever page shows them. */
export const Kind = { sales: 20, news: 29, newsAndGoals: 509, payments: 117, luxury: 311, wishes: 35_023 } as const;
/** Where dots are shown: on the buttons of the home screen, and on the tabs of the hub. */
type Place = 'home' | 'tab';
/** In which order the kinds are asked, and before which of them pages are that say nothing about it. */
const ORDER: Readonly<Record<Place, readonly number[]>> = {
  home: [Kind.sales, Kind.payments, Kind.news, Kind.newsAndGoals, Kind.luxury, Kind.wishes],
  tab: [Kind.sales, Kind.news, Kind.newsAndGoals, Kind.payments, Kind.luxury, Kind.wishes],
};
const USUAL = { home: Kind.luxury, tab: undefined };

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
  /** The page is asked before the rule of this kind of activity, and before those that follow. */
  before?: { readonly [P in Place]?: number };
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
const reminds: Rule = row => row.remind === 1 && goalsMet(row);
/** The rule decides, and where it says no the goals do. */
export const orGoals =
  (rule: Rule): Rule =>
  row =>
    rule(row) || reminds(row);
/** The tab follows the rule alone, the home screen also the goals. */
export const besides = (rule: Rule): PageDot => ({ home: orGoals(rule), tab: rule });
/** Asked before all others, whatever the goals say. */
export const early = (rule: Rule): PageDot => ({ early: rule, tab: rule });
/** Pages that are asked before the rule of a kind of activity, where the activity is of such a kind. */
export const before = (kinds: PageDot['before'], dots: ActivityDots): ActivityDots =>
  Object.fromEntries(
    Object.entries(dots).map(([page, dot]) => [page, { ...(typeof dot === 'function' ? { home: dot, tab: dot } : dot), before: kinds }]),
  );
/** What is asked about a row: the rule of its page or that of its kind, whichever comes first. */
export function ruleOf(place: Place, { activityType = 0, showType }: ActivityRow, kinds: Readonly<Record<number, Rule>>): Rule {
  const dot = featured('activityDots')[showType];
  const page = typeof dot === 'function' ? dot : dot?.[place];
  const kind = kinds[activityType];
  if (!page || !kind) return page ?? kind ?? reminds;
  const turn = ORDER[place].indexOf((typeof dot === 'object' && dot.before?.[place]) || (USUAL[place] ?? 0));
  return turn >= 0 && turn <= ORDER[place].indexOf(activityType) ? page : kind;
}
/** One rule for several kinds of pages. */
export const same = <One>(rule: One, ...kinds: number[]): Readonly<Record<number, One>> =>
  Object.fromEntries(kinds.map(kind => [kind, rule]));
