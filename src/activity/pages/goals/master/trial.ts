import { rowsOf } from '../../../../config/cm';
import { activities } from '../../../../core/doors';
import { cm, gd } from '../../../../core/live';
import { Reward } from '../../../../core/Reward';
import { ActivityModel } from '../../../../net/modules/ActivityModel';
import type { GoalFace, RewardItem } from '../../../../ui/RewardRow';
import { BoxUtil } from '../../../../util/BoxUtil';
import { Logic } from '../../../../util/Logic';
import { packsOf } from '../../packs/packRows';
import type { RewardStep } from '../../RewardNode';
import type { Tab } from '../../TabRender';

/** A store stands where the number of a group would. */
export const mastertype = { gift: -1, limitgift: -2 } as const;
export const isStore = (group: number): boolean => group < 0;

/** What a request claims. */
const Claim = { goal: 1, points: 2 } as const;
/** Packs that can be bought anew each day. */
const DAILY = 1;

const keys = (table: object | undefined): number[] => Object.keys(table ?? {}).map(Number);
const waits = (activity: number, day: number, group: number): boolean =>
  gd.activity.getDayMasterTrialInfo(activity, day, group).some(({ rewardState }) => rewardState === Reward.ready);

/** The days of a trial; those after today are closed. */
export function dayTabs(activity: number): Tab[] {
  const today = gd.activity.getCurDayBySevenOpenTime(cm.activitys[activity]);
  return keys(cm.master[activity]).map(value => {
    const closed = value > today;
    const hint = !closed && keys(cm.master[activity]?.[value]).some(group => waits(activity, value, group));
    return { label: `第${Logic.SectionToChinese1(value)}天`, value, closed, hint };
  });
}

/** The groups of a day, called as their first goal says. */
export const groupTabs = (activity: number, day: number): Tab[] =>
  keys(cm.master[activity]?.[day]).map(value => {
    const [first] = rowsOf(cm.master[activity]?.[day]?.[value]);
    return { label: first?.name || `目标${Logic.SectionToChinese1(value)}`, value, hint: waits(activity, day, value) };
  });

/** The first open day on which something waits, else the last that is open. */
export function firstDay(days: readonly Tab[]): number {
  const open = days.filter(({ closed }) => !closed);
  return (open.find(({ hint }) => hint) ?? open.at(-1))?.value ?? 1;
}

const FACES: Partial<Record<number, GoalFace>> = { 1: { status: 1, button: '领 取' }, 2: { status: 2 } };
const LEADS: GoalFace = { status: 99, button: '前 往' };
const OPEN: GoalFace = { status: 0, side: '未完成', color: 48 };

/** The goals of a group as the server tells of them. */
export const groupGoals = (activity: number, day: number, group: number): RewardItem[] =>
  gd.activity.getDayMasterTrialInfo(activity, day, group).map(({ index, completeCount, total, rewardState }) => {
    const { goalShow = '', showReward, link } = cm.master[activity]?.[day]?.[group]?.[index] ?? {};
    const face = FACES[rewardState] ?? (link ? LEADS : OPEN);
    return {
      ...face,
      text: goalShow,
      progress: [completeCount, total],
      rewards: BoxUtil.getItemOrBox(showReward),
      tap() {
        if (face.status === 1) ActivityModel.ins().send107(Claim.goal, index);
        if (face.status !== 99) return;
        activities.close();
        Logic.checkLinkOpen2(link);
      },
    };
  });

export const pointsOf = (activity: number): number => gd.activity.masterTrial?.[activity]?.huoyue ?? 0;

/** The rewards for points, in their order. */
export const pointRewards = (activity: number): RewardStep[] =>
  rowsOf(cm.mastershow[activity])
    .sort((one, other) => (one.index ?? 0) - (other.index ?? 0))
    .map(({ id, value1, showReward: reward }) => ({
      needed: String(value1),
      reward,
      state: gd.activity.masterTrialGar?.[id] ? 2 : Number(pointsOf(activity) >= value1),
      claim: () => ActivityModel.ins().send107(Claim.points, id),
    }));

/** What a store of the trial sells: gifts that return each day, or packs that are sold only so often. */
export const storePacks = (id: number, store: number) =>
  packsOf({ id }, { large: true, fixed: 'index' }).filter(({ rest }) => (rest === DAILY) === (store === mastertype.gift));
