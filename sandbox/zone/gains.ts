import type { Cell } from '../../src/config/cm';
import { Item } from '../../src/config/item';
import { splitNum } from '../../src/config/split';
import type { Content } from '../content/Content';

/** What a row of a table promises. */
export interface Gains {
  attribute?: Cell;
  /** Shares of all that the role has, in hundredths of a percent. Some tables have the second name for them. */
  percentage?: Cell;
  attributeAdd?: Cell;
  /** The buffs that come with it, as "id" or "id#chance". */
  buff?: Cell;
  buff2?: Cell;
  buffers?: Cell;
  buffid?: Cell;
  newsuit?: Cell;
}

const BUFF = 'buff';
/** All as one text, in which a percent sign marks the shares, and a name the buffs: "1#60|5#100%|buff#6031". */
export function gainsOf(row: Gains | false | undefined, career = 1): string {
  if (!row) return '';
  const [attributes = '', shares = ''] = [row.attribute, row.percentage ?? row.attributeAdd].map(cell => {
    const careers = String(cell ?? '').split('&');
    return careers[career - 1] ?? careers[0];
  });
  const { buff, buff2, buffers, buffid, newsuit } = row;
  const buffs = [buff, buff2, buffers, buffid, newsuit].flatMap(cell => splitNum(cell)[0] || []).map(id => `${BUFF}#${id}`);
  return [attributes, shares.replace(/#\d+/g, '$&%'), ...buffs].join('|');
}

/** What the buffs among some gains give. One that several systems bring counts once. */
export function buffGains({ tables }: Content, parts: readonly string[]): string[] {
  const buffs = new Set(parts.filter(part => part.startsWith(BUFF)).map(part => Number(part.split('#')[1])));
  return [...buffs].flatMap(id => gainsOf((tables.buff as Record<number, Gains>)[id]).split('|'));
}

/** The same so many times. */
export function times(row: Gains | undefined, count: number): Gains {
  const [attribute, percentage] = [row?.attribute, row?.percentage].map(gains =>
    String(gains ?? '').replace(/#(\d+)/g, (_, value) => `#${Math.round(value * count)}`),
  );
  return { attribute, percentage };
}
/** What an item's own row promises. */
export function pieceRow({ tables }: Content, itemId: number): Gains | undefined {
  const row = tables.item[itemId] as unknown as Record<number, Cell> | undefined;
  return row && { attribute: row[Item.attributes], percentage: row[Item.percentages], buff: row[Item.buffs] };
}
/** What a piece gives where it lies in its place. */
export const pieceGains = (content: Content, itemId: number): string => gainsOf(pieceRow(content, itemId));

/** What several parts give together: for each number of them, the row of the highest level that so many have reached. */
export function suitRows(suits: unknown, levels: readonly number[]): (Gains | undefined)[] {
  return Object.entries((suits ?? {}) as Record<string, Record<string, Gains>>).map(([pieces, rows]) => {
    const reached = Object.keys(rows).findLast(level => levels.filter(one => one >= Number(level)).length >= Number(pieces));
    return reached === undefined ? undefined : rows[reached];
  });
}
