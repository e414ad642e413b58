import { Item } from '../../../../config/item';
import type { ExchangeRow } from '../../../../config/rows';
import { cm } from '../../../../core/live';
import { ItemRenderer } from '../../../../engine/List';
import { skin, withSkin } from '../../../../engine/skin';
import { cellRecord } from '../../../../ui/item/CellRecord';
import { Logic } from '../../../../util/Logic';
import { isLimited } from '../../../hints/goals';
import { CellEffect } from '../../packs/CellEffect';
import { canRecycle, recycle, termsOf } from './offers';

const LARGE = { w: 298, h: 188 } as const;
/** Where the effect stands in its group. */
const EFFECT = 682;
const DaBaoBaoKuItemSkin = skin('DaBaoBaoKuItemSkin', {
  ...LARGE,
  parts: {
    img_stage: { source: 'ui:stage', ...LARGE, touch: false },
    grp_ani: { at: [149 - EFFECT, 90 - EFFECT], touch: false },
    item: { kind: 'item', at: [119, 44] },
    lab_times: { at: [10, 8], w: 278, h: 22, text: '不限次数', align: 'right', stroke: 1.4 },
    lab_price: { at: [12, 144], w: 140, h: 36, size: 16, valign: 'middle', stroke: 1.4 },
    btn_recycle: { at: [170, 142], w: 118, h: 38, look: 'main', text: '回 收' },
    img_hint: { source: 'h_hint', at: [278, 138], w: 12, h: 12, touch: false },
  },
});

/** A great offer of the vault: the item itself stands on the stage. */
export class DaBaoBaoKuItem extends withSkin(ItemRenderer<ExchangeRow>, DaBaoBaoKuItemSkin) {
  private readonly effect = new CellEffect().setPosition(EFFECT, EFFECT);

  protected override createChildren(): void {
    this.btn_recycle.on('tap', () => this.data && recycle(this.data, isLimited(this.data)));
  }

  protected override dataChanged(): void {
    const { itemId, count, price } = termsOf(this.data);
    const effect = Logic.getIconEffect(cm.item[itemId]?.[Item.iconEffect]);
    this.effect.play(this.grp_ani, effect);
    this.item.data = cm.effect[effect] ? undefined : cellRecord(itemId, count);
    this.lab_price.text = price;
    this.lab_times.visible = !isLimited(this.data);
    this.img_hint.visible = canRecycle(this.data);
  }
}

const SMALL = { w: 145, h: 164 } as const;
const DaBaoBaoKuItem1Skin = skin('DaBaoBaoKuItem1Skin', {
  frame: 'row',
  ...SMALL,
  parts: {
    item: { kind: 'item', at: [42, 14] },
    lab_price: { at: [6, 82], w: 133, h: 24, align: 'center', valign: 'middle' },
    btn_recycle: { at: [18, 116], w: 109, h: 36, look: 'main', text: '回 收' },
    img_hint: { source: 'h_hint', at: [118, 112], w: 12, h: 12, touch: false },
  },
});

/** A usual one, which always counts. */
export class DaBaoBaoKuItem1 extends withSkin(ItemRenderer<ExchangeRow>, DaBaoBaoKuItem1Skin) {
  protected override createChildren(): void {
    this.btn_recycle.on('tap', () => this.data && recycle(this.data, true));
  }

  protected override dataChanged(): void {
    const { itemId, count, price } = termsOf(this.data);
    this.item.data = cellRecord(itemId, count);
    this.lab_price.text = price;
    this.img_hint.visible = canRecycle(this.data, true);
  }
}
