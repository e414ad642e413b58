import type { ActivityRow } from '../../config/rows';
import { activityTimes, cm } from '../../core/live';
import { Logic } from '../../util/Logic';

const rowOf = (activity: ActivityRow | number | undefined) => (typeof activity === 'number' ? cm.activitys[activity] : activity);

/** Whether it is the time of an activity, whoever may take part. */
export function isOnTime(activity: ActivityRow | number | undefined): boolean {
  const row = rowOf(activity);
  return !!row && !!activityTimes?.checkActivityState(row);
}

/** Whether an activity runs by its time rule and its conditions hold for the player. */
export const isRunning = (activity: ActivityRow | number | undefined): boolean =>
  isOnTime(activity) && Logic.checkCondition(rowOf(activity)!.conditions);
