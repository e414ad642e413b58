import { packPurchase } from '../../../../core/doors';
import { cm, gd } from '../../../../core/live';
import { horizontal } from '../../../../engine/layouts';
import { skin, withSkin } from '../../../../engine/skin';
import { BagEquipRender } from '../../../../ui/item/BagEquipRender';
import { BoxUtil } from '../../../../util/BoxUtil';
import { CommonUtils } from '../../../../util/CommonUtils';
import { ActivityPage } from '../../ActivityPage';
import { ALWAYS } from '../../Countdown';
import { headParts, PAGE } from '../../head';
import { offerParts } from '../OfferPage';

const ENOUGH = 0x28ef01;
const SHORT = 0xff0500;

const { img_stage, img_items, scro_item } = offerParts;
const price = { layout: horizontal({ gap: 4 }), h: 24 } as const;
const ActivityShenQiGiftSkin = skin('ActivityShenQiGiftSkin', {
  ...PAGE,
  parts: {
    ...headParts,
    img_stage: { ...img_stage, source: 'ui:stage:ancient-sword' },
    img_items,
    scro_item,
    item_list2: { kind: 'list', in: 'scro_item', cell: BagEquipRender, layout: horizontal({ gap: 8 }) },
    grp_old: { at: [20, 424], ...price },
    oPrice_n: { kind: 'label', in: 'grp_old', text: '原价：', style: 'dim' },
    icon0: { kind: 'image', in: 'grp_old', w: 22, h: 22 },
    oPrice: { kind: 'label', in: 'grp_old', style: 'dim' },
    grp_new: { at: [20, 450], ...price },
    nPrice_n: { kind: 'label', in: 'grp_new', text: '现价：', style: 'strong' },
    icon1: { kind: 'image', in: 'grp_new', w: 22, h: 22 },
    nPrice: { kind: 'label', in: 'grp_new', style: 'strong' },
    btn_buy: { at: [438, 426], w: 150, h: 44, text: '购 买', look: 'main' },
    hint: { kind: 'image', source: 'h_hint', at: [578, 422], w: 12, h: 12, touch: false },
  },
});

/** One thing of the shop at a lower price. */
export class ActivityShenQiGift extends withSkin(ActivityPage, ActivityShenQiGiftSkin) {
  protected override readonly callsOnce = true;
  protected override readonly timeLook = ALWAYS;

  private get goods() {
    return cm.store[Number(this.actMsg.param)];
  }

  protected override myCreated(): void {
    this.addAutoEventListener(this.buy, this.btn_buy);

    this.hear(gd.store, { row: this.updateInfo });
    this.hear(gd.bag, { items: this.updateInfo });
  }

  protected override updateInfo(): void {
    const { goods } = this;
    this.btn_buy.visible = this.grp_new.visible = goods !== undefined;
    this.grp_old.visible = !!goods?.originalPrice;
    const canPay = !!goods && gd.bag.getCount(goods.moneyType, true) >= gd.store.getStoreItemPrice(goods);
    this.hint.visible = canPay;
    if (!goods) return;
    this.icon0.source = this.icon1.source = CommonUtils.getMoneyIcon(goods.moneyType);
    this.oPrice.text = goods.originalPrice;
    this.nPrice.text = gd.store.getStoreItemPrice(goods);
    this.nPrice.color = this.nPrice_n.color = canPay ? ENOUGH : SHORT;
    this.item_list2.data = BoxUtil.getItemOrBox(goods.itemId);
  }

  private buy(): void {
    const { goods } = this;
    if (goods) packPurchase.open({ storeId: goods.id, initNum: goods.count || 1, limitNum: gd.store.getLimitCount(goods) });
  }
}
