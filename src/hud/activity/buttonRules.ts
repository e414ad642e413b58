import type { Cell } from '../../config/cm';
import type { ActiveButtonRow, ActivityRow } from '../../config/rows';
import { activityTimes, cm, gd } from '../../core/live';
import { Reward } from '../../core/Reward';
import { js_gameVars } from '../../core/settings';
import type { AnglerData } from '../../ui/AnglerData';
import { DateUtil } from '../../util/DateUtil';
import { hasPackLeft } from '../../util/packs';
import type { ButtonFace } from './ButtonFace';

/** A button that wears the marks. */
export type Marked = ButtonFace & { showSuperVipSpecial?(on: boolean): void };
/** Whether a button has something to do behind it; undefined leaves its dot as it is. `first` is the first argument of its link. */
export type DotRule = (first: number | undefined, button: Marked | undefined) => unknown;
/** Shown, hidden, or for later rules to decide. */
export type Verdict = boolean | undefined;
export type ShowRule = (row: ActiveButtonRow, ...args: number[]) => Verdict;

/** What the home screen asks about its buttons, by the window that each opens. */
export type HomeButtons = Readonly<
  Record<
    number,
    {
      shown?: ShowRule;
      dot?: DotRule;
      /** It opens a group of activities, whose goals the server is asked for. */
      hasGoals?: true;
    }
  >
>;
declare module '../../core/features' {
  interface Contributions {
    buttons: HomeButtons;
  }
}

/** Flags of the red-dot store. */
type Flag = { [Name in keyof AnglerData]: AnglerData[Name] extends number | boolean ? Name : never }[keyof AnglerData];
export const lit = (...flags: Flag[]): boolean => flags.some(flag => !!gd.angler[flag]);
export const flags =
  (...names: Flag[]): DotRule =>
  () =>
    lit(...names);

export const never = (activity: number | undefined): boolean => !gd.activity.isFirstOpenLim[activity ?? 0];
export const goalWaits: DotRule = activity => gd.activity.checkYhRewardBean(activity ?? 0);
export const box = (id: number): boolean => !!gd.angler.baiBaoxiang[id];

const now = (): number => DateUtil.serverNow() / 1000;
export const hiddenIf = (hidden: unknown): Verdict => (hidden ? false : undefined);
export const isOpen = (id: Cell): boolean => activityTimes.checkActivityState(cm.activitys[id ?? 0] as ActivityRow);
export const notInReview: ShowRule = () => hiddenIf(js_gameVars.WXGS);

/** Shown while some pack of an activity can still be bought. */
export const whilePacksLeft: ShowRule = (_row, activity) => (cm.activitys[activity!] ? hasPackLeft(activity!) : undefined);

/** Shown until an offer was taken or its time is over. */
export const whileOffered: ShowRule = (_row, activity) => {
  if (!cm.activitys[activity!]) return undefined;
  const offer = gd.activity.limitGiftInfo[activity!];
  return !!offer && offer.isBuy !== 1 && !(offer.time > 0 && offer.time <= now());
};

/** Hidden with the activity's end, and once every goal was claimed. */
export const whileGoalsLeft: ShowRule = (_row, activity) => {
  const goals = cm.activitygoals[activity!];
  if (!isOpen(activity) || !goals) return false;
  return hiddenIf(goals.every(({ id, goal, type }) => gd.activity.getActivityBean(id, goal, type)?.rewardState === Reward.taken));
};

export const whileActivityOpen: ShowRule = (_row, activity) => (cm.activitys[activity!] ? isOpen(activity) : undefined);
