import type { StoreRow } from '../../../../config/rows';
import { cm, gd } from '../../../../core/live';
import type { PurchaseRow } from '../../../../util/conditions/purchase';
import { ActivityDirectPurchaseRender } from '../PackCell';
import { PackPage } from '../PackPage';
import { offersOf, ShopOfferRender } from '../shopOffers';

/** Packs for money, and ahead of them what the shop sells for the money of the game. */
export class ActivityDirectPurchase extends PackPage {
  protected override readonly callsOnce = true;
  protected override myCreated(): void {
    super.myCreated();
    this.list.rendererOf = (row: StoreRow | PurchaseRow) => (row === cm.store[row.id] ? ShopOfferRender : ActivityDirectPurchaseRender);

    this.hear(gd.store, { row: this.updateInfo });
  }

  protected override showPage(): void {
    this.img_bg.source = this.scenery;
  }

  protected get scenery(): string {
    return `resource/jpg/${this.actMsg.param2 || 'act_46'}.jpg`;
  }

  protected override rows(): readonly object[] {
    const offers = offersOf(this.actMsg.id, this.actMsg.param3).map(id => cm.store[id]!);
    return [...offers.reverse(), ...super.rows()];
  }
}
