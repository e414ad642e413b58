import { itemPicture } from '../../art/names';
import { BigType, Item, type ItemRow } from '../../config/item';
import { Capability } from '../../core/Capability';
import { cm, tips } from '../../core/live';
import { ResUrl } from '../../core/ResUrl';
import type { DisplayObject } from '../../engine/DisplayObject';
import type { Touch } from '../../engine/events';
import { addresses } from '../../engine/resources';

/** Mode of a tooltip that only shows what there is. */
const SHOWN = 3;

/** The picture of an item: the operator's, else its silhouette in the colours of its quality. */
export function iconOf(row: ItemRow): string {
  const address = ResUrl.url(String(row[Item.icon] ?? ''), 8);
  if (addresses.of(address)) return address;
  return itemPicture({ icon: row[Item.icon] as string, slot: row[Item.slot], quality: Math.min(9, row[Item.quality] ?? 0) });
}

/** The picture of an item by its id; none for one that the tables don't know. */
export function itemIcon(itemId: number): string | null {
  const row = cm.item[itemId];
  return row ? iconOf(row) : null;
}

/** Opens the tooltip of an item beside a point of the stage. */
export function showItemTip(itemId: number, xx: number, yy: number): void {
  const row = cm.item[itemId];
  if (!row) return;
  tips.closeTip();
  tips.showTips(row[Item.bigType] === BigType.equipment ? 0 : 1, { itemId, config: row, xx, yy }, SHOWN);
}

/** Lets a control open a tooltip: at a touch on phones, under the mouse on a desktop. */
export function explains(control: DisplayObject, tell: (touch: Touch) => void): void {
  if (!Capability.mobileUI) return void control.on('over', tell).on('out', () => tips.closeTip());
  control.on('tap', touch => {
    tell(touch);
    touch.stop();
  });
}

/** Lets a control tell about an item. */
export const tellsAbout = (control: DisplayObject, itemId: number | (() => number)): void =>
  explains(control, ({ stageX, stageY }) => showItemTip(typeof itemId === 'function' ? itemId() : itemId, stageX, stageY));
