import { BigType, Item } from '../config/item';
import { cm, tips } from '../core/live';

const SHOWN = 3;

/** Follows a link "item|kind|id" of a rich text: its tooltip takes the place of the one with the link. Tells whether it opened. */
export function followItemLink(link: string, x: number, y: number): boolean {
  const [kind, , itemId] = link.replace(/^event:/, '').split('|');
  const row = kind === 'item' ? cm.item[Number(itemId)] : undefined;
  if (!row) return false;
  tips.showTips(row[Item.bigType] === BigType.equipment ? 0 : 1, { itemId: row[Item.id], config: row }, SHOWN, x, y, 1, true);
  return true;
}
