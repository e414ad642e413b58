import { Item } from '../../config/item';
import { cm, gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { vertical } from '../../engine/layouts';
import type { Scroller } from '../../engine/Scroller';
import { skin, withSkin } from '../../engine/skin';
import { stopTweens, tween } from '../../engine/tween';
import { fitting } from '../../ui/fitHeight';
import { PopUpBase } from '../../ui/PopUpBase';
import { pickupTips } from '../doors';
import { checkMark, isNamed, isPicked, type PickupRow, rowsOfType, setNamed, setPicked } from './pickup';

const LEFT = -16;
const CENTERED = 140;
const FAR = 168;
const FULL_RUN = 10_000;

const NewShiquTipsRenderSkin = skin('NewShiquTipsRenderSkin', {
  w: 390,
  h: 34,
  parts: {
    grp_name: { at: [32, 0], w: 200, h: 34, touch: false },
    txt_name: { in: 'grp_name', at: [0, 8], size: 15 },
    rect_name: { kind: 'rect', in: 'grp_name', at: [LEFT, 0], w: 200, h: 34 },
    img_line: { source: 'ui:rule', at: [0, 33], w: 390, h: 1 },
    check1: { kind: 'image', at: [240, 5], w: 24, h: 24 },
    check2: { kind: 'image', at: [330, 5], w: 24, h: 24 },
  },
});

/** One thing of a kind. The name of the chosen row runs through its place. */
class NewShiquTipsRender extends withSkin(ItemRenderer<PickupRow>, NewShiquTipsRenderSkin) {
  protected override createChildren(): void {
    this.txt_name.mask = this.rect_name;
    this.check1.on('tap', () => this.data && setNamed(this.data, !isNamed(this.data)));
    this.check2.on('tap', () => this.data && setPicked(this.data, !isPicked(this.data)));
  }

  protected override dataChanged(): void {
    const row = this.data;
    this.txt_name.text = cm.item[row.itemid]?.[Item.name] ?? '未知道具';
    this.check1.source = checkMark(isNamed(row));
    this.check2.source = checkMark(isPicked(row));
    this.selectedChanged();
  }

  protected override selectedChanged(): void {
    const { txt_name: label } = this;
    const width = label.textWidth;
    const end = 2 - width;
    const home = width < CENTERED ? LEFT + (CENTERED - width) / 2 : LEFT;
    stopTweens(label);
    label.x = home;
    if (!this.selected) return;
    const first = (FULL_RUN * (home - end)) / (FAR - end);
    tween(label)
      .to({ x: end }, first)
      .call(() => tween(label, { loop: true }).set({ x: FAR }).to({ x: end }, FULL_RUN));
  }
}

const NewShiquTipsSkin = skin('NewShiquTipsDialogSkin', {
  frame: 'dialog',
  w: 440,
  h: 420,
  parts: {
    txt_title: {},
    cap_name: { kind: 'label', style: 'dim', at: [240, 62], w: 74, align: 'center', text: '显示名字' },
    cap_pick: { kind: 'label', style: 'dim', at: [330, 62], w: 74, align: 'center', text: '自动拾取' },
    list_items: { at: [25, 88], w: 390, h: 310, scroll: 'down', cell: NewShiquTipsRender, layout: vertical({ gap: 4 }) },
  },
});

/** The things of one kind, each with switches of its own. */
export class NewShiquTipsDialog extends withSkin(PopUpBase, NewShiquTipsSkin) {
  protected override myCreated(): void {
    this.hear(gd.player, { setting: () => this.list_items.redraw() });
    this.listen(this.list_items, 'drawn', fitting(this, this.list_items.parent as Scroller));
  }

  override refr(): void {
    const rows = rowsOfType(pickupTips.toldTo(this)[0] ?? 0);
    this.txt_title.text = rows[0]?.typeName;
    this.list_items.data = rows;
  }
}
