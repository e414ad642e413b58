import { splitCosts } from '../../../../config/split';
import { waysToGet } from '../../../../core/doors';
import { gd } from '../../../../core/live';
import { ItemRenderer } from '../../../../engine/List';
import { skin, withSkin } from '../../../../engine/skin';
import { ActivityModel } from '../../../../net/modules/ActivityModel';
import { PAGE } from '../../head';
import { LONGEST, timeLook } from '../DrawPage';
import { cellOfGain } from '../prizes';
import { ActivityGoldEgg2, eggParts } from './ActivityGoldEgg2';
import type { Egg } from './ActivityGoldEggRender';
import { confirmSmash, nextCost, smashed } from './eggs';

const ActivityFlipGoldEggRenderSkin = skin('ActivityFlipGoldEggRenderSkin', {
  w: 104,
  h: 116,
  parts: {
    mianGro: { kind: 'group', w: 104, h: 116, touch: true },
    img_card: { in: 'mianGro', source: 'ui:row.on', w: 104, h: 116, touch: false },
    img_back: { in: 'mianGro', source: 'ui:icon:yin-yang:CF4330:8F2A20', at: [22, 28], w: 60, h: 60, touch: false },
    eff_grp: { at: [22, 28], w: 60, h: 60 },
    item: { kind: 'item', in: 'eff_grp' },
  },
});

/** A card that lies face down until it is turned. */
class ActivityFlipGoldEggRender extends withSkin(ItemRenderer<Egg>, ActivityFlipGoldEggRenderSkin) {
  private state = 1;

  protected override createChildren(): void {
    this.mianGro.on('tap', this.tapped, this);
  }

  protected override dataChanged(): void {
    const prize = smashed(this.data.activityid)[this.data.index];
    this.state = prize ? 1 : 0;
    this.img_card.source = prize ? 'ui:row.off' : 'ui:row.on';
    this.img_back.visible = !prize;
    this.item.visible = Boolean(prize);
    if (prize) this.item.data = cellOfGain(prize);
  }

  private tapped(): void {
    const { data } = this;
    const [price] = splitCosts(data && nextCost(data.activityid));
    if (!data || !price || this.state !== 0) return;
    const [itemId, count] = price;
    if (gd.bag.getCount(itemId, true) < count) waysToGet.toggle(null, itemId);
    else confirmSmash(price, () => ActivityModel.ins().send132(data.activityid, data.index));
  }
}

const ActivityFlipGoldEggSkin = skin('ActivityFlipGoldEggSkin', {
  ...PAGE,
  parts: { ...eggParts, list_eggItem: { ...eggParts.list_eggItem, cell: ActivityFlipGoldEggRender } },
});

/** A board of cards, one for each prize. Each further card costs more. */
export class ActivityFlipGoldEgg extends withSkin(ActivityGoldEgg2, ActivityFlipGoldEggSkin) {
  protected override readonly timeLook = timeLook('standard', LONGEST);
}
