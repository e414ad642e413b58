import { ItemRenderer } from '../../../../engine/List';
import { skin, withSkin } from '../../../../engine/skin';
import type { CellRecord } from '../../../../ui/item/CellRecord';

/** A reward that can be chosen, what is said below it, and whether it can't be won yet. */
export interface PrizeChoice {
  id: number;
  reward?: CellRecord;
  isChosen: boolean;
  note?: string;
  isLocked?: boolean;
}

const ShengdianbaoxiaIconSkin = skin('ShengdianbaoxiaIconSkin', {
  w: 76,
  h: 88,
  parts: {
    item: { kind: 'item', at: [8, 2], touch: false },
    spec_suo: { kind: 'image', source: 'ui:cell.locked', at: [8, 2], w: 60, h: 60, touch: false },
    img_choose: { source: 'ui:select', at: [6, 0], w: 64, h: 64, touch: false },
    show_txt: { kind: 'label', at: [0, 66], w: 76, h: 20, align: 'center', valign: 'middle' },
  },
});

export class ShengdianbaoxiaIcon extends withSkin(ItemRenderer<PrizeChoice>, ShengdianbaoxiaIconSkin) {
  protected override dataChanged(): void {
    const { reward, isChosen, note = '', isLocked = false } = this.data;
    this.item.data = reward;
    this.img_choose.visible = isChosen;
    this.spec_suo.visible = isLocked;
    this.item.alpha = isLocked ? 0.3 : 1;
    this.show_txt.html = note;
  }
}
