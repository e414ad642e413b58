import { lists, named, numbers, texts } from '../../config/setting';
import { Logic } from '../../util/Logic';

/** Two settings make a row of groups: when each is there, and what it is called. */
export const whenOpen = lists('&', named('group#condition', numbers()));
export const names = lists('&', named('group#name', texts()));

export interface Group {
  name: string;
  type: number;
}
export const openGroups = (groups: readonly (readonly number[])[], labels: readonly (readonly string[])[]): Group[] =>
  groups.flatMap(([type = 0, condition], at) => (Logic.checkCondition(condition) ? [{ type, name: labels[at]?.[1] ?? '' }] : []));
