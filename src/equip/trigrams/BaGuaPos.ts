import { gd } from '../../core/live';
import { Image } from '../../engine/Image';
import { Label } from '../../engine/Label';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import type { CellRecord } from '../../ui/item/CellRecord';
import { betterCell } from '../betterCell';

/** A position of the trigrams with the piece that is worn there. */
export interface PositionRecord extends CellRecord {
  at: number;
  isLocked: boolean;
  /** What opens a locked position. */
  need: string;
}

const TRIGRAMS = ['乾', '坤', '震', '巽', '坎', '离', '艮', '兑'];

/** One of the eight positions: its piece, its sign while it is free, or a lock with what opens it. */
export class BaGuaPos extends BagEquipRender {
  private readonly sign = new Label({ size: 24, font: 'title', color: '#6F8791', align: 'center', valign: 'middle' });
  private readonly need = new Label({ size: 12, color: '#F4EAD3', stroke: 1, align: 'center' });
  private readonly frame = new Image('ui:select', 60, 60);

  protected override createChildren(): void {
    super.createChildren();
    this.sign.setSize(60, 60);
    this.need.setPosition(-14, 62).setSize(88, 16);
    for (const part of [this.sign, this.need, this.frame]) this.mainGroup.addChild(part);
  }
  protected override dataChanged(): void {
    super.dataChanged();
    const { at = 1, isLocked = false, need = '', itemId } = (this.data ?? {}) as Partial<PositionRecord>;
    this.bgImg.source = isLocked ? 'storageSuo' : 'equip_grid';
    this.sign.text = isLocked || itemId ? '' : TRIGRAMS[at - 1]!;
    this.need.text = isLocked ? need : '';
    this.mark('dot', gd.gossip.checkByPos(at) ? 'bagHint' : null, 47, 0, 12, 12);
    this.selectedChanged();
  }
  protected override selectedChanged(): void {
    this.frame.visible = this.selected;
  }
}

/** A piece of the piece bag. */
export const TrigramCell = betterCell(record => gd.gossip.judgePower(record));
