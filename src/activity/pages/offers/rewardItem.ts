import { BagEquipRender } from '../../../ui/item/BagEquipRender';

/** A reward on the ground that offers have, unless its record brings another. */
export class rewardItem extends BagEquipRender {
  protected override dataChanged(): void {
    super.dataChanged();
    if (this.data && !this.data.iconBg) this.bgImg.source = 'item_zhiGou';
  }
}
