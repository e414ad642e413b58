import { Item, type ItemRow } from '../../config/item';
import { cm, gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { cellRecord } from '../item/CellRecord';
import { PopUpBase } from '../PopUpBase';

const PowerUseItemSkin = skin('PowerUseItemRenderSkin', {
  frame: 'row',
  w: 400,
  h: 80,
  parts: {
    grp_item: { at: [12, 10] },
    item: { kind: 'item', in: 'grp_item' },
    txt_name: { at: [84, 10], style: 'strong', w: 190 },
    txt_cost: { at: [84, 34], w: 190, size: 13, color: '#9AA7A3' },
    txt_num: { at: [84, 54], size: 13 },
    btn_use: { right: 14, verticalCenter: 0, text: '使用', look: 'next', w: 100, h: 40 },
  },
});

/** A power item with its count and a button that uses one. */
class PowerUseItemRender extends withSkin(ItemRenderer<ItemRow>, PowerUseItemSkin) {
  protected override createChildren(): void {
    this.btn_use.on('tap', this.onClickHandler, this);
  }

  protected override dataChanged(): void {
    const row = this.data;
    const count = gd.bag.getCount(row[Item.id]!);
    this.item.data = cellRecord(row[Item.id]!);
    this.txt_name.text = row[Item.name];
    this.txt_num.text = `数量：${count}`;
    this.txt_cost.text = String(row[Item.useParam] ?? '');
    this.btn_use.enabled = count > 0;
  }

  private onClickHandler(): void {
    const entry = Object.values(gd.bag.bagDic).find(one => one.itemId === this.data?.[Item.id]);
    if (entry) gd.bag.sendReqUseItem(1, entry.itemId, 0, entry.lid);
  }
}

const PowerUseSkin = skin('PowerUseDialogSkin', {
  frame: 'dialog',
  title: '补充体力',
  w: 440,
  h: 250,
  parts: { list_item: { at: [20, 64], cell: PowerUseItemRender, layout: vertical({ gap: 8 }) } },
});

const POWER_ITEMS = [187, 188];

/** Offers the items that give power for the floors of the demon world. */
export class PowerUseDialog extends withSkin(PopUpBase, PowerUseSkin) {
  protected override myCreated(): void {
    this.list_item.selectable = false;

    this.hear(gd.bag, { items: this.updateInfo });
  }

  override refr(): void {
    this.updateInfo();
  }

  private updateInfo(): void {
    this.list_item.data = POWER_ITEMS.map(id => cm.item[id]).filter(row => row !== undefined);
  }
}
