import { Item, type ItemRow } from '../../src/config/item';
import { content, sampleRows } from '../game';

const numbers = new Map<string, number>();

/** The number of a sample item. */
export function item(name: string): number {
  let found = numbers.get(name);
  if (found === undefined) {
    const rows = Object.values({ ...content.tables.item, ...sampleRows.item } as Record<string, ItemRow>);
    found = rows.find(row => row[Item.name] === name)?.[Item.id] ?? 0;
    if (found) numbers.set(name, found);
  }
  return found;
}
