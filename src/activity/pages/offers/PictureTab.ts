import { ItemRenderer } from '../../../engine/List';
import { skin, withSkin } from '../../../engine/skin';

/** A tab that shows one of two pictures under its words. */
export interface PictureTabRow {
  label: string;
  on: string;
  off: string;
}

const TAB = { w: 116, h: 40 } as const;
const PictureTabSkin = skin('PictureTabSkin', {
  ...TAB,
  parts: {
    img_tab: { ...TAB, touch: false },
    txt_label: { ...TAB, style: 'heading', align: 'center', valign: 'middle', touch: false },
  },
});
const DARK = '#3B2006';
const BRIGHT = '#F4EAD3';

export class PictureTab extends withSkin(ItemRenderer<PictureTabRow>, PictureTabSkin) {
  protected override dataChanged(): void {
    this.txt_label.text = this.data?.label;
    this.selectedChanged();
  }

  protected override selectedChanged(): void {
    this.img_tab.source = (this.selected ? this.data?.on : this.data?.off) ?? null;
    this.txt_label.color = this.selected ? DARK : BRIGHT;
  }
}
