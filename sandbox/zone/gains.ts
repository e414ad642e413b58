import type { Cell } from '../../src/config/cm';
import { Item } from '../../src/config/item';
import type { Content } from '../content/Content';

/** What a row of a table promises. */
export interface Gains {
  attribute?: Cell;
  /** Shares of all that the role has, in hundredths of a percent. Some tables have the second name for them. */
  percentage?: Cell;
  attributeAdd?: Cell;
}

/** Both as one text, in which a percent sign marks the shares: "1#60|5#100%". */
export function gainsOf(row: Gains | false | undefined, career = 1): string {
  if (!row) return '';
  const [attributes = '', shares = ''] = [row.attribute, row.percentage ?? row.attributeAdd].map(cell => {
    const careers = String(cell ?? '').split('&');
    return careers[career - 1] ?? careers[0];
  });
  return `${attributes}|${shares.replace(/#\d+/g, '$&%')}`;
}

/** What a piece gives where it lies in its place. */
export function pieceGains({ tables }: Content, itemId: number): string {
  const row = tables.item[itemId] as unknown as Record<number, Cell> | undefined;
  return gainsOf(row && { attribute: row[Item.attributes], percentage: row[Item.percentages] });
}

/** What several parts give together: for each number of them, the row of the highest level that so many have reached. */
export function suitRows(suits: unknown, levels: readonly number[]): (Gains | undefined)[] {
  return Object.entries((suits ?? {}) as Record<string, Record<string, Gains>>).map(([pieces, rows]) => {
    const reached = Object.keys(rows).findLast(level => levels.filter(one => one >= Number(level)).length >= Number(pieces));
    return reached === undefined ? undefined : rows[reached];
  });
}
