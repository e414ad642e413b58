import { Item, type ItemRow } from '../../src/config/item';
import { content, sampleRows } from '../game';

/** The number of a sample item. */
export const item = (name: string): number =>
  Object.values({ ...content.tables.item, ...sampleRows.item } as Record<string, ItemRow>).find(row => row[Item.name] === name)?.[
    Item.id
  ] ?? 0;
