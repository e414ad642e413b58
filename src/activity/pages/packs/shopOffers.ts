import type { Cell } from '../../../config/cm';
import { Item } from '../../../config/item';
import type { StoreRow } from '../../../config/rows';
import { splitNum, splitText } from '../../../config/split';
import { cm, gd, ncm } from '../../../core/live';
import { ItemRenderer } from '../../../engine/List';
import { skin, withSkin } from '../../../engine/skin';
import { UIEffect } from '../../../ui/marks';
import { showClosed, showPrice } from '../../../ui/yuanButton';
import { BoxUtil } from '../../../util/BoxUtil';
import { Logic } from '../../../util/Logic';
import { CARD, cardParts, showPrize, showSale } from './PackCell';
import { limitText } from './packRows';

declare module '../../../config/rows' {
  interface StoreRow {
    showCondition?: Cell;
    /** 1: the row goes once it is sold out. */
    hide?: number;
    /** Number of its ribbon on a page of packs. */
    newdiscount?: number;
  }
}

const IN_SHORT = 100_000;
const DAILY = 1;

/** "15万元宝": what a pack costs in an item. */
export function priceInItems(count: number, itemId: number): string {
  if (!count) return '免费';
  const amount = count < IN_SHORT ? String(count) : `${count / 10_000}万`;
  return amount + (cm.item[itemId]?.[Item.name] ?? '');
}

/**
 * The shop rows that a page shows, one for each group "id#id&id": the first that can be bought, or else the last, unless it
 * hides itself.
 */
export function offersOf(activity: number, groups: Cell): number[] {
  return splitText(groups, '&').flatMap(group => {
    let offer: number | undefined;
    for (const id of splitNum(group).filter(Boolean)) {
      const row = cm.store[id];
      if (!row) ncm.err(`${activity}活动，store表没有id为：${id}`);
      if (!row || !Logic.checkCondition(row.showCondition)) continue;
      if (gd.store.getLimitCount(row) > 0) return id;
      offer = row.hide === 1 ? undefined : id;
    }
    return offer ?? [];
  });
}

/** A row of the shop among packs, on the same card. */
export class ShopOfferRender extends withSkin(
  ItemRenderer<StoreRow>,
  skin('ShopOfferRenderSkin', { frame: 'row', ...CARD, parts: cardParts }),
) {
  private readonly effect = new UIEffect();

  protected override createChildren(): void {
    this.btn_get.on('tap', () => gd.store.commonBuy(this.data, 1));
  }

  protected override dataChanged(): void {
    const row = this.data;
    if (!row) return;
    const left = gd.store.getLimitCount(row);
    const [kind, most = 0] = splitNum(row.singleLimit);
    this.txt_name.text = row.showText || '';
    showSale(this.img_sale, row.newdiscount);
    this.item_list.data = showPrize(this.prize, BoxUtil.getItemOrBox(row.itemId));
    this.txt_limit.html = left > 0 ? limitText(kind === DAILY ? '每日限购：' : '限购：', left, most) : '';
    const price = priceInItems(gd.store.getStoreItemPrice(row), row.moneyType);
    if (left > 0)
      showPrice(this.btn_get, price.replace('绑定', '')); // currencies have their plain names here
    else showClosed(this.btn_get, '已售罄');
    const canPay = row.moneyType > 0 && gd.bag.getCount(row.moneyType, true) >= gd.store.getStoreItemPrice(row);
    this.effect.setEff(this.btn_get, left > 0 && canPay ? UIEffect.BUTTON_EFF_RED : null);
  }
}
