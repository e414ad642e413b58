import { ItemRenderer } from '../../../../engine/List';
import { skin, withSkin } from '../../../../engine/skin';
import { tween } from '../../../../engine/tween';
import { loop } from '../../../../hud/loop';
import { playOnce } from '../../../../util/NameMovieClip';
import { cellOfGain } from '../prizes';

/** A chest or card of a layer: open it shows what was in it, and one of them leads to the next layer. */
export interface Hidden {
  index: number;
  prize?: { itemId: number; count: number };
  isDoor?: boolean;
}

const CELL = 60;
const BADGE = { rise: 27, ms: 500 };

const ShengdianbaoxiaIcon1Skin = skin('ShengdianbaoxiaIcon1Skin', {
  w: CELL,
  h: CELL,
  parts: {
    img_suo: { source: 'ui:cell.4', w: CELL, h: CELL, touch: false },
    img_lock: { source: 'ui:item.4:chest', at: [8, 8], w: 44, h: 44, touch: false },
    item: { kind: 'item' },
    img_door: { source: 'ui:select', w: CELL, h: CELL, touch: false },
    img_next: { source: 'ui:tag', at: [5, 41], w: 50, h: 18, text: '下一层', touch: false },
    grp_door: { at: [CELL / 2, CELL / 2], touch: false },
    grp_eff: { at: [CELL / 2, CELL / 2], touch: false },
    img_baoji: { source: 'ui:title', at: [0, 16], w: CELL, h: 26, text: '暴击', touch: false, visible: false },
  },
});

export class ShengdianbaoxiaIcon1 extends withSkin(ItemRenderer<Hidden>, ShengdianbaoxiaIcon1Skin) {
  protected override dataChanged(): void {
    const { prize, isDoor } = this.data ?? {};
    this.img_suo.visible = this.img_lock.visible = !prize;
    this.item.visible = prize !== undefined;
    if (prize) this.item.data = cellOfGain(prize);
    // The door is touched as a whole; elsewhere the item tells about itself.
    this.item.touchEnabled = this.item.touchChildren = !isDoor;
    this.img_door.visible = this.img_next.visible = isDoor === true;
    if (!isDoor) this.grp_door.disposeChildren();
    else if (this.grp_door.numChildren === 0) loop(this.grp_door, 'sdbx_eff0', [0, 0]);
  }

  flash(): void {
    playOnce('sdbx_eff1', this.grp_eff, 0, 0);
  }

  /** The word rises and goes. */
  showCrit(): void {
    const { img_baoji: badge } = this;
    const { y } = badge;
    badge.visible = true;
    tween(badge)
      .to({ y: y - BADGE.rise }, BADGE.ms)
      .set({ visible: false, y });
  }

  clearEffects(): void {
    this.grp_eff.disposeChildren();
  }
}

/** A face-down card. */
const ShengdianCardIconSkin = skin('ShengdianCardIconSkin', {
  ...ShengdianbaoxiaIcon1Skin,
  parts: {
    ...ShengdianbaoxiaIcon1Skin.parts,
    img_suo: { ...ShengdianbaoxiaIcon1Skin.parts.img_suo, source: 'ui:cell.3' },
    img_lock: { ...ShengdianbaoxiaIcon1Skin.parts.img_lock, source: 'ui:item.3:yin-yang' },
  },
});
export class ShengdianCardIcon extends withSkin(ShengdianbaoxiaIcon1, ShengdianCardIconSkin) {}
