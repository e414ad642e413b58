import { Item } from '../../config/item';
import { splitNum } from '../../config/split';
import { purchase } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { skin, withSkin } from '../../engine/skin';
import { StoreModel } from '../../net/modules/StoreModel';
import type { ListedRow } from '../../shop/store/StoreData';
import { cellRecord } from '../../ui/item/CellRecord';
import { CommonUtils } from '../../util/CommonUtils';
import { Html } from '../../util/Html';
import { NpcPanel, offering, WIDTH } from './NpcPanel';

export const HEIGHT = 72;
const X = 78;

/** What a row of goods has on its plate; what can be done with it stands right. */
export const goods = {
  item: { kind: 'item', at: [10, 6] },
  txt_name: { at: [X, 11], w: 120, size: 17 },
} as const;

const NpcStoreItemRenderSkin = skin('NpcStoreItemRenderSkin', {
  frame: 'row',
  w: WIDTH,
  h: HEIGHT,
  parts: {
    ...goods,
    txt_name: { ...goods.txt_name, w: WIDTH - X - 10 },
    img_money: { at: [X, 38], w: 24, h: 24 },
    txt_price: { at: [X + 28, 39], w: 90, size: 17 },
    txt_buy: { at: [WIDTH - 74, 38], w: 60, text: '购买', size: 17, align: 'right', color: '#F4C566' },
  },
});

/** Something that an NPC sells. */
export class NpcStoreItemRender extends withSkin(ItemRenderer<ListedRow>, NpcStoreItemRenderSkin) {
  protected override dataChanged(): void {
    showGoods(this, this.data);
    this.img_money.source = CommonUtils.getMoneyIcon(this.data.moneyType);
    this.txt_price.text = Html.costToWan(gd.store.getStoreItemPrice(this.data));
  }
}

/** Fills the cell and the name of a row. */
export function showGoods({ item, txt_name: name }: Pick<NpcStoreItemRender, 'item' | 'txt_name'>, row: ListedRow): void {
  const [itemId = 0, count = 1] = splitNum(row.itemId);
  item.data = cellRecord(itemId, count);
  name.text = cm.item[itemId]?.[Item.name] ?? '';
  name.color = Html.getItemColor(cm.item[itemId]?.[Item.quality] ?? 0);
}

/** What an NPC has from a store: his row names its number. */
export class NpcGoodsPanel extends withSkin(NpcPanel, offering('NpcGoodsPanelSkin', NpcStoreItemRender)) {
  protected get storeType(): number {
    return gd.store.ofNpc(this.npcCfg);
  }
  protected override initBase(): void {
    super.initBase();
    this.hear(gd.store, { list: this.showGoods, row: this.showGoods });
  }

  protected override offer(): void {
    this.showGoods();
    StoreModel.ins().send2(this.storeType);
  }
  private showGoods(): void {
    this.list_offers.data = gd.store.shownRows(this.storeType);
  }
}

/** A merchant with a few goods: a tap asks how many. */
export class NpcStoreDialog extends NpcGoodsPanel {
  protected override initBase(): void {
    super.initBase();
    this.list_offers.selectable = false;
    this.list_offers.on('itemTap', ({ item: row }) => {
      purchase.open({ storeId: row.id, initNum: 1, limitNum: gd.store.getLimitCount(row) });
    });
  }
}
