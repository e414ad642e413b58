import { type Cell, rowsOf, type Table } from '../../../../config/cm';
import { Item } from '../../../../config/item';
import { splitNum } from '../../../../config/split';
import { question } from '../../../../core/Answer';
import { cm, gd, ncm } from '../../../../core/live';
import { present } from '../../../../core/present';
import { ItemRenderer } from '../../../../engine/List';
import { horizontal, tile, vertical } from '../../../../engine/layouts';
import { type Part, skin, withSkin } from '../../../../engine/skin';
import { ActivityModel } from '../../../../net/modules/ActivityModel';
import type { In } from '../../../../net/records';
import { UIEffect } from '../../../../ui/marks';
import { BoxUtil } from '../../../../util/BoxUtil';
import { CommonUtils } from '../../../../util/CommonUtils';
import { Html } from '../../../../util/Html';
import { Logic } from '../../../../util/Logic';
import { ink } from '../../../../util/logic/colours';
import { ActivityPage } from '../../ActivityPage';
import { ALWAYS } from '../../Countdown';
import { headParts, PAGE } from '../../head';

/** Goods that can be put into the cart. */
export interface TrolleyRow {
  id: number;
  index?: number;
  /** None: never sold out. */
  limit?: number;
  price: Cell;
  moneyType: number;
  itemId: Cell;
  originalPrice?: number;
  showCondition?: Cell;
}

declare module '../../../../config/cm' {
  interface Cm {
    trolley: Table<Table<TrolleyRow>>;
  }
}
/** Before what lies in the trolley is paid. */
const askToPay = question<[saved: number, missing: number, price: number]>(240);
const ADD = 1;
const TAKE_OUT = 2;

type Entry = In<4254>['myTrolleyList'][number] & object;

const isSellOut = ({ id, limit }: TrolleyRow): boolean => {
  const bought = present(gd.activity.trolleylimit?.trolleyInfoList ?? []).find(one => one.trolleyId === id)?.count ?? 0;
  return Boolean(limit) && limit! - bought <= 0;
};

/** What the cart is worth, what is saved, and how much more brings the next saving. */
export function cartSums(activity: number, param2: Cell): { price: number; saved: number; missing: number; next: number } {
  const [threshold = 0, next = 0] = splitNum(param2);
  const step = threshold || 300;
  const entries = present(gd.activity.trolleyarr?.myTrolleyList ?? []);
  const full = entries.reduce((sum, { trolleyId, count }) => sum + Number(cm.trolley[activity]?.[trolleyId]?.price ?? 0) * count, 0);
  const price = gd.activity.trolleyarr?.discountPrice ?? 0;
  return { price, saved: full - price, missing: step - (full % step), next };
}

const priceParts = {
  grp_price: { layout: horizontal({ gap: 3 }), h: 22 },
  img_money: { in: 'grp_price', w: 20, h: 20 },
  lab_price: { in: 'grp_price', style: 'strong' },
  grp_old: { layout: horizontal({ gap: 3 }), h: 20 },
  img_old: { in: 'grp_old', w: 16, h: 16, alpha: 0.6 },
  lab_old: { in: 'grp_old', style: 'small' },
} as const satisfies Record<string, Part>;

const ActivityTrolleyRenderSkin = skin('ActivityTrolleyRenderSkin', {
  frame: 'row',
  w: 196,
  h: 122,
  parts: {
    item: { kind: 'item', at: [10, 10] },
    lab_name: { kind: 'ticker', at: [78, 10], w: 110, style: 'strong' },
    ...priceParts,
    grp_price: { ...priceParts.grp_price, at: [78, 34] },
    grp_old: { ...priceParts.grp_old, at: [78, 56] },
    btn_buy: { at: [78, 80], w: 108, h: 34, text: '加入', look: 'next' },
    img_ysq: { source: 'ui:seal', at: [90, 76], w: 84, h: 40, text: '已售罄', touch: false },
  },
});

/** An offer; a tap puts one more into the cart. */
class ActivityTrolleyRender extends withSkin(ItemRenderer<TrolleyRow>, ActivityTrolleyRenderSkin) {
  protected override createChildren(): void {
    this.btn_buy.on('tap', () => this.data && ActivityModel.ins().send255(this.data.id, ADD));
  }

  protected override dataChanged(): void {
    showGoods(this, this.data);
    this.img_ysq.visible = isSellOut(this.data);
    this.btn_buy.visible = !this.img_ysq.visible;
  }
}

const ActivityTrolleyShopRenderSkin = skin('ActivityTrolleyShopRenderSkin', {
  frame: 'row',
  w: 380,
  h: 78,
  parts: {
    item: { kind: 'item', at: [10, 9] },
    lab_name: { kind: 'ticker', at: [80, 14], w: 110, style: 'strong' },
    lab_count: { at: [196, 12], w: 60, h: 24, style: 'heading', valign: 'middle' },
    ...priceParts,
    grp_price: { ...priceParts.grp_price, at: [80, 42] },
    grp_old: { ...priceParts.grp_old, at: [166, 43] },
    btn_del: { at: [282, 20], w: 88, h: 38, text: '移除' },
  },
});

/** What lies in the cart. */
class ActivityTrolleyShopRender extends withSkin(ItemRenderer<{ arr: Entry; activityid: number }>, ActivityTrolleyShopRenderSkin) {
  protected override createChildren(): void {
    this.btn_del.on('tap', () => this.data && ActivityModel.ins().send255(this.data.arr.trolleyId, TAKE_OUT));
  }

  protected override dataChanged(): void {
    const { arr, activityid } = this.data;
    const row = cm.trolley[activityid]?.[arr.trolleyId];
    this.lab_count.text = `x${arr.count}`;
    if (row) showGoods(this, row);
  }
}

/** The parts that both cells share. */
type Shown = Pick<ActivityTrolleyRender, 'item' | 'lab_name' | 'img_money' | 'lab_price' | 'grp_old' | 'img_old' | 'lab_old'>;

function showGoods(cell: Shown, { itemId, price, moneyType, originalPrice }: TrolleyRow): void {
  const [goods] = BoxUtil.getItemOrBox(itemId);
  const canPay = gd.bag.getCount(moneyType, true) >= Number(price);
  cell.item.data = goods;
  cell.lab_name.text = goods?.config?.[Item.name] ?? '';
  cell.img_money.source = cell.img_old.source = CommonUtils.getMoneyIcon(moneyType);
  cell.lab_price.text = Html.costToWan(Number(price));
  cell.lab_price.color = canPay ? ink.good : ink.bad;
  cell.grp_old.visible = Boolean(originalPrice);
  cell.lab_old.text = originalPrice ? `原价 ${originalPrice}` : '';
}

const ActivityTrolleySkin = skin('ActivityTrolleySkin', {
  ...PAGE,
  parts: {
    ...headParts,
    list: {
      kind: 'list',
      at: [0, 100],
      w: 604,
      h: 318,
      scroll: 'down',
      cell: ActivityTrolleyRender,
      layout: tile({ columns: 3, gap: 8 }),
      empty: '商品都已卖完',
    },
    img_sums: { source: 'ui:inset', at: [0, 424], w: 604, h: 60 },
    lab_total: { at: [14, 430], w: 130, h: 24, style: 'heading', valign: 'middle' },
    lab_saved: { at: [14, 456], w: 130, h: 22, valign: 'middle' },
    lab_next: { at: [150, 438], w: 160, h: 32, valign: 'middle', color: '#F4C566' },
    btn_cart: { at: [318, 432], w: 134, h: 44, text: '购物车' },
    btn_pay: { at: [458, 432], w: 134, h: 44, text: '结 算', look: 'main' },
    grp_cart: { at: [96, 100], w: 412, h: 318, visible: false, touch: true },
    img_cart: { in: 'grp_cart', source: 'ui:tip.0', w: 412, h: 318 },
    txt_cart: { in: 'grp_cart', at: [16, 10], text: '购物车', style: 'heading' },
    btn_closeCart: { in: 'grp_cart', at: [366, 4], look: 'close' },
    list_cart: {
      in: 'grp_cart',
      at: [16, 46],
      w: 380,
      h: 260,
      scroll: 'down',
      cell: ActivityTrolleyShopRender,
      empty: '购物车是空的，先挑几件商品',
      layout: vertical({ gap: 6 }),
    },
  },
});

/** Goods that are put into a cart and paid together: the more, the cheaper. */
export class ActivityTrolley extends withSkin(ActivityPage, ActivityTrolleySkin) {
  protected override readonly callsOnce = true;
  protected override readonly timeLook = { ...ALWAYS, rule: 'remainder' } as const;

  protected override myCreated(): void {
    this.addAutoEventListener(() => this.openCart(true), this.btn_cart);
    this.addAutoEventListener(() => this.openCart(false), this.btn_closeCart);
    this.addAutoEventListener(this.checkOut, this.btn_pay);

    this.hear(gd.activity, { cart: this.updateInfo });
  }

  private openCart(open: boolean): void {
    this.grp_cart.visible = open;
  }

  protected override updateInfo(): void {
    const { id: activityid, param2 } = this.actMsg;
    const goods = rowsOf(cm.trolley[activityid]).filter(row => Logic.checkCondition(row.showCondition));
    const cart = present(gd.activity.trolleyarr?.myTrolleyList ?? []);
    const { price, saved, missing, next } = cartSums(activityid, param2);
    this.list.data = goods.sort((one, other) => Number(isSellOut(one)) - Number(isSellOut(other)) || (one.index ?? 0) - (other.index ?? 0));
    this.list_cart.data = cart.map(arr => ({ arr, activityid }));
    this.lab_total.text = `合计:${price}`;
    this.lab_saved.text = `已减:${saved}`;
    this.lab_next.text = price > 0 ? `凑${missing}再减${next}` : '';
    this.updateUIEff(this.btn_cart, cart.length > 0 ? UIEffect.BUTTON_EFF_RED : null);
  }

  private checkOut(): void {
    const { id, param2 } = this.actMsg;
    const { price, saved, missing } = cartSums(id, param2);
    if (!price) return ncm.err('购物车已清空，请加购后结算');
    askToPay(() => ActivityModel.ins().send256(id), saved, missing, price);
  }
}
