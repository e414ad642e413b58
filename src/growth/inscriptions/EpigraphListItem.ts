import { Item } from '../../config/item';
import { gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { horizontal } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { EquipItemRender, type SlotRecord } from '../../ui/item/EquipItemRender';
import { Html } from '../../util/Html';
import { holeRecords, type InscriptionRecord, MingWenIcon } from './MingWenIcon';

const ROW = { w: 190, h: 76 };
const SMALL = 0.56;

const NewMingWenItemSkin = skin('NewMingWenItemSkin', {
  frame: 'row',
  ...ROW,
  parts: {
    item: { kind: 'item', cell: EquipItemRender, at: [8, 8] },
    txt_name: { kind: 'ticker', at: [74, 10], w: 110, h: 22, size: 14 },
    list_holes: { at: [74, 38], cell: MingWenIcon, layout: horizontal({ gap: 8 }), touch: false },
    img_select: { source: 'ui:select', ...ROW, visible: false, touch: false },
    img_dot: { at: [ROW.w - 14, 2], source: 'h_hint', w: 12, h: 12, visible: false },
  },
});

/** A slot with holes: what is worn there and what its holes hold. */
export class EpigraphListItem extends withSkin(ItemRenderer<SlotRecord>, NewMingWenItemSkin) {
  protected override createChildren(): void {
    this.item.touchEnabled = this.item.touchChildren = false;
    this.list_holes.scale = SMALL;
  }
  protected override dataChanged(): void {
    const row = this.data?.config;
    this.item.data = this.data;
    this.txt_name.text = row?.[Item.name] ?? '';
    this.txt_name.color = Html.getItemColor(row?.[Item.quality] ?? 0);
    this.showHoles();
  }
  protected get holes(): InscriptionRecord[] {
    return holeRecords(this.data?.index ?? 0, true);
  }
  showHoles(): void {
    this.list_holes.data = this.holes;
    this.showHint();
  }
  showHint(): void {
    const { mingwen } = gd;
    const piece = { index: this.data?.index ?? 0 };
    this.img_dot.visible =
      piece.index > 0 &&
      (mingwen.checkXiangQianHint1(piece) ||
        mingwen.checkMingWenUnlock(piece) ||
        mingwen.checkMingWenUpHint(piece) ||
        mingwen.checkMingWenJueXingHint(piece));
  }
  protected override selectedChanged(): void {
    this.img_select.visible = this.selected;
  }
}
