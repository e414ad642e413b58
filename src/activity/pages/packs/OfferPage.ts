import { rowsOf } from '../../../config/cm';
import { cm, gd } from '../../../core/live';
import { horizontal } from '../../../engine/layouts';
import { skin, withSkin } from '../../../engine/skin';
import { BagEquipRender } from '../../../ui/item/BagEquipRender';
import { showClosed, showYuan } from '../../../ui/yuanButton';
import { BoxUtil } from '../../../util/BoxUtil';
import type { PurchaseRow } from '../../../util/conditions/purchase';
import { ActivityPage } from '../ActivityPage';
import { headParts, PAGE } from '../head';
import { buyPack, isSoldOut } from './packRows';

/** A picture of what is offered, below it the items, and one button. */
export const offerParts = {
  ...headParts,
  img_stage: { source: 'ui:stage:open-treasure-chest', at: [0, 100], w: 604, h: 232, touch: false },
  img_items: { source: 'ui:inset', at: [0, 340], w: 604, h: 144 },
  scro_item: { at: [16, 350], w: 572, h: 62, sideways: true },
  item_list: { kind: 'list', in: 'scro_item', cell: BagEquipRender, layout: horizontal({ gap: 8 }) },
  btn_get: { at: [438, 426], w: 150, h: 44, look: 'main' },
} as const;

/** One pack of an activity. */
export class OfferPage extends withSkin(ActivityPage, skin('OfferPageSkin', { ...PAGE, parts: offerParts })) {
  protected pack: PurchaseRow | undefined;

  protected override myCreated(): void {
    this.addAutoEventListener(() => this.buy(), this.btn_get);

    this.hear(gd.recharge, { purchases: this.updateInfo });
  }

  protected buy(): void {
    buyPack(this.pack);
  }

  protected override showPage(): void {
    this.pack = this.choosePack();
  }

  protected choosePack(): PurchaseRow | undefined {
    return rowsOf(cm.purchase[this.actMsg.id])[0];
  }

  protected override updateInfo(): void {
    const { pack } = this;
    this.btn_get.visible = pack !== undefined;
    if (!pack) return;
    this.item_list.data = this.items(pack);
    if (isSoldOut(pack)) showClosed(this.btn_get, this.soldOut);
    else this.showForSale(pack);
  }

  protected items({ reward }: PurchaseRow): readonly object[] {
    return BoxUtil.getItemOrBox(reward);
  }

  protected readonly soldOut: string = '已购买';

  protected showForSale({ rmb }: PurchaseRow): void {
    showYuan(this.btn_get, rmb);
  }
}
