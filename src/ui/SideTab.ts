import { ItemRenderer } from '../engine/List';
import { skin, withSkin } from '../engine/skin';
import { rowInk } from '../engine/theme';

export const SIDE_TABS = 116;

const SideTabSkin = skin('CompoundBtnRenderSkin', {
  w: SIDE_TABS,
  h: 50,
  parts: {
    img_ground: { left: 0, right: 0, top: 0, bottom: 0 },
    txt_name: { at: [8, 0], w: SIDE_TABS - 16, h: 50, style: 'heading', valign: 'middle', align: 'center' },
    hintImg: { kind: 'image', at: [SIDE_TABS - 18, 2], touch: false },
  },
});

export interface SideTabRecord {
  title?: string;
  red?: boolean;
}

/** A tab of a list: a column on the left of a page, or a row. */
export class SideTab extends withSkin(ItemRenderer<SideTabRecord>, SideTabSkin) {
  protected override dataChanged(): void {
    this.txt_name.text = this.data?.title;
    this.hintImg.source = this.data?.red ? 'h_hint' : null;
    this.selectedChanged();
  }
  protected override selectedChanged(): void {
    this.img_ground.source = this.selected ? 'ui:row.on' : 'ui:row.off';
    this.txt_name.color = rowInk(this.selected);
  }
}
