import type { Touch } from '../../engine/events';
import { ItemRenderer } from '../../engine/List';
import { skin, withSkin } from '../../engine/skin';
import { Html } from '../../util/Html';
import { getCol } from '../../util/logic/colours';
import { WIDTH } from './NpcPanel';

const LINK = 194;
const HEIGHT = 46;

const NpcDialogItemSkin = skin('NpcDialogItemSkin', {
  frame: 'row',
  w: WIDTH,
  h: HEIGHT,
  parts: {
    txt1: { kind: 'label', size: 16, at: [12, 0], w: WIDTH - 24, h: HEIGHT, align: 'center', valign: 'middle' },
  },
});

/** One answer that the player can give an NPC: underlined words on a plate. */
export class NpcDialogItem<Row = unknown> extends withSkin(ItemRenderer<unknown>, NpcDialogItemSkin) {
  protected override createChildren(): void {
    super.createChildren();
    this.on('tap', this.touchevt, this);
    this.on('begin', this.touchb, this).on('end', this.touche, this).on('outside', this.touche, this);
  }

  protected get row(): Row {
    return this.data as Row;
  }

  protected say(text: string): void {
    this.txt1.runs = Html.getHTML(text, getCol(LINK), true);
  }

  protected touchevt(_touch: Touch): void {}
  protected touchb(): void {
    this.alpha = 0.8;
  }
  protected touche(): void {
    this.alpha = 1;
  }
}
