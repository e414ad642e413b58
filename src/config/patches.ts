import { Vars } from '../core/settings';
import { type Cm, rowsOf, type Table } from './cm';
import { Item } from './item';

const CHEST = '奖励宝箱';
const CHEST_ICON = 64;

/** On review builds of mini-game hosts red packets look like a plain chest. */
export function patchForReview({ item, goals }: Pick<Cm, 'item' | 'goals'>): void {
  for (const id of [9398, 9399, 9400, 9401]) {
    const row = item[id];
    if (row?.[Item.groundIcon]) row[Item.groundIcon] = row[Item.icon] = CHEST_ICON;
  }
  for (const id of [3019250, 86]) {
    const row = item[id];
    if (!row) continue;
    row[Item.groundIcon] = row[Item.icon] = CHEST_ICON;
    row[Item.name] = row[Item.shortName] = CHEST;
    row[Item.description] = `${CHEST}，主线任务获得`;
  }
  const goal = goals[542000012];
  if (goal?.goInfo) goal.goInfo = `使用|${CHEST}`;
}

const DIGITS = '0123456789abcdef';
let shifted: unknown;

/** Shifts the last digit of every text colour by the last digit of the player's address. */
export function shiftColours(styles: Table<{ textColor?: string | number }>): void {
  if (styles === shifted) return; // a reload without this table
  shifted = styles;
  Vars.userIp ||= '5';
  const digit = Number.parseInt(Vars.userIp.slice(-1), 10) || 0;
  const shift = digit > 5 ? digit - 5 : digit;
  for (const style of rowsOf(styles)) {
    if (style.textColor === undefined) continue;
    // One of decimal digits alone may be a number.
    const color = String(style.textColor).padStart(6, '0');
    const place = DIGITS.indexOf(color[5]!) + shift;
    style.textColor = color.slice(0, 5) + DIGITS[Math.max(0, Math.min(15, place))];
  }
}
