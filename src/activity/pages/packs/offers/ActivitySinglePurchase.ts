import { skin, withSkin } from '../../../../engine/skin';
import { UISceneEffectAnimation } from '../../../../scene/preview/UISceneEffectAnimation';
import { BagEquipRenderBgGrid1 } from '../../../../ui/item/cells';
import { PAGE } from '../../head';
import { OfferPage, offerParts } from '../OfferPage';

const ActivitySinglePurchaseSkin = skin('ActivitySinglePurchaseSkin', {
  ...PAGE,
  parts: {
    ...offerParts,
    item_list: { ...offerParts.item_list, cell: BagEquipRenderBgGrid1 },
    animalGro: { at: [207, -10], touch: false },
  },
});
/** Where the effect of the offer stands in its group. */
const EFFECT = { x: 95, y: 240 };

/** One pack under a banner, perhaps with an effect. */
export class ActivitySinglePurchase extends withSkin(OfferPage, ActivitySinglePurchaseSkin) {
  protected override readonly callsOnce = true;
  protected override readonly soldOut = '已售罄';
  private effect: UISceneEffectAnimation | null = null;

  protected override showPage(): void {
    super.showPage();
    if (this.actMsg.picture) this.img_stage.source = `resource/jpg/${this.actMsg.picture}.png`;
    const effect = Number(this.actMsg.param3);
    if (!effect || this.effect) return;
    this.effect = new UISceneEffectAnimation().setPosition(EFFECT.x, EFFECT.y);
    this.effect.init(this.animalGro, effect);
  }
}
