import { rowsOf } from '../src/config/cm';
import { BigType, Item, type ItemRow } from '../src/config/item';
import { cm, gd, mStage } from '../src/core/live';
import type { UIData } from '../src/core/UIData';
import { EquipGridData } from '../src/data/EquipGridData';
import { Group } from '../src/engine/Group';
import { Long } from '../src/net/Long';
import { cellRecord } from '../src/ui/item/CellRecord';
import { page } from '../src/ui/PopCommon';
import type { UIBase } from '../src/ui/UIBase';
import { content, sampleRows } from './game';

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

/** Dresses the sample player. */
export function wear(pieces: readonly (readonly [slot: number, name: string, more?: object])[]): void {
  for (const [index, name, more] of pieces) {
    const itemId = item(name);
    const record = { index, itemId, lid: new Long(index, 0), config: cm.item[itemId], ...more };
    gd.player.equipInfo[index] = Object.assign(new EquipGridData(), record);
  }
}

/** Shows a page where its window would. */
export const pageScene =
  (Page: new () => UIBase, data?: UIData, prepare: () => unknown = () => {}) =>
  () => {
    prepare();
    const page = new Page();
    mStage.addChild(page).setPosition(266, 78);
    page.show(data);
    return () => page.dispose();
  };

/** Shows a page that no window here holds; the result takes it away again. */
export function showPage(name: string, x: number, y: number): () => void {
  const host = mStage.addChild(new Group()).setPosition(x, y);
  const shown = page(name)!;
  host.addChild(shown);
  shown.show();
  return () => {
    shown.hide();
    shown.dispose();
    host.dispose();
  };
}

/** The character wears the best piece of each slot that there is. */
export function dressUp(): void {
  // Other things count places of their own, and pieces of a kind their own ones.
  const pieces = rowsOf(cm.item).filter(row => row[Item.bigType] === BigType.equipment && !row[Item.kind]);
  const best = pieces.sort((a, b) => (a[Item.quality] ?? 0) - (b[Item.quality] ?? 0));
  for (const row of best) {
    const [slot = 0, id = 0] = [row[Item.slot], row[Item.id]];
    if (!slot || (row[Item.career] && row[Item.career] !== gd.player.career)) continue;
    gd.player.equipInfo[slot] = Object.assign(Object.create(null), cellRecord(id), { index: slot, lid: Long.createLongFromNumber(slot) });
  }
  Object.assign(gd.player, { roleName: '青衫不改', fashionWing: 302 });
}
