import { gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { skin, withSkin } from '../../engine/skin';
import type { ListedRow } from '../../shop/store/StoreData';
import { Logic } from '../../util/Logic';
import { offering, WIDTH } from './NpcPanel';
import { goods, HEIGHT, NpcGoodsPanel, showGoods } from './NpcStoreDialog';

const NpcFmRewardDialogItemSkin = skin('NpcFmRewardDialogItemSkin', {
  frame: 'row',
  w: WIDTH,
  h: HEIGHT,
  parts: {
    ...goods,
    txt_need: { at: [78, 38], w: 120, size: 16 },
    btn_get: { at: [WIDTH - 88, 14], w: 78, text: '领取', look: 'main' },
    img_got: { at: [WIDTH - 90, 16], source: 'ui:seal', w: 76, h: 36, text: '已领取' },
  },
});

/** A reward that one can take once its need is met. */
class NpcFmRewardDialogItem extends withSkin(ItemRenderer<ListedRow>, NpcFmRewardDialogItemSkin) {
  protected override createChildren(): void {
    this.btn_get.on('tap', () => void (this.data && gd.store.toBuy({ storeCfg: this.data, count: 1 })));
  }
  protected override dataChanged(): void {
    showGoods(this, this.data);
    const isLeft = gd.store.getLimitCount(this.data) !== 0;
    const isMet = Logic.checkCondition(this.data.buyCondition);
    this.txt_need.text = isMet ? '' : Logic.getConditionShow(this.data.buyCondition ?? 0);
    this.btn_get.visible = isLeft;
    this.btn_get.enabled = isMet;
    this.img_got.visible = !isLeft;
  }
}

/** Hands out rewards: rows of a store that cost nothing. */
export class NpcFmRewardDialog extends withSkin(NpcGoodsPanel, offering('NpcFmRewardDialogSkin', NpcFmRewardDialogItem)) {}
