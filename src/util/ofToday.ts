import type { Cell } from '../config/cm';
import { splitText } from '../config/split';
import { gd } from '../core/live';

/** The part of "value-day|value-day" or "value#day|…" that holds on this day of the server. */
export const ofToday = (cell: Cell, separator: string): string | undefined =>
  splitText(cell, '|')
    .map(entry => entry.split(separator))
    .find(([, lastDay]) => Number(lastDay) >= gd.serv.openDay)?.[0];

/** What a boss or a map pays today: one reward for all days, or several as "reward-day|reward-day". */
export const rewardOfToday = (rewards: Cell): Cell => (String(rewards ?? '').includes('|') ? ofToday(rewards, '-') : rewards);
