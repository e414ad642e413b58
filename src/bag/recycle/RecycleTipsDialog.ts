import { Item } from '../../config/item';
import { splitNum } from '../../config/split';
import { cm, gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { BagModel } from '../../net/modules/BagModel';
import { recycled } from '../../tips/item/recycled';
import { PopUpBase } from '../../ui/PopUpBase';
import { Html } from '../../util/Html';
import { recycleTips } from '../doors';

interface Entry {
  /** The group. */
  equipLv: number;
  itemId: number;
  sel: boolean;
}

const RowSkin = skin('RecycleTipsRenderSkin', {
  frame: 'row',
  w: 420,
  h: 46,
  parts: {
    check_on: { at: [10, 11], touch: false },
    txt_name: { at: [42, 0], w: 150, h: 46, valign: 'middle' },
    txt_yield: { at: [196, 0], w: 214, h: 46, valign: 'middle', align: 'right', wrap: true, style: 'small' },
  },
});

/** An item of a group: whether it goes with it, and what it brings. */
class RecycleTipsRender extends withSkin(ItemRenderer<Entry>, RowSkin) {
  protected override dataChanged(): void {
    const { data } = this;
    const row = cm.item[data.itemId];
    this.check_on.selected = data.sel;
    this.txt_name.text = row?.[Item.name];
    this.txt_name.color = Html.getItemColor(row?.[Item.quality] ?? 0);
    this.txt_yield.text = row && recycled(row).join('  ');
  }
}

const RecycleTipsSkin = skin('RecycleTipsDialogSkin', {
  frame: 'dialog',
  title: '回收详情',
  w: 460,
  parts: {
    txt_title: {},
    scro_list: { w: 420, h: 310 },
    list_items: { in: 'scro_list', cell: RecycleTipsRender, layout: vertical({ gap: 4 }) },
  },
  rows: 'scro_list',
});

/** The items of a group, each with a switch of its own. */
export class RecycleTipsDialog extends withSkin(PopUpBase, RecycleTipsSkin) {
  protected override myCreated(): void {
    this.list_items.selectable = false;
    this.listen(this.list_items, 'itemTap', ({ item }) => this.change(item));
  }

  override refr(): void {
    const [group = 0] = recycleTips.toldTo(this);
    const row = cm.huishou[group];
    this.txt_title.text = row?.name ?? '';
    const items = splitNum(row?.itemId).filter(itemId => cm.item[itemId]);
    this.list_items.data = items.map(itemId => ({ equipLv: group, itemId, sel: !!gd.bag.subRecycle[itemId] }));
  }

  private change(entry: Entry): void {
    entry.sel = !entry.sel;
    this.list_items.redraw(entry);
    BagModel.ins().send36(entry.equipLv, entry.itemId, entry.sel);
  }
}
