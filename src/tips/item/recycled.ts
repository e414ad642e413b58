import { Item, type ItemRow } from '../../config/item';
import { splitCosts } from '../../config/split';
import { cm } from '../../core/live';

/** What recycling an item yields; the list ends at the first item that the table lacks. */
export function recycled(row: ItemRow): string[] {
  const yields = splitCosts(row[Item.recycle]);
  const end = yields.findIndex(([itemId]) => !cm.item[itemId]);
  return yields.slice(0, end < 0 ? undefined : end).map(([itemId, count]) => `${cm.item[itemId]![Item.name]}*${count}`);
}
