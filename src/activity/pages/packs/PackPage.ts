import { gd } from '../../../core/live';
import type { CellClass } from '../../../engine/List';
import { horizontal } from '../../../engine/layouts';
import { skin, withSkin } from '../../../engine/skin';
import { ChatAnnounce } from '../../../util/chat/ChatAnnounce';
import { ActivityPage } from '../ActivityPage';
import { headParts, LIST, PAGE } from '../head';
import { ActivityDirectPurchaseRender } from './PackCell';
import { type Offer, packsOf } from './packRows';

export const packPageParts = {
  ...headParts,
  scro_list: { ...LIST, sideways: true },
  list: {
    kind: 'list',
    in: 'scro_list',
    cell: ActivityDirectPurchaseRender as CellClass,
    layout: horizontal({ gap: 8 }),
    empty: '礼包都已卖完，改日再来看看',
  },
  img_left: { source: 'ui:arrow.left', at: [2, 208], w: 30, h: 30, touch: false, visible: false },
  more_tag: { kind: 'image', source: 'ui:arrow.right', at: [572, 208], w: 30, h: 30, touch: false, visible: false },
} as const;
const ActivityDirectPurchaseSkin = skin('ActivityDirectPurchaseSkin', { ...PAGE, parts: packPageParts });

/** A page with packs that are paid with money. */
export class PackPage extends withSkin(ActivityPage, ActivityDirectPurchaseSkin) {
  protected readonly offer: Offer = {};
  /** So many packs stand side by side. */
  protected readonly seen: number = 3;

  protected override myCreated(): void {
    this.listen(this.scro_list, 'scrollEnd', () => this.showArrows());
    this.listen(this.txt_desc, 'link', ({ href, touch }) => ChatAnnounce.onLink(href, { x: touch.stageX, y: touch.stageY }));

    this.hear(gd.recharge, { purchases: this.updateInfo });
  }

  /** Arrows tell on which side more packs lie. */
  private showArrows(): void {
    const { scrollH, width, horizontal } = this.scro_list;
    if (!horizontal) return;
    this.img_left.visible = scrollH > 0;
    this.more_tag.visible = scrollH + width < this.list.width;
  }

  protected rows(): readonly object[] {
    return packsOf(this.actMsg, this.offer);
  }

  protected override updateInfo(): void {
    const rows = this.rows();
    this.list.data = rows;
    this.more_tag.visible = rows.length > this.seen;
  }
}
