import { Item } from '../../config/item';
import { cm } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { Long } from '../../net/Long';
import { StallModel } from '../../net/modules/StallModel';
import { lightSteps } from '../../ui/dialogs/CountPicker';
import type { CellRecord } from '../../ui/item/CellRecord';
import { PopUpBase } from '../../ui/PopUpBase';
import { CommonUtils } from '../../util/CommonUtils';
import { CHARMS, goodsRecord, settleCount, settlePrice, showName, TAX_COLOR, taxText } from '../auction/goods';
import { stallOffer } from '../doors';

const PaimaiBaiTanUpAlertSkin = skin('PaimaiBaiTanUpAlertSkin', {
  frame: 'dialog',
  title: '上架',
  w: 400,
  h: 336,
  parts: {
    item: { kind: 'item', at: [24, 68], touch: false },
    txt_name: { at: [96, 68], w: 280, h: 60, size: 17, valign: 'middle' },
    txt_countCaption: { at: [24, 142], h: 38, valign: 'middle', style: 'dim', text: '数量' },
    btn_less: { look: 'minus', at: [96, 144] },
    txt_count: { kind: 'input', digits: true, align: 'center', maxChars: 9, at: [138, 142], w: 100, h: 38 },
    btn_more: { look: 'plus', at: [246, 144] },
    txt_priceCaption: { at: [24, 190], h: 38, valign: 'middle', style: 'dim', text: '单价' },
    txt_price: { kind: 'input', digits: true, align: 'center', maxChars: 9, at: [96, 190], w: 184, h: 38 },
    img_money: { at: [290, 196], w: 26, h: 26 },
    txt_tax: { at: [24, 234], h: 24, valign: 'middle', color: TAX_COLOR },
    btn_ok: { at: [226, 272], w: 150, h: 44, look: 'main', text: '上 架' },
  },
});

/** Puts an item of the bag on the player's own stall. */
export class PaimaiBaiTanUpAlert extends withSkin(PopUpBase, PaimaiBaiTanUpAlertSkin) {
  curCount = 1;
  maxCount = 1;
  minPrice = 1;

  private get goods(): CellRecord {
    return stallOffer.neededBy(this);
  }

  protected override myCreated(): void {
    this.showRect();
    this.addAutoEventListener(() => this.setCount(this.curCount - 1), this.btn_less);
    this.addAutoEventListener(() => this.setCount(this.curCount + 1), this.btn_more);
    this.listen(this.txt_count, 'blur', () => this.setCount(settleCount(this.txt_count, this.maxCount, 1)));
    this.listen(this.txt_price, 'blur', () =>
      settlePrice(this.txt_price, this.minPrice, `该道具价格不能低于${this.minPrice}`, this.minPrice),
    );
    this.addAutoEventListener(this.putOn, this.btn_ok);
  }

  override refr(): void {
    const { goods } = this;
    this.maxCount = goods.count ?? 1;
    this.minPrice = cm.item[goods.itemId ?? 0]?.[Item.stallPrice] || 1;
    this.item.data = goodsRecord(goods, { notip: true, hidebg: true });
    showName(this.txt_name, goods);
    this.setCount(1);
    this.txt_price.text = this.minPrice;
    this.txt_tax.text = taxText(CHARMS);
    this.img_money.source = CommonUtils.getMoneyIcon(CHARMS);
  }

  private setCount(count: number): void {
    this.txt_count.text = this.curCount = count;
    lightSteps({ less: this.btn_less, more: this.btn_more }, count, 1, this.maxCount);
  }

  private putOn(): void {
    const { lid } = this.goods;
    const price = Long.createLongFromNumber(this.txt_price.numberOr(this.minPrice));
    if (lid && this.curCount > 0) StallModel.ins().send4(lid, this.curCount, price);
    this.closeUI();
  }
}
