import { Item } from '../../config/item';
import { cm, gd } from '../../core/live';
import type { EquipGridData } from '../../data/EquipGridData';
import { ItemRenderer } from '../../engine/List';
import { skin, withSkin } from '../../engine/skin';
import { EquipItemRender } from '../../ui/item/EquipItemRender';
import { GlobelUtil } from '../../util/GlobelUtil';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { wornRecord } from '../wornRecord';

/** A worn piece under the stage that it can take next. */
export interface Casting {
  type: number;
  pos: number;
  equip: EquipGridData;
}

/** The last stage that was cast on a piece; 0 for none. */
export const stageOf = ({ lid }: EquipGridData): number => gd.player.shenZhuInfoLid[String(lid)]?.type ?? 0;
export const canCast = ({ type, equip }: Casting): boolean =>
  stageOf(equip) !== type && gd.angler.checkShenZhuEquipHintByItemId(type, equip.itemId);

const ShenZhuItemSkin = skin('ShenZhuItemSkin', {
  frame: 'row',
  w: 204,
  h: 74,
  parts: {
    item: { kind: 'item', cell: EquipItemRender, at: [8, 7] },
    txt_name: { at: [78, 12], w: 118, style: 'strong' },
    txt_pos: { at: [78, 38], w: 60, style: 'dim' },
    txt_no: { at: [128, 38], w: 68, align: 'right', style: 'small', color: '#FF7A66', text: '不可神铸' },
    img_hint: { at: [191, 1], source: 'h_hint', w: 12, h: 12, visible: false },
  },
});

export class ShenZhuItem extends withSkin(ItemRenderer<Casting>, ShenZhuItemSkin) {
  protected override dataChanged(): void {
    const { data } = this;
    const row = cm.item[data?.equip.itemId ?? 0];
    if (!data || !row) return;
    this.txt_name.style({ color: Html.getItemColor(row[Item.quality] ?? 0) }).text = row[Item.name];
    this.txt_pos.text = GlobelUtil.getNameBySubtype(row[Item.slot] ?? 0);
    this.txt_no.visible = !Logic.getShenZhuEquipId(data.type, data.equip.itemId);
    this.item.data = wornRecord(data.equip.index);
    (this.item as EquipItemRender).TPShowTipsFlag = true;
    this.img_hint.visible = canCast(data);
  }
}
