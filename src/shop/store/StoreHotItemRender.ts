import { gd } from '../../core/live';
import { horizontal } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { stopTweens, tween } from '../../engine/tween';
import { priceParts, StoreItemRender } from './StoreItemRender';

const LEFT = 65;
const WIDTH = 123;

const StoreHotRenderSkin = skin('StoreHotRenderSkin', {
  w: 196,
  h: 98,
  parts: {
    img_ground: { source: 'ui:plate', w: 196, h: 98 },
    txt_name: { kind: 'ticker', style: 'strong', at: [LEFT, 9], w: WIDTH },
    item: { kind: 'item', at: [3, 19] },
    rect_limit: { kind: 'rect', at: [LEFT, 32], w: WIDTH, h: 18 },
    txt_limit: { at: [LEFT, 32], size: 13, color: '#9AA7A3' },
    txt_note: { visible: false },
    img_priceGround: { source: 'ui:inset', at: [LEFT, 56], w: WIDTH, h: 32 },
    grp_price: { at: [LEFT, 56], w: WIDTH, h: 32, layout: horizontal({ gap: 3, align: 'center' }) },
    ...priceParts,
    img_badge: { at: [2, 2], w: 38, h: 18 },
    img_best: { source: 'ui:tag', at: [156, 2], w: 38, h: 18, text: '超值' },
    img_soldOut: { source: 'store_ysq', at: [2, 34], w: 64, h: 28, touch: false },
    img_select: { source: 'ui:select', w: 196, h: 98, touch: false },
  },
});

/** Currencies that are counted without their bound twins. */
const WITHOUT_BOUND = [2, 20, 13];

/** One of the best rows of a store. A limit that is too long runs through its place. */
export class StoreHotItemRender extends withSkin(StoreItemRender, StoreHotRenderSkin) {
  protected override createChildren(): void {
    super.createChildren();
    this.txt_limit.mask = this.rect_limit;
  }

  protected override held(money: number): number {
    return gd.bag.getCount(money, !WITHOUT_BOUND.includes(money));
  }

  protected override showNote(): void {}
  protected override shareOf(): number {
    return 0;
  }
  protected override toSpend(): string {
    return '';
  }

  protected override set limit(markup: string) {
    super.limit = markup;
    stopTweens(this.txt_limit);
    this.txt_limit.x = LEFT;
    if (this.txt_limit.textWidth > WIDTH) tween(this.txt_limit, { loop: true }).to({ x: -100 }, 3000).wait(500).set({ x: LEFT });
  }
}
