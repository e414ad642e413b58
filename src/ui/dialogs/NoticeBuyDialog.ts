import type { Cell } from '../../config/cm';
import { Item } from '../../config/item';
import { splitNum } from '../../config/split';
import { generalPurchase } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { CommonUtils } from '../../util/CommonUtils';
import { PopUpBase } from '../PopUpBase';
import { CountPicker } from './CountPicker';

const SHORT = '#FF7A66';
const ENOUGH = '#62E06A';
const MOST = 9999;

const BuySkin = skin('NoticeBuyDialogSkin', {
  frame: 'dialog',
  title: '购买',
  w: 400,
  parts: {
    item: { kind: 'item' },
    nameLabel: { kind: 'ticker', style: 'strong', w: 135 },
    priceCaption: { kind: 'label', style: 'dim', text: '单价' },
    costImg: { kind: 'image', w: 26, h: 26 },
    priceLabel: { kind: 'label', style: 'strong', w: 90 },
    countCaption: { kind: 'label', style: 'dim', text: '数量' },
    jianBtn: { kind: 'button', look: 'minus' },
    buyNum: { kind: 'input', digits: true, maxChars: 5, align: 'center', w: 90 },
    jiaBtn: { kind: 'button', look: 'plus' },
    totalCaption: { kind: 'label', style: 'dim', text: '总价' },
    costImg1: { kind: 'image', w: 26, h: 26 },
    totalPrice: { kind: 'label', style: 'strong', w: 90 },
    buyBtn: { kind: 'button', text: '购买', look: 'main', w: 132 },
  },
  rows: `item nameLabel ~ priceCaption costImg priceLabel
         countCaption jianBtn buyNum jiaBtn ~
         totalCaption costImg1 totalPrice ~ buyBtn`,
});

export interface GeneralPurchase {
  /** Goods and count a piece; currency and price a piece; a second currency that is shown for the total. */
  buyItem: string;
  costItem: Cell;
  fakeItem: string;
  maxNum?: number;
  /** 0 or absent sets no limit. */
  limitNum?: number;
  buyCallFunc?: (count: number) => void;
}

/** Asks how many of an item to buy for another; the caller's function does the rest. */
export class NoticeBuyDialog extends withSkin(PopUpBase, BuySkin) {
  private _count!: CountPicker;
  private _price = 0;

  protected override myCreated(): void {
    const { buyNum: input, jianBtn: less, jiaBtn: more } = this;
    this._count = new CountPicker({ input, less, more }, count => this.showPrice(this.totalPrice, count * this._price));
    this.addAutoEventListener(this.buy, this.buyBtn);
    this.hear(gd.bag, {
      items: () => {
        this.showPrice(this.priceLabel, this._price);
        this.showPrice(this.totalPrice, this._count.value * this._price);
      },
    });
  }

  private get purchase(): GeneralPurchase {
    return generalPurchase.neededBy(this);
  }
  private get currency(): number {
    return splitNum(this.purchase.costItem)[0];
  }

  override refr(): void {
    const { buyItem, costItem, fakeItem, maxNum = 1, limitNum } = this.purchase;
    const [itemId, count] = splitNum(buyItem);
    const config = cm.item[itemId];
    this.item.data = { itemId, count, config };
    this.nameLabel.text = config?.[Item.name];
    this.costImg.source = CommonUtils.getMoneyIcon(this.currency);
    this.costImg1.source = CommonUtils.getMoneyIcon(splitNum(fakeItem)[0]);
    this._price = splitNum(costItem)[1];
    this.showPrice(this.priceLabel, this._price);
    this._count.maxNum = Math.min(maxNum, MOST, limitNum || MOST);
    this._count.set(1);
  }

  private showPrice(label: NoticeBuyDialog['totalPrice'], price: number): void {
    label.text = price;
    label.color = price > gd.bag.getCount(this.currency, true) ? SHORT : ENOUGH;
  }

  private buy(): void {
    this.purchase.buyCallFunc?.(this._count.value);
    this.closeUI();
  }
}
