import { Item, type ItemRow } from '../../config/item';
import { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import { Label } from '../../engine/Label';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import type { CellRecord } from '../../ui/item/CellRecord';
import { Html } from '../../util/Html';
import { hasFigure, ModelEffect } from '../previews';
import { TimeLeft } from '../TimeLeft';

const LEFT = 84;
const CELL_END = 72;
const SIDE = 14;
const TAG = 52;

interface Head {
  width: number;
  name: string;
  color: number;
  /** Small lines beside the cell (rich texts). */
  lines: readonly string[];
  /** What the item asks of the player, below the cell. */
  needs: string;
  /** Seconds since 1970: until then the item can be used. */
  until?: number;
  /** A word in the corner. */
  tag?: string;
  /** Shows the item; a plain cell unless given. */
  cell?: () => BagEquipRender;
}

/** Lets a cell show an item as the head of a tooltip does: alone, and only to look at. */
export function headCell(cell: BagEquipRender, record: CellRecord, row: ItemRow): BagEquipRender {
  cell.data = { ...record, itemId: row[Item.id], config: row, count: 1, notip: true, selected: false, showRed: false, showeff: true };
  cell.touchChildren = false;
  return cell.setPosition(12, 12);
}

/** The upper part of an item's tooltip: its cell, the name beside it, and what it asks of the player. */
export function itemHead(record: CellRecord, row: ItemRow, { width, name, color, lines, needs, until, tag, cell }: Head): Group {
  const head = new Group();
  const figure = hasFigure(row[Item.slot] ?? 0) ? new ModelEffect(row) : null;
  const left = figure ? SIDE : LEFT;
  const title = new Label({ text: name, font: 'title', size: 18, color, stroke: 1 });
  title.width = width - left - SIDE - (tag ? TAG : 0);
  head.addChild(title).setPosition(left, 10);
  if (tag) head.addChild(new Image('ui:tag', TAG - 6, 18)).setPosition(width - TAG - 4, 13).caption = tag;
  const beside = new Label({ pitch: 19, color: '#E1DAC0' });
  beside.html = lines.filter(Boolean).join('\n');
  head.addChild(beside).setPosition(left, 36);
  let y = Math.max(CELL_END, beside.text ? beside.y + beside.height : 0) + 6;
  const put = (part: Label | Group): void => {
    head.addChild(part).setPosition(SIDE, y);
    y += part.height;
  };
  if (figure) put(figure);
  else head.addChild(cell ? cell() : headCell(new BagEquipRender(), record, row));
  if (needs && !figure) {
    const below = new Label({ pitch: 20, wrap: true });
    below.width = width - 2 * SIDE;
    below.html = needs;
    put(below);
  }
  if (until) put(new TimeLeft(until));
  head.setSize(width, y + 8);
  return head;
}

/** A text of small captions and bright values. */
export const fact = (caption: string, value: string | number, color = 0xe1dac0): string =>
  Html.str(caption, 0x9aa7a3) + Html.str(value, color);
