import { cm, gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { BourseModel } from '../../net/modules/BourseModel';
import type { In } from '../../net/records';
import { PopUpBase } from '../../ui/PopUpBase';
import { priceText } from '../../ui/priceText';
import { CommonUtils } from '../../util/CommonUtils';
import { takeOffSale } from '../doors';
import { goodsRecord, showName } from './goods';
import type { myPutonProduct } from './PaimaiData';
import { buyoutOf, moneyOf, priceOf } from './terms';

const PaimaiXiajiaAlertSkin = skin('PaimaiXiajiaAlertSkin', {
  frame: 'dialog',
  title: '下架',
  w: 400,
  h: 280,
  parts: {
    btn_close: {},
    item: { kind: 'item', at: [24, 70] },
    txt_name: { at: [96, 70], w: 280, h: 28, size: 17, valign: 'middle' },
    img_money: { at: [96, 102], w: 24, h: 24 },
    txt_price: { at: [124, 102], w: 252, h: 24, valign: 'middle' },
    txt_ask: { at: [24, 152], w: 352, align: 'center', text: '取回后需重新上架，确定要取回吗？' },
    btn_cancel: { at: [24, 216], w: 150, h: 44, look: 'quiet', text: '取 消' },
    btn_ok: { at: [212, 216], w: 164, h: 44, look: 'main', text: '取 回' },
  },
});

/** Takes back something that the player has put up for auction. */
export class PaimaiXiajiaAlert extends withSkin(PopUpBase, PaimaiXiajiaAlertSkin) {
  private get own(): myPutonProduct | undefined {
    return takeOffSale.toldTo(this)[0];
  }

  protected override myCreated(): void {
    this.showRect();
    this.addAutoEventListener(this.closeUI, this.btn_cancel);
    this.addAutoEventListener(() => {
      if (this.own) BourseModel.ins().send16(this.own.info.productId);
      this.closeUI();
    }, this.btn_ok);
  }
  override refr(): void {
    const info = this.own?.info;
    if (!info) return;
    const buyout = buyoutOf(info);
    this.item.data = goodsRecord(info.itemBean);
    showName(this.txt_name, info.itemBean);
    const money = moneyOf(info);
    this.img_money.source = CommonUtils.getMoneyIcon(money);
    this.txt_price.text = `当前价 ${priceText(priceOf(info), money)}${buyout ? `　一口价 ${priceText(buyout, money)}` : ''}`;
  }
}

const W = 440;
const PaimaiTipAlertRenderSkin = skin('PaimaiTipAlertRenderSkin', {
  frame: 'row',
  w: W,
  h: 68,
  parts: {
    item: { kind: 'item', at: [8, 4] },
    txt_name: { at: [80, 0], w: 180, h: 68, valign: 'middle', size: 16 },
    img_money: { at: [276, 21], w: 26, h: 26 },
    txt_price: { at: [308, 0], w: 120, h: 68, valign: 'middle', style: 'strong' },
  },
});

/** A bid that came back, or the price of something that was sold. */
class PaimaiTipAlertRender extends withSkin(ItemRenderer<In<131019>>, PaimaiTipAlertRenderSkin) {
  protected override dataChanged(): void {
    if (!this.data) return;
    const { itemId, count, costItemId, cost } = this.data;
    const goods = { itemId, count, config: cm.item[itemId] };
    this.item.data = goods;
    showName(this.txt_name, goods);
    this.img_money.source = CommonUtils.getMoneyIcon(costItemId);
    this.txt_price.text = `+${priceText(cost, costItemId)}`;
  }
}

const PaimaiTipAlertSkin = skin('PaimaiTipAlertSkin', {
  frame: 'dialog',
  title: '拍卖退还',
  w: W + 40,
  h: 372,
  parts: {
    btn_close: {},
    list: { kind: 'list', at: [20, 64], w: W, h: 230, scroll: 'down', cell: PaimaiTipAlertRender, layout: vertical({ gap: 6 }) },
    btn_ok: { at: [W - 130, 308], w: 150, h: 44, look: 'main', text: '知道了' },
  },
});

/** What the auction house has sent back since the player was here last. */
export class PaimaiTipAlert extends withSkin(PopUpBase, PaimaiTipAlertSkin) {
  protected override myCreated(): void {
    this.addAutoEventListener(this.closeUI, this.btn_ok);
  }
  override refr(): void {
    this.list.data = gd.paimai.costBackData;
  }
  protected override closed(): void {
    super.closed();
    gd.paimai.clearCostBack();
  }
}
