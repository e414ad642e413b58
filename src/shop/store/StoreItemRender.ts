import type { Cell } from '../../config/cm';
import { Item } from '../../config/item';
import type { StoreRow } from '../../config/rows';
import { splitNum } from '../../config/split';
import { cm, gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { horizontal } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import type { CellRecord } from '../../ui/item/CellRecord';
import { priceText } from '../../ui/priceText';
import { BoxUtil } from '../../util/BoxUtil';
import { CommonUtils } from '../../util/CommonUtils';
import { Html } from '../../util/Html';
import { Lang } from '../../util/Lang';
import { Logic } from '../../util/Logic';
import { ink } from '../../util/logic/colours';
import { StoreType } from '../storeTypes';

declare module '../../config/rows' {
  interface StoreRow {
    /** The price before a discount. */
    originalPrice?: number;
    /** The row is locked until the player has spent so much of an item: id and number. */
    costlimit?: Cell;
    /** Shows the badge of the best offer. */
    best?: number;
  }
}

/** A row as the lists of a store page hold it. */
export interface Offer {
  cfg: StoreRow;
}

const PERIODS: Record<number, string> = { 1: '今日', 5: '今日', 4: '每周', 6: '每月' };

/** A price, and the old one beside it. */
export const priceParts = {
  grp_discount: { in: 'grp_price', layout: horizontal({ gap: 2 }) },
  img_old: { in: 'grp_discount', w: 16, h: 16, alpha: 0.6 },
  txt_old: { in: 'grp_discount', size: 13, color: '#84949A' },
  rect_old: { kind: 'rect', in: 'grp_discount', color: '0x84949A', left: 18, right: 0, verticalCenter: 0, h: 1 },
  img_price: { in: 'grp_price', w: 20, h: 20 },
  txt_price: { in: 'grp_price', size: 16, bold: true },
} as const;

/** Where the limit stands: above a note it moves up. */
const LIMIT = 98;
const NOTE = 107;

const StoreRenderSkin = skin('StoreRenderSkin', {
  frame: 'row',
  w: 145,
  h: 166,
  parts: {
    txt_name: { kind: 'ticker', style: 'strong', align: 'center', at: [8, 8], w: 129 },
    item: { kind: 'item', at: [43, 32] },
    txt_limit: { at: [6, LIMIT], w: 133, h: 18, size: 13, align: 'center', valign: 'middle', color: '#9AA7A3' },
    txt_note: { at: [6, NOTE], w: 133, h: 16, size: 13, align: 'center', valign: 'middle', color: '#FF7A66' },
    img_priceGround: { source: 'ui:inset', at: [8, 124], w: 129, h: 32 },
    grp_price: { at: [8, 124], w: 129, h: 32, layout: horizontal({ gap: 4, align: 'center' }) },
    ...priceParts,
    img_badge: { at: [4, 30], w: 38, h: 18 },
    img_best: { source: 'ui:tag', at: [103, 30], w: 38, h: 18, text: '超值' },
    img_soldOut: { source: 'store_ysq', at: [36, 50], w: 72, h: 30, touch: false },
    img_select: { source: 'ui:select', w: 145, h: 166, touch: false },
  },
});

/** A row of a store: what it is, what it costs today and how often it can still be bought. */
export class StoreItemRender extends withSkin(ItemRenderer<Offer>, StoreRenderSkin) {
  /** The tap opened the tooltip of the goods: it only chooses them. */
  isRead = false;

  protected override createChildren(): void {
    // Whoever reads what it is has chosen it: its tooltip keeps the tap to itself.
    this.item.touchGroup.on('tap', touch => {
      this.isRead = touch.stopped;
      if (touch.stopped) this.emit('tap', touch);
      this.isRead = false;
    });
    this.selectedChanged();
  }

  protected override selectedChanged(): void {
    this.img_select.visible = this.selected;
  }

  protected override dataChanged(): void {
    const row = this.data?.cfg;
    if (!row) return;
    this.showNote(row);
    const goods = BoxUtil.getItemOrBox(row.itemId)[0] as CellRecord | undefined;
    this.item.data = goods;
    if (!goods?.config) return;
    this.txt_name.text = goods.config[Item.name];
    this.txt_name.color = Html.getItemColor(goods.config[Item.quality] ?? 0);
    this.img_price.source = CommonUtils.getMoneyIcon(row.moneyType);
    this.img_best.visible = Boolean(row.best);
    const price = this.showDiscount(row);
    this.txt_price.text = priceText(price, row.moneyType);
    this.img_soldOut.visible = this.txt_limit.visible = false;
    const paid = row.sellId === StoreType.Store_Mystery ? price : this.showLimit(row, price);
    this.txt_price.color = paid > this.held(row.moneyType) ? ink.bad : ink.good;
  }

  protected held(money: number): number {
    return gd.bag.getCount(money, true);
  }

  /** Why the row can't be bought yet. */
  protected showNote({ showText2, buyCondition }: StoreRow): void {
    this.txt_note.visible = Boolean(showText2) && !Logic.checkCondition(buyCondition);
    this.txt_note.text = showText2;
    this.txt_limit.y = this.txt_note.visible ? NOTE - this.txt_limit.height : LIMIT;
  }

  /** Shows the old price beside the new one, which it gives. */
  private showDiscount(row: StoreRow): number {
    const price = gd.store.getStoreItemPrice(row);
    const full = Number.parseInt(String(row.price), 10);
    const share = this.shareOf(row);
    this.grp_discount.visible = this.img_badge.visible = Boolean(row.originalPrice || share);
    if (row.originalPrice) this.showOld(row.originalPrice, row.moneyType, Math.ceil((full / row.originalPrice) * 10));
    else if (share) this.showOld(full, row.moneyType, share / 1000);
    return row.originalPrice || !share ? price : (full * share) / 10_000;
  }

  /** The player's own discount. */
  protected shareOf(row: StoreRow): number {
    return gd.store.ownShare(row);
  }

  private showOld(price: number, money: number, tenths: number): void {
    this.img_old.source = CommonUtils.getMoneyIcon(money);
    this.txt_old.text = priceText(price, money);
    this.img_badge.source = tenths > 0 && tenths < 10 ? `discount_${tenths}` : null;
  }

  /** Tells how often the row can still be bought; gives the price, which some limits change. */
  private showLimit(row: StoreRow, price: number): number {
    const own = gd.store.getLimitCount(row);
    const all = gd.store.getAllLimitCount(row);
    if (own === -1) {
      this.limit = all === -1 ? '' : Lang.get('限购 : {0}/{1}', all, splitNum(row.allLimit)[1]);
      return price;
    }
    const [type = 0, most = 0] = splitNum(row.singleLimit);
    const toSpend = this.toSpend(row);
    this.limit = own > 0 ? toSpend || Lang.get('{0}限购 : {1}/{2}', PERIODS[type] ?? '终身', own, most) : '';
    this.img_soldOut.visible = own <= 0;
    const today = price * gd.store.shareToday(row);
    this.txt_price.text = priceText(today, row.moneyType);
    return today;
  }

  /** What must be spent before the row opens. */
  protected toSpend({ costlimit }: StoreRow): string {
    const [itemId = 0, needed = 0] = splitNum(costlimit);
    const missing = needed - (gd.bag.consumeItemList[itemId] ?? 0);
    return missing > 0 ? Html.str(Lang.get('再消耗{0}{1}后解锁', missing, cm.item[itemId]?.[Item.name]), ink.bad) : '';
  }

  protected set limit(markup: string) {
    this.txt_limit.visible = markup !== '';
    this.txt_limit.html = markup;
  }
}
