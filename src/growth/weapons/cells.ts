import { Item } from '../../config/item';
import { splitCosts } from '../../config/split';
import { cm, gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { skin, withSkin } from '../../engine/skin';
import { iconOf } from '../../ui/item/itemTip';
import type { BinghunRow } from '../hints/tracks';
import { SoulPicture } from './SoulPicture';

const ROW = { w: 112, h: 74 };

const BingHunItemSkin = skin('BingHunItemSkin', {
  frame: 'row',
  ...ROW,
  parts: {
    txt_name: { at: [4, 50], w: 104, align: 'center', size: 14 },
    lab_state: { at: [50, 14], w: 56, align: 'right', size: 13, stroke: 1, color: '#9AA7A3', text: '未激活' },
    img_select: { source: 'ui:select', ...ROW, visible: false, touch: false },
    img_dot: { at: [ROW.w - 12, 0], source: 'h_hint', w: 12, h: 12 },
  },
});

/** A weapon soul in the list, by its number. */
export class BingHunItemRender extends withSkin(ItemRenderer<number>, BingHunItemSkin) {
  private readonly soul = new SoulPicture(40, 0.32);

  protected override createChildren(): void {
    this.addChild(this.soul).setPosition(10, 8);
  }
  protected override dataChanged(): void {
    const soul = this.data ?? 0;
    const isActive = gd.fashen.checkActiveType(soul);
    this.soul.show(soul);
    this.soul.filter = isActive ? null : 'grey';
    this.lab_state.visible = !isActive;
    this.txt_name.text = cm.binghunsuit[soul]?.name;
    this.showHint();
  }
  showHint(): void {
    this.img_dot.visible = gd.fashen.checkBHHintByType(this.data ?? 0);
  }
  protected override selectedChanged(): void {
    this.img_select.visible = this.selected;
  }
}

const SLOT = 60;

const SoulSlotSkin = skin('SoulSlotSkin', {
  w: SLOT,
  h: SLOT,
  parts: {
    img_ground: { source: 'ui:cell.3', w: SLOT, h: SLOT },
    img_icon: { at: [6, 6], w: 48, h: 48 },
    img_lock: { at: [18, 18], source: 'ui:icon:padlock:F4EAD3', w: 24, h: 24 },
    img_select: { source: 'ui:select', w: SLOT, h: SLOT, visible: false, touch: false },
    img_dot: { at: [50, -2], source: 'h_hint', w: 12, h: 12 },
  },
});

/** A slot of a soul: the item that activates it. */
export class SoulSlot extends withSkin(ItemRenderer<BinghunRow>, SoulSlotSkin) {
  protected override dataChanged(): void {
    const { type = 0, itemtype = 0, cost } = this.data ?? {};
    const item = cm.item[splitCosts(cost)[0]?.[0] ?? 0];
    const isActive = gd.fashen.checkActiveItemType(type, itemtype);
    this.img_icon.source = item ? iconOf(item) : null;
    this.img_icon.alpha = isActive ? 1 : 0.35;
    this.img_ground.source = isActive ? `ui:cell.${item?.[Item.quality] ?? 0}` : 'ui:cell.0';
    this.img_lock.visible = !isActive;
    this.img_dot.visible = gd.fashen.checkBHHintByType(type, itemtype);
  }
  protected override selectedChanged(): void {
    this.img_select.visible = this.selected;
  }
}
