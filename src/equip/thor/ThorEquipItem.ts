import { itemPicture } from '../../art/names';
import { splitNum } from '../../config/split';
import { cm, gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { skin, withSkin } from '../../engine/skin';
import { iconOf } from '../../ui/item/itemTip';
import { Logic } from '../../util/Logic';
import { getCol } from '../../util/logic/colours';
import type { PartRecord } from './steps';

/** Of parts that no piece stands for. */
const QUALITY = 6;

const ThorItemSkin = skin('ThorEquipItemSkin', {
  w: 76,
  h: 78,
  parts: {
    img_ground: { at: [10, 0], source: 'ui:disc.off', w: 56, h: 56 },
    img_sel: { at: [6, -4], source: 'ui:select', w: 64, h: 64, visible: false, touch: false },
    bit_icon: { at: [19, 9], w: 38, h: 38 },
    img_lv: { at: [14, 40], source: 'ui:plate', w: 48, h: 18 },
    lab_lv: { at: [14, 40], w: 48, h: 18, align: 'center', valign: 'middle', size: 13, color: '#62E06A', fit: true },
    txt_desc: { at: [0, 58], w: 76, align: 'center', fit: true, size: 13, stroke: 1 },
    bit_hint: { at: [56, 0], source: 'h_hint', w: 12, h: 12, visible: false },
  },
});

/** A part of a thunder-god series: grey until it is active. */
export class ThorEquipItem extends withSkin(ItemRenderer<PartRecord>, ThorItemSkin) {
  protected override dataChanged(): void {
    const { data } = this;
    if (!data) return;
    const { group, part, info, bshow } = data;
    const row = gd.thor.getCfgByPartLevel(group, part, info?.level || 1);
    const item = cm.item[splitNum(row?.costup)[0] ?? 0];
    this.bit_icon.source = item ? iconOf(item) : itemPicture({ icon: String(part), slot: part, quality: QUALITY });
    this.bit_icon.filter = this.img_ground.filter = info ? null : 'grey';
    this.img_ground.source = info ? 'ui:disc.on' : 'ui:disc.off';
    this.txt_desc.color = getCol(info ? 36 : 46);
    this.txt_desc.text = row?.name;
    this.lab_lv.text = info ? this.rankText(data) : '';
    this.img_lv.visible = !!info;
    this.bit_hint.visible = bshow;
  }
  protected rankText({ info }: PartRecord): string {
    return `${Logic.SectionToChinese(info?.level ?? 0)}阶`;
  }
  protected override selectedChanged(): void {
    this.img_sel.visible = this.selected;
  }
}
