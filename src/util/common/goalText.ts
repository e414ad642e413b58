import { cm } from '../../core/live';
import { Html } from '../Html';
import { Logic } from '../Logic';

const SHORT = 49;
const REACHED = 50;

/** What a goal asks for, and how far the player is, as rich text. */
export function goalText(goalId: number, now: number, target = cm.goals[goalId]?.count ?? 0, isReached = now >= target): string {
  return `${cm.goals[goalId]?.goInfo ?? ''}${Html.str(`(${now}/${target})`, Logic.getCol(isReached ? REACHED : SHORT))}`;
}
