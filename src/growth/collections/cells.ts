import { gd } from '../../core/live';
import { ResUrl } from '../../core/ResUrl';
import { ItemRenderer } from '../../engine/List';
import { skin, withSkin } from '../../engine/skin';
import { rowInk } from '../../engine/theme';
import type { CollectionRow } from '../../tips/rows';

/** A page of the book: a tab, or one of those below an open tab. */
export interface BookPage {
  name: string;
  page1: number;
  page2?: number;
  page3?: number;
  isOpen: boolean;
}

const PageSkin = skin('XYPTabListItemRenderSkin', {
  w: 124,
  h: 40,
  parts: {
    img_bg: { w: 124, h: 40 },
    txt_name: { at: [6, 0], w: 112, h: 40, align: 'center', valign: 'middle', font: 'title', size: 16 },
    img_red: { at: [110, 2], source: 'h_hint', w: 12, h: 12, visible: false },
  },
});

/** A tab of the book, or a lower and narrower one of those below it. */
export class BookPageCell extends withSkin(ItemRenderer<BookPage>, PageSkin) {
  protected override dataChanged(): void {
    const { name, page1, page2, page3, isOpen } = this.data;
    const isInner = page3 !== undefined;
    const isTab = page2 !== undefined && !isInner;
    this.height = isInner ? 32 : isTab ? 36 : 40;
    this.img_bg.setSize(isInner ? 108 : 124, this.height);
    this.img_bg.x = isInner ? 16 : 0;
    this.img_bg.source = isOpen ? (isInner ? 'ui:plate.lit' : 'com_z_btn_1') : isInner ? 'ui:plate' : 'com_z_btn_1_1';
    this.txt_name.setSize(isInner ? 100 : 112, this.height);
    this.txt_name.x = isInner ? 20 : 6;
    this.txt_name.color = rowInk(isOpen && !isInner);
    this.txt_name.size = isInner ? 14 : isTab ? 15 : 17;
    this.txt_name.text = name;
    this.img_red.visible = gd.tujian.checkConfigRedState(1, page1, page2, page3);
  }
}

const ICONS = 30;
export const CARD = { w: 86, h: 179 };

const EntrySkin = skin('XYPTuJianItemRenderSkin', {
  frame: 'row',
  ...CARD,
  parts: {
    img_icon: { at: [11, 26], w: 64, h: 64 },
    txt_name: { at: [4, 104], w: CARD.w - 8, align: 'center', size: 15 },
    txt_level: { at: [4, 128], w: CARD.w - 8, align: 'center', style: 'small' },
    img_wjh: { at: [9, 148], source: 'ui:tag', w: 68, h: 20, text: '未激活' },
    img_red: { at: [CARD.w - 16, 3], source: 'h_hint', w: 12, h: 12, visible: false },
  },
});

/** An entry: grey until it is activated. */
export class EntryCell extends withSkin(ItemRenderer<CollectionRow>, EntrySkin) {
  protected override dataChanged(): void {
    const { data } = this;
    const level = gd.tujian.getTuJianLevel(data);
    this.img_icon.source = data ? ResUrl.url(String(data.icon ?? ''), ICONS) : null;
    this.img_icon.filter = level ? null : 'grey';
    this.txt_name.text = data?.name;
    this.txt_level.text = data?.upgrada ? `${level}/${data.upgrada}级` : level ? '已激活' : '';
    this.img_wjh.visible = !level;
    this.img_red.visible = gd.tujian.checkSingleCfgRedState(data);
  }
}
