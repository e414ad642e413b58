import { rowsOf } from '../../../config/cm';
import { cm, gd } from '../../../core/live';
import { skin, withSkin } from '../../../engine/skin';
import { activityIdOf } from '../../../ui/activityOf';
import { leftOf, type PurchaseRow } from '../../../util/conditions/purchase';
import { EffectBagEquip } from '../packs/ActivityXiangMoPop';
import { buyPack, offerLimit } from '../packs/packRows';
import { OFFER, OfferWindow, offerWindowParts } from './OfferWindow';

export const singlePackParts = {
  ...offerWindowParts,
  list_items: { ...offerWindowParts.list_items, cell: EffectBagEquip },
} as const;

/** One pack, as often a day as it says. */
export class ActivityMiJingGift extends withSkin(OfferWindow, skin('ActivityMiJingGiftSkin', { ...OFFER, parts: singlePackParts })) {
  protected readonly limitWords: string = '每日限购：';

  protected override myCreated(): void {
    super.myCreated();
    this.hear(gd.recharge, { purchases: this.updateInfo });
  }

  protected override get activityId(): number {
    return activityIdOf(this);
  }
  protected get pack(): PurchaseRow | undefined {
    return rowsOf(cm.purchase[this.activityId])[0];
  }

  override refr(): void {
    super.refr();
    this.markSeen();
  }

  protected markSeen(): void {
    if (this.activity) gd.activity.see(this.activity.id);
  }

  protected override updateInfo(): void {
    const { pack } = this;
    this.btn_buy.visible = pack !== undefined;
    if (!pack) return;
    const left = leftOf(pack);
    this.showReward(pack.reward);
    this.showYuan(pack.rmb);
    this.btn_buy.enabled = left >= 1;
    this.txt_limit.html = offerLimit(this.limitWords, left, pack.time);
  }

  protected override buy(): void {
    buyPack(this.pack);
  }
}
