import type { FaBaoNewRow } from '../../config/rows';
import { gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { skin, withSkin } from '../../engine/skin';
import { pictureOr } from '../../ui/looks/lookPicture';
import { RunningName } from '../RunningName';
import { levelOf } from './treasureRows';

const SIZE = { w: 112, h: 96 };
const NAME = 91;
const ITEM_ICON = 8;

const FaBaoItemSkin = skin('FaBaoItemSkin', {
  frame: 'row',
  ...SIZE,
  parts: {
    img_icon: { at: [36, 8], w: 52, h: 52 },
    img_star: { at: [2, 30], source: 'ui:star.on', w: 34, h: 34 },
    lab_level: { at: [2, 32], w: 34, h: 34, align: 'center', valign: 'middle', size: 16, bold: true, color: '#FFF0C4', stroke: 2 },
    img_select: { source: 'ui:select', ...SIZE, visible: false, touch: false },
    img_dot: { at: [SIZE.w - 14, 2], source: 'h_hint', w: 12, h: 12 },
  },
});

/** A magic treasure in the column, by its first row. */
export class FaBaoItemRender extends withSkin(ItemRenderer<FaBaoNewRow>, FaBaoItemSkin) {
  private readonly title = new RunningName(NAME);

  protected override createChildren(): void {
    this.addChild(this.title).setPosition((SIZE.w - NAME) / 2, 68);
  }
  protected override dataChanged(): void {
    const row = this.data;
    const level = levelOf(row);
    this.title.text = row.name ?? '';
    this.img_icon.source = pictureOr(String(row.icon ?? ''), ITEM_ICON, `ui:icon:${row.icon}:F4EAD3:E9CF95`);
    this.img_icon.filter = level > 0 ? null : 'grey';
    this.img_star.visible = level > 0;
    this.lab_level.text = level > 0 ? level : '';
    this.showHint();
  }
  showHint(): void {
    this.img_dot.visible = !!this.data && !!gd.angler.fabaoHintAll[this.data.type];
  }
  protected override selectedChanged(): void {
    this.img_select.visible = this.selected;
  }
}
