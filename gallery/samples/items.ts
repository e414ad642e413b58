import { rowsOf } from '../../src/config/cm';
import { Item } from '../../src/config/item';
import { cm } from '../../src/core/live';

/** The number of a sample item. */
export const item = (name: string): number => rowsOf(cm.item).find(row => row[Item.name] === name)?.[Item.id] ?? 0;
