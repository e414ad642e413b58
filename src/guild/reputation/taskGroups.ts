import type { ActivityRow } from '../../config/rows';
import { condition, setting } from '../../config/setting';
import { activityTimes, cm, gd } from '../../core/live';
import { Logic } from '../../util/Logic';
import { TaskGroup } from './ReputationTaskData';

/** An entry of the list on the left: tasks, a store or an activity. */
export interface GroupEntry {
  id: number;
  title: string;
  readonly red: boolean;
}

/** The stores, and the item that each takes as money. */
export const STORES: Readonly<Record<number, { title: string; money: number }>> = {
  20077: { title: '声望兑换', money: 116 },
  20080: { title: '军需补给', money: 117 },
  20085: { title: '秘宝兑换', money: 118 },
};
const SECRET = 20085;
/** When the page of reputation has its third store (秘宝兑换). */
const opensSecret = setting(431033, condition);
const FIRST_ACTIVITY = 501125;
const LAST_ACTIVITIES = [901007, 901008];

/** Who knows whether an activity has a reward, by its kind. */
const REWARDS: Readonly<Record<number, (activityId: number) => unknown>> = {
  175: id => gd.activity.checkKaoshangHint(id, true),
  34002: id => gd.activity.checkYhRewardBean(id),
};

const openActivity = (id: number): ActivityRow | undefined => {
  const row = cm.activitys[id];
  return row && activityTimes.checkActivityState(row) && Logic.checkCondition(row.conditions) ? row : undefined;
};

/** An activity that runs has a reward to take. */
export function activityRed(id: number): boolean {
  const row = openActivity(id);
  return !!row && Boolean(REWARDS[row.showType]?.(id));
}

function isRed(id: number): boolean {
  if (id in STORES) return Boolean(gd.activity.checkStoreHintByType(id));
  return id in gd.reputationTask.group2Name ? gd.reputationTask.checkTaskGroupRed(id) : activityRed(id);
}

/** What the reputation page lists now. */
export function groupEntries(): GroupEntry[] {
  const entry = (id: number, title: string): GroupEntry => ({
    id,
    title,
    get red() {
      return isRed(id);
    },
  });
  const activity = (id: number): GroupEntry[] => {
    const row = openActivity(id);
    return row ? [entry(id, row.name ?? '')] : [];
  };
  const hasSecret = Logic.checkCondition(opensSecret());
  return [
    ...[TaskGroup.daily, TaskGroup.weekly].map(id => entry(id, gd.reputationTask.group2Name[id]!)),
    ...activity(FIRST_ACTIVITY),
    ...Object.entries(STORES)
      .filter(([id]) => hasSecret || Number(id) !== SECRET)
      .map(([id, { title }]) => entry(Number(id), title)),
    ...LAST_ACTIVITIES.flatMap(activity),
  ];
}
