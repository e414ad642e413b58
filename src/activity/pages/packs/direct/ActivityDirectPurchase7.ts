import { rowsOf } from '../../../../config/cm';
import { cm, gd } from '../../../../core/live';
import { skin, withSkin } from '../../../../engine/skin';
import { BoxUtil } from '../../../../util/BoxUtil';
import type { PurchaseRow } from '../../../../util/conditions/purchase';
import { Logic } from '../../../../util/Logic';
import { ALWAYS } from '../../Countdown';
import { PAGE } from '../../head';
import { OfferPage, offerParts } from '../OfferPage';
import { showWords } from '../showWords';

const ActivityDirectPurchase7Skin = skin('ActivityDirectPurchase7Skin', {
  ...PAGE,
  parts: {
    ...offerParts,
    title_1: { kind: 'image', at: [24, 116], w: 200, h: 40, touch: false },
    title_2: { kind: 'image', at: [24, 164], w: 200, h: 30, touch: false },
    description: { kind: 'label', at: [16, 420], w: 410, h: 56, valign: 'middle', wrap: true },
  },
});

/** The last pack whose turn has come. */
export class ActivityDirectPurchase7 extends withSkin(OfferPage, ActivityDirectPurchase7Skin) {
  protected override readonly timeLook = ALWAYS;

  protected override choosePack(): PurchaseRow | undefined {
    return rowsOf(cm.purchase[this.actMsg.id]).findLast(
      pack => gd.recharge.bShowBigPurchase(pack) && pack.show && Logic.checkCondition(pack.show),
    );
  }

  protected override items({ reward, reward2 }: PurchaseRow): readonly object[] {
    return [...BoxUtil.getItemOrBox(reward), ...BoxUtil.getItemOrBox(reward2)];
  }

  protected override updateInfo(): void {
    super.updateInfo();
    showWords(this.title_1, this.pack?.title);
    showWords(this.title_2, this.pack?.title2);
    this.description.html = this.pack?.desc;
  }
}
