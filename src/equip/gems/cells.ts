import { Item } from '../../config/item';
import { cm } from '../../core/live';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import type { CellRecord } from '../../ui/item/CellRecord';
import type { SlotRecord } from '../../ui/item/EquipItemRender';
import { SlotRow } from '../forge/SlotRow';
import { wornRecord } from '../wornRecord';

/** A gem of the bag. */
export class BaoShiEquipRender extends BagEquipRender {
  showDot(on: boolean): void {
    this.mark('dot', on ? 'actbtn_hint' : null, 47, 1, 12, 12);
  }
}

export interface GrooveRecord extends CellRecord {
  groove: number;
  isOpen: boolean;
}
const GROOVES = ['强攻', '金汤', '长生'];

/** A groove: its gem, else what it is good for, or a lock. */
export class BaoshiRender extends BaoShiEquipRender {
  protected override dataChanged(): void {
    super.dataChanged();
    const data = this.data as GrooveRecord | undefined;
    if (!data || data.itemId) return;
    this.bgImg.source = data.isOpen ? 'equip_grid' : 'storageSuo';
    this.text('groove', GROOVES[data.groove] ?? '', 17, data.isOpen ? 22 : 42, data.isOpen ? '#E1DAC0' : '#9AA7A3', 13);
  }
}

/** An origin whose cells tell about their piece at a tap. */
const TOLD = 0;

/** A worn piece that takes gems. */
export class SqEquipRender extends SlotRow {
  protected override createChildren(): void {
    this.item.touchChildren = true;
  }
  protected override dataChanged(): void {
    super.dataChanged();
    this.txt_name.text = cm.item[this.data.itemId]?.[Item.name];
    this.txt_pos.text = this.slotName(this.data);
  }
  protected override cellRecord({ index }: NonNullable<typeof this.data>): SlotRecord {
    return wornRecord(index, { from: TOLD, hideNiePan: true });
  }
  showDot(on: boolean): void {
    this.img_hint.visible = on;
  }
}
