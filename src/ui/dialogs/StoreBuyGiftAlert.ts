import { Item } from '../../config/item';
import { packPurchase } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { horizontal } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { BoxUtil } from '../../util/BoxUtil';
import { Html } from '../../util/Html';
import { BagEquipRender48 } from '../item/cells';
import { PopUpBase } from '../PopUpBase';
import { goodsOf, type Purchase, PurchaseCount, purchaseParts } from './StoreBuyItemAlert';

const StoreBuyGiftSkin = skin('StoreBuyGiftAlertSkin', {
  frame: 'dialog',
  title: '购买礼包',
  w: 446,
  parts: {
    item: { kind: 'item' },
    nameLabel: { kind: 'ticker', style: 'strong', w: 220 },
    contentCaption: { kind: 'label', style: 'dim', text: '礼包内含' },
    scro_items: { h: 52, sideways: true },
    item_list: { kind: 'list', in: 'scro_items', cell: BagEquipRender48, layout: horizontal({ gap: 6 }) },
    ...purchaseParts,
  },
  rows: `item nameLabel ~
         contentCaption ~
         scro_items
         priceCaption costImg priceLabel ~ jianBtn buyNum jiaBtn maxBtn
         totalCaption costImg1 totalPrice ~ buyBtn`,
});

/** Asks how many gift packs of a store row to buy, and shows what is in one. */
export class StoreBuyGiftAlert extends withSkin(PopUpBase, StoreBuyGiftSkin) {
  private _count!: PurchaseCount;

  protected override myCreated(): void {
    this._count = new PurchaseCount(this);
    const refresh = () => this._count.refresh();
    this.hear(gd.bag, { items: refresh });
    this.addAutoEventListener(() => this._count.buy() && this.closeUI(), this.buyBtn);

    this.hear(gd.store, {
      list: refresh,
      row: (data: unknown) => {
        if (data === this.info.storeId) this.closeUI();
      },
    });
  }

  private get info(): Purchase {
    return packPurchase.neededBy(this);
  }

  override refr(): void {
    const row = cm.store[this.info.storeId];
    if (!row) return;
    const goods = goodsOf(row);
    this.item.data = goods;
    this.nameLabel.text = goods?.config?.[Item.name];
    this.nameLabel.color = Html.getItemColor(goods?.config?.[Item.quality] ?? 0);
    this.item_list.data = BoxUtil.getBoxList(goods?.config?.[Item.useParam]);
    this._count.begin(row, this.info);
  }
}
