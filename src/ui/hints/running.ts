import type { ActivityRow } from '../../config/rows';
import { activityTimes, cm } from '../../core/live';
import { Logic } from '../../util/Logic';

/** Whether an activity runs by its time rule and its conditions hold for the player. */
export function isRunning(activity: ActivityRow | number | undefined): boolean {
  const row = typeof activity === 'number' ? cm.activitys[activity] : activity;
  return !!row && !!activityTimes?.checkActivityState(row) && Logic.checkCondition(row.conditions);
}
