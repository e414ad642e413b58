import { cm } from '../core/live';
import { Html } from './Html';
import { ink } from './logic/colours';

/** "*3": left out for a single item, always there for currencies. */
const amount = (count: number, always = false): string => (always ? ` *${count}` : count > 1 ? `*${count}` : '');
const nameOf = (itemId: number): string => cm.item[itemId]?.[2] ?? '';

/** How the line of a gain begins. */
export const gainVerb = (): string => Html.str('获得 ', ink.good);

/** "获得 青钢剑*2" */
export const gainLine = (itemId: number, count: number, always = false): string => gainVerb() + nameOf(itemId) + amount(count, always);

/** "消耗 强化石*5" */
export const lossLine = (itemId: number, count: number, always = false): string =>
  Html.str('消耗 ', ink.bad) + nameOf(itemId) + amount(count, always);
