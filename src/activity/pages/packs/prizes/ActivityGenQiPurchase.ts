import type { GridData } from '../../../../core/GridData';
import { cm, gd } from '../../../../core/live';
import { tile } from '../../../../engine/layouts';
import { skin, withSkin } from '../../../../engine/skin';
import { BagEquipRender40 } from '../../../../ui/item/cells';
import { showClosed } from '../../../../ui/yuanButton';
import { boughtOf, leftOf, type PurchaseRow } from '../../../../util/conditions/purchase';
import { PAGE } from '../../head';
import { payFor } from '../../purchase';
import { CARD, PackCell } from '../PackCell';
import { limitText, packsOf } from '../packRows';
import { PrizePage, prizeParts } from './PrizePage';

declare module '../../../../util/conditions/purchase' {
  interface PurchaseRow {
    activityId?: number;
  }
}
/** The page only sells: the prize comes by itself. */
const sellsOnly = (activity: number | undefined): boolean => Number(cm.activitys[activity ?? 0]?.param3) === 1;

const ActivityGenQiPurchaseItemSkin = skin('ActivityGenQiPurchaseItemSkin', {
  frame: 'row',
  ...CARD,
  parts: {
    img_stage: { source: 'ui:stage', at: [6, 6], w: 184, h: 186, touch: false },
    grp_ani: { at: [98, 130], touch: false },
    item_list: {
      kind: 'list',
      at: [12, 202],
      w: 172,
      h: 92,
      scroll: 'down',
      cell: BagEquipRender40,
      layout: tile({ columns: 4, gap: 4, centered: true }),
    },
    txt_limit: { at: [8, 298], w: 180, h: 22, align: 'center', valign: 'middle' },
    btn_get: { at: [23, 328], w: 150, h: 42, look: 'main' },
  },
});

/** A pack of the set with its effect. */
class ActivityGenQiPurchaseItem extends withSkin(PackCell, ActivityGenQiPurchaseItemSkin) {
  protected override showPack(pack: PurchaseRow, items: readonly GridData[]): void {
    super.showPack(pack, items);
    this.txt_limit.html = sellsOnly(pack.activityId) ? limitText('限购次数：', leftOf(pack), pack.time) : '';
    this.effect.playOn(this.img_stage, this.grp_ani, pack.effect, undefined, items[0]);
  }

  protected override showSoldOut(): void {
    showClosed(this.btn_get, sellsOnly(this.data?.activityId) ? '已售罄' : '已购买');
  }

  protected override buy({ recharge }: PurchaseRow): void {
    if (recharge) payFor(recharge);
  }
}

const ActivityGenQiPurchaseSkin = skin('ActivityGenQiPurchaseSkin', {
  ...PAGE,
  parts: { ...prizeParts, list: { ...prizeParts.list, cell: ActivityGenQiPurchaseItem } },
});

/** A set of packs, with a prize for whoever has all of them. */
export class ActivityGenQiPurchase extends withSkin(PrizePage, ActivityGenQiPurchaseSkin) {
  protected override readonly offer = { large: true, fixed: 'id' } as const;

  protected override myCreated(): void {
    super.myCreated();
    this.hear(gd.activity, { purchaseGift: this.updateInfo });
  }

  protected override updateInfo(): void {
    super.updateInfo();
    if (sellsOnly(this.actMsg.id)) return this.showPrize('全买大奖', false, false);
    const packs = packsOf(this.actMsg, this.offer);
    const owned = packs.filter(pack => boughtOf(pack) > 0).length;
    const isOwned = packs.length > 0 && owned >= packs.length;
    const isClaimed = Boolean(gd.activity.purchaseGiftData?.[this.actMsg.id]);
    this.showPrize(`${owned}/${packs.length}`, isOwned && !isClaimed, isOwned && isClaimed);
  }
}
