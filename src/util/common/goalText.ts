import { cm } from '../../core/live';
import { Html } from '../Html';
import { ink } from '../logic/colours';

/** What a goal asks for, and how far the player is, as rich text. */
export function goalText(goalId: number, now: number, target = cm.goals[goalId]?.count ?? 0, isReached = now >= target): string {
  return `${cm.goals[goalId]?.goInfo ?? ''}${Html.str(`(${now}/${target})`, isReached ? ink.good : ink.bad)}`;
}
