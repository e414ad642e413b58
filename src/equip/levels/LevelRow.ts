import { Item } from '../../config/item';
import { Capability } from '../../core/Capability';
import { ItemRenderer } from '../../engine/List';
import { skin, withSkin } from '../../engine/skin';
import { cellRecord } from '../../ui/item/CellRecord';
import { EquipItemRender, type SlotRecord } from '../../ui/item/EquipItemRender';
import { showItemTip } from '../../ui/item/itemTip';
import { tellOfWorn } from '../../ui/item/WornTaps';
import { Html } from '../../util/Html';
import { ROW_HEIGHT, rowCaption, rowParts } from '../forge/SlotRow';
import { wornRecord } from '../wornRecord';

/** Something that rises level by level, as its row shows it. */
export interface LevelEntry {
  /** The slot, group or track. */
  key: number;
  /** Where its piece is worn. */
  slot: number;
  level: number;
  /** Stands for what has no slot. */
  item?: number;
  /** What it is called while nothing is worn there. */
  name: string;
  /** Stands before the name of the piece. */
  prefix?: string;
  caption: string;
  canRise: boolean;
}

/** "+3", and nothing before the first level. */
export const rankCaption = (level: number): string => (level ? `+${level}` : '');

/** What the cell of an entry shows. */
export const recordOf = ({ slot, item }: LevelEntry): SlotRecord => (item ? cellRecord(item) : wornRecord(slot));

const LevelRowSkin = skin('LevelRowSkin', {
  frame: 'row',
  w: 204,
  h: ROW_HEIGHT,
  parts: { ...rowParts, item: { kind: 'item', at: rowParts.item.at, cell: EquipItemRender }, txt_caption: rowCaption },
});

/** A row of a page that raises levels: the worn piece, its level, and a red dot while it can rise. */
export class LevelRow extends withSkin(ItemRenderer<LevelEntry>, LevelRowSkin) {
  /** On phones the tap that chooses a row also tells about its cell, when it is there. */
  protected override createChildren(): void {
    if (Capability.mobileUI) this.on('tap', ({ stageX, stageY }) => this.item.contains(stageX, stageY) && this.tell(stageX, stageY));
  }
  private tell(x: number, y: number): void {
    const { item } = this.data ?? {};
    if (item) showItemTip(item, x, y);
    else tellOfWorn(this.item.data as SlotRecord, { x, y });
  }
  protected override dataChanged(): void {
    const { data } = this;
    const record = recordOf(data);
    const row = data.item ? undefined : record.config;
    this.item.data = record;
    this.txt_name.color = row ? Html.getItemColor(row[Item.quality] ?? 0) : data.item ? '#F4EAD3' : '#9AA7A3';
    this.txt_name.text = row ? `${data.prefix ?? ''}${row[Item.name]}` : data.name;
    this.txt_caption.text = data.caption;
    this.img_hint.visible = data.canRise;
  }
}
