import type { Label } from '../../../engine/Label';
import { horizontal } from '../../../engine/layouts';
import type { Part } from '../../../engine/skin';
import { BagEquipRender } from '../../../ui/item/BagEquipRender';

/** A pack in a row as wide as the page: name and limit, then its items, and the price at the end. */
export const packRowParts = {
  txt_name: { at: [16, 12], w: 168, h: 28, style: 'heading', valign: 'middle' },
  txt_limit: { at: [16, 42], w: 168, h: 22, valign: 'middle' },
  scro_item: { at: [192, 9], w: 284, h: 60, sideways: true },
  item_list: { kind: 'list', in: 'scro_item', cell: BagEquipRender, layout: horizontal({ gap: 6 }) },
  btn_get: { at: [482, 18], w: 112, h: 42, look: 'main' },
} as const satisfies Record<string, Part>;
export const ROW = { w: 604, h: 78 } as const;

/** Without a limit the name stands in the middle of its row. */
export function nameRow(row: { txt_name: Label; txt_limit: Label }, name = '', limit = ''): void {
  row.txt_name.text = name;
  row.txt_name.y = limit ? 12 : 25;
  row.txt_limit.html = limit;
}
