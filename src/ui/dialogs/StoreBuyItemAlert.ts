import { Item } from '../../config/item';
import type { StoreRow } from '../../config/rows';
import { splitNum } from '../../config/split';
import { purchase, waysToGet } from '../../core/doors';
import { cm, gd, ncm } from '../../core/live';
import type { Label } from '../../engine/Label';
import { type PartsOf, skin, withSkin } from '../../engine/skin';
import type { Gate } from '../../shop/store/StoreData';
import { BoxUtil } from '../../util/BoxUtil';
import { CommonUtils } from '../../util/CommonUtils';
import { Html } from '../../util/Html';
import { ink } from '../../util/logic/colours';
import type { CellRecord } from '../item/CellRecord';
import { PopUpBase } from '../PopUpBase';
import { priceText } from '../priceText';
import { CountPicker } from './CountPicker';

/** What both purchase dialogs are opened with. */
export interface Purchase {
  storeId: number;
  /** The count at the start. */
  initNum?: number;
  /** The most that the caller lets be bought at once; without a number above 0 only the store limits it. */
  limitNum?: number;
  /** The count can't be changed. */
  noadd?: boolean;
  /** Which question may come before it. */
  gate?: Gate;
}

const DAILY_PRICES = 5;
const MOST = 9999;

/** Parts of the lower half of both dialogs: the price of one piece, the count, the total and the button. */
export const purchaseParts = {
  priceCaption: { kind: 'label', style: 'dim', text: '单价' },
  costImg: { kind: 'image', w: 24, h: 24 },
  priceLabel: { kind: 'label', style: 'strong', w: 90 },
  jianBtn: { kind: 'button', look: 'minus' },
  buyNum: { kind: 'input', digits: true, maxChars: 5, align: 'center', w: 76 },
  jiaBtn: { kind: 'button', look: 'plus' },
  maxBtn: { kind: 'button', text: '最大', look: 'quiet', w: 62, h: 34 },
  totalCaption: { kind: 'label', style: 'dim', text: '总价' },
  costImg1: { kind: 'image', w: 24, h: 24 },
  totalPrice: { kind: 'label', style: 'strong', w: 90 },
  buyBtn: { kind: 'button', text: '购买', look: 'main', w: 150 },
} as const;

const StoreBuySkin = skin('StoreBuyItemAlertSkin', {
  frame: 'dialog',
  title: '购买',
  w: 286,
  h: 359,
  parts: {
    item: { kind: 'item' },
    nameLabel: { kind: 'ticker', style: 'strong', w: 240, align: 'center' },
    ...purchaseParts,
    buyBtn: { ...purchaseParts.buyBtn, horizontalCenter: 0, bottom: 20 },
  },
  rows: `~ item ~
         ~ nameLabel ~
         ~ priceCaption costImg priceLabel ~
         ~ jianBtn buyNum jiaBtn maxBtn ~
         ~ totalCaption costImg1 totalPrice ~`,
});

/** The highest count: what may still be bought and what the purse pays for. */
function mostOf(row: StoreRow, price: number, { limitNum = 0 }: Purchase): number {
  const left = [gd.store.getLimitCount(row), gd.store.getAllLimitCount(row)].filter(count => count >= 0);
  const paid = price > 0 ? Math.floor(gd.bag.getCount(row.moneyType, true) / price) : MOST;
  return Math.min(...left, limitNum > 0 ? limitNum : MOST, paid, MOST);
}

/** What a row of a store sells. */
export const goodsOf = (row: StoreRow): CellRecord | undefined => BoxUtil.getItemOrBox(row.itemId)[0];

/** Counts what is bought and shows its price; both purchase dialogs have one. */
export class PurchaseCount {
  private readonly picker: CountPicker;
  private row!: StoreRow;
  private purchase?: Purchase;

  constructor(private readonly dialog: PartsOf<typeof purchaseParts>) {
    const { buyNum: input, jianBtn: less, jiaBtn: more, maxBtn: most } = dialog;
    this.picker = new CountPicker({ input, less, more, most }, count =>
      this.show(dialog.totalPrice, count * gd.store.priceToday(this.row)),
    );
  }

  /** The bag or the price has changed: it pays for more pieces, or for fewer. */
  refresh(): void {
    if (!this.purchase) return;
    const { row, purchase } = this;
    const price = gd.store.priceToday(row);
    this.show(this.dialog.priceLabel, price);
    this.picker.limit(mostOf(row, price, purchase));
  }

  begin(row: StoreRow, purchase: Purchase): void {
    const { dialog, picker } = this;
    this.row = row;
    this.purchase = purchase;
    dialog.costImg.source = dialog.costImg1.source = CommonUtils.getMoneyIcon(row.moneyType);
    const price = gd.store.priceToday(row);
    this.show(dialog.priceLabel, price);
    picker.fixed = Boolean(purchase.noadd) || splitNum(row.singleLimit)[0] === DAILY_PRICES;
    picker.maxNum = mostOf(row, price, purchase);
    picker.set(purchase.initNum ?? 1);
  }

  private show(label: Label, price: number): void {
    label.text = priceText(price, this.row.moneyType);
    label.color = price > gd.bag.getCount(this.row.moneyType, true) ? ink.bad : ink.good;
  }

  /** Buys, or leads to more of the currency when nothing can be paid. True when the dialog is done. */
  buy(): boolean {
    if (this.picker.value === 0) {
      const { moneyType } = this.row;
      // Who has the money has bought all that he may.
      if (gd.bag.getCount(moneyType, true) >= gd.store.priceToday(this.row)) ncm.err('购买次数已用完');
      else waysToGet.open(null, moneyType);
      return false;
    }
    gd.store.commonBuy(this.row, this.picker.value, this.purchase?.gate);
    return true;
  }
}

/** Asks how many pieces of a store row to buy. */
export class StoreBuyItemAlert extends withSkin(PopUpBase, StoreBuySkin) {
  private _count!: PurchaseCount;

  protected override myCreated(): void {
    this._count = new PurchaseCount(this);
    const refresh = () => this._count.refresh();
    this.hear(gd.bag, { items: refresh });
    this.hear(gd.store, { list: refresh, row: refresh }); // each purchase can change the price of the next one
    this.addAutoEventListener(() => this._count.buy() && this.closeUI(), this.buyBtn);
  }

  override refr(): void {
    const [info] = purchase.toldTo(this);
    const row = cm.store[info?.storeId ?? 0];
    if (!info || !row) return;
    const goods = goodsOf(row);
    this.item.data = goods;
    this.nameLabel.text = goods?.config?.[Item.name];
    this.nameLabel.color = Html.getItemColor(goods?.config?.[Item.quality] ?? 0);
    this._count.begin(row, info);
  }
}
