import { Item, type ItemRow } from '../config/item';
import { Group } from '../engine/Group';
import { Label } from '../engine/Label';
import { BagEquipRender } from '../ui/item/BagEquipRender';
import type { CellRecord } from '../ui/item/CellRecord';
import { Html } from '../util/Html';

const LEFT = 84;
const CELL_END = 72;
const SIDE = 14;

interface Head {
  width: number;
  name: string;
  color: number;
  /** Small lines beside the cell (rich texts). */
  lines: readonly string[];
  /** What the item asks of the player, below the cell. */
  needs: string;
}

/** The upper part of an item's tooltip: its cell, the name beside it, and what it asks of the player. */
export function itemHead(record: CellRecord, row: ItemRow, { width, name, color, lines, needs }: Head): Group {
  const head = new Group();
  const cell = head.addChild(new BagEquipRender());
  cell.data = { ...record, itemId: row[Item.id], config: row, count: 1, notip: true, selected: false, showRed: false };
  cell.setPosition(12, 12);
  cell.touchChildren = false;
  const title = new Label({ text: name, font: 'title', size: 18, color, stroke: 1, fit: true });
  title.width = width - LEFT - SIDE;
  head.addChild(title).setPosition(LEFT, 10);
  const beside = new Label({ pitch: 19, color: '#E1DAC0' });
  beside.runs = Html.toEle(lines.filter(Boolean).join('\n'));
  head.addChild(beside).setPosition(LEFT, 36);
  let y = Math.max(CELL_END, beside.text ? beside.y + beside.height : 0) + 6;
  if (needs) {
    const below = new Label({ pitch: 20, wrap: true });
    below.width = width - 2 * SIDE;
    below.runs = Html.toEle(needs);
    head.addChild(below).setPosition(SIDE, y);
    y += below.height;
  }
  head.setSize(width, y + 8);
  return head;
}

/** A text of small captions and bright values. */
export const fact = (caption: string, value: string | number, color = 0xe1dac0): string =>
  Html.str(caption, 0x9aa7a3) + Html.str(value, color);
