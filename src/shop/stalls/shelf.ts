import type { ItemRow } from '../../config/item';
import { cm, gd, ncm } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { tile, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { ItemTaps } from '../../ui/ItemTaps';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import type { CellRecord } from '../../ui/item/CellRecord';
import { BagEquipRender48 } from '../../ui/item/cells';
import { priceText } from '../../ui/priceText';
import { UIBase } from '../../ui/UIBase';
import { CommonUtils } from '../../util/CommonUtils';
import { goodsRecord, showName } from '../auction/goods';
import { SUB_PAGE } from '../auction/listings';

/** Origin of bag items that are offered for sale. */
const FOR_SALE = 31;
const SHELF = { x: 418, w: 326 } as const;
const EMPTY = '请选择道具上架';

const ShelfRowSkin = skin('ShelfRowSkin', {
  frame: 'row',
  w: SHELF.w,
  h: 60,
  parts: {
    item: { kind: 'item', cell: BagEquipRender48, at: [8, 6] },
    txt_name: { kind: 'ticker', at: [66, 9], w: 160, size: 15 },
    img_money: { at: [66, 33], w: 20, h: 20 },
    txt_price: { at: [90, 32], w: 130, h: 22, valign: 'middle' },
    btn_down: { at: [234, 12], w: 82, h: 36, look: 'quiet', text: '下架' },
    txt_empty: { at: [66, 0], w: 240, h: 60, valign: 'middle', style: 'dim', text: EMPTY },
  },
});

/** A place on the player's own shelf. */
export abstract class ShelfRow extends withSkin(ItemRenderer<unknown>, ShelfRowSkin) {
  protected override createChildren(): void {
    this.on('tap', () => this.txt_empty.visible && ncm.err(EMPTY));
    this.btn_down.on('tap', () => this.takeDown());
  }
  protected abstract takeDown(): void;

  /** Shows goods with their price; none leaves the place free. */
  protected showGoods(goods?: Parameters<typeof goodsRecord>[0], price = 0, money = 0): void {
    const isFree = !goods;
    this.txt_empty.visible = isFree;
    for (const part of [this.txt_name, this.img_money, this.txt_price, this.btn_down]) part.visible = !isFree;
    this.item.data = goodsRecord(goods ?? null);
    if (isFree) return;
    showName(this.txt_name, goods);
    this.img_money.source = CommonUtils.getMoneyIcon(money);
    this.txt_price.text = priceText(price, money);
  }
}

export const shelfParts = {
  img_bag: { source: 'ui:inset', w: 408, h: SUB_PAGE.h },
  scro_bag: { at: [8, 8], w: 394, h: SUB_PAGE.h - 16 },
  list_bag: { in: 'scro_bag', cell: BagEquipRender, layout: tile({ columns: 6, gap: 6 }), empty: '背包里没有可出售的物品' },
  txt_shelf: { at: [SHELF.x, 0], w: SHELF.w, h: 28, valign: 'middle', style: 'heading' },
  scro_shelf: { at: [SHELF.x, 34], w: SHELF.w, h: 344 },
  list_shelf: { in: 'scro_shelf', layout: vertical({ gap: 6 }) },
} as const;

/** What the player could sell on the left, and what he offers on the right. */
export class ShelfPage extends withSkin(UIBase, skin('ShelfPageSkin', { ...SUB_PAGE, parts: shelfParts })) {
  private taps!: ItemTaps;

  protected override myCreated(): void {
    this.taps = new ItemTaps(this, this.list_bag, this.tipMode);
    this.listen(this.list_bag, 'itemTap', ({ item }) => this.taps.tap(item, () => this.offer(item)));
  }

  /** How tooltips tell of the bag's items. */
  protected get tipMode(): number {
    return 3;
  }
  /** Whether a bag item is listed, and in which part of the list. */
  protected placeOf(_entry: { business?: number }, _row: ItemRow): 'first' | 'last' | undefined {
    return undefined;
  }
  /** The player wants to sell an item of his bag. */
  protected offer(_record: CellRecord): void {}

  protected showBag(): void {
    const places: Record<'first' | 'last', CellRecord[]> = { first: [], last: [] };
    for (const entry of Object.values(gd.bag.bagDic)) {
      const row = cm.item[entry.itemId];
      const place = row && entry.count > 0 && this.placeOf(entry, row);
      if (place) places[place].push(goodsRecord(entry as unknown as CellRecord, { from: FOR_SALE, showGray: place === 'last' }));
    }
    const records = [...places.first, ...places.last];
    this.list_bag.data = records;
  }
}
