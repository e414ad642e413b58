import { type Cell, rowsOf, type Table } from '../../config/cm';
import { Item } from '../../config/item';
import { cm, gd, ncm } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { BagModel } from '../../net/modules/BagModel';
import { cellRecord } from '../../ui/item/CellRecord';
import { PopCommon } from '../../ui/PopCommon';
import { tabbedParts } from '../../ui/tabbedParts';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { ink } from '../../util/logic/colours';

declare module '../../config/cm' {
  interface Cm {
    equipbag: Table<EquipbagRow>;
  }
}

/** A piece that the pouch takes. */
export interface EquipbagRow {
  page: number;
  /** The page's tab: that of its first row. */
  name: string;
  itemid: number;
  index: number;
  xscondition?: Cell;
}

const RowSkin = skin('EquipBagPopRenderSkin', {
  frame: 'row',
  w: 484,
  h: 76,
  parts: {
    item: { kind: 'item', at: [10, 8] },
    txt_name: { at: [82, 14], w: 180, h: 22 },
    txt_count: { at: [82, 42], w: 210, style: 'dim' },
    btn_in: { at: [304, 18], text: '存入', look: 'next', w: 82, h: 40 },
    btn_out: { at: [392, 18], text: '取出', look: 'quiet', w: 82, h: 40 },
  },
});

/** Pieces without upgrades: only these can be put in. */
const free = (itemId: number): number => gd.bag.getCount(itemId, false, false);
const stored = (itemId: number): number => gd.bag.equipBag[itemId] ?? 0;

/** How many of a piece the player has in the bag and in the pouch. */
class EquipBagPopRender extends withSkin(ItemRenderer<EquipbagRow>, RowSkin) {
  protected override createChildren(): void {
    this.btn_in.on('tap', this.putIn, this);
    this.btn_out.on('tap', this.takeOut, this);
  }

  protected override dataChanged(): void {
    const itemId = this.data?.itemid ?? 0;
    const row = cm.item[itemId];
    this.item.data = cellRecord(itemId);
    this.txt_name.text = row?.[Item.name];
    this.txt_name.color = Html.getItemColor(row?.[Item.quality] ?? 0);
    const count = (number: number) => Html.str(String(number), ink.good);
    this.txt_count.html = `背包数量:${count(free(itemId))}  宝袋数量:${count(stored(itemId))}`;
  }

  private putIn(): void {
    const piece = gd.bag.getEquipByItemId(this.data!.itemid);
    if (piece) BagModel.ins().send79(piece.lid);
    else ncm.err('暂无装备可存');
  }
  private takeOut(): void {
    if (stored(this.data!.itemid) > 0) BagModel.ins().send80(this.data!.itemid);
    else ncm.err('暂无装备可取');
  }
}

const EquipBagSkin = skin('EquipBagPopSkin', {
  frame: 'tabbed',
  title: '装备袋',
  w: 564,
  h: 544,
  parts: {
    ...tabbedParts({ left: 18, right: 62, top: 62, bottom: 16 }),
    list_items: {
      in: 'group_page',
      left: 0,
      right: 0,
      top: 0,
      bottom: 0,
      scroll: 'down',
      cell: EquipBagPopRender,
      layout: vertical({ gap: 5 }),
    },
  },
});

/** A pouch for spare pieces, beside the bag. */
export class EquipBagPop extends withSkin(PopCommon, EquipBagSkin) {
  protected override myCreated(): void {
    super.myCreated();
    const fill = () => this.onRadioSelected(this.currSelectRadioIndex);
    this.hear(gd.bag, { items: (gained: unknown) => gained && fill(), pouch: fill });
    this.list_items.selectable = false;
    for (const { page, name } of this.pieces) this.radioName[page - 1] ||= name;
  }

  private get pieces(): EquipbagRow[] {
    return rowsOf(cm.equipbag).filter(({ xscondition }) => Logic.checkCondition(xscondition));
  }

  override refr(): void {
    gd.bag.recycleNothing();
    super.refr();
  }

  /** What the player has comes first. */
  protected override onRadioSelected(tab: number): void {
    const isOwned = ({ itemid }: EquipbagRow) => Number(free(itemid) + stored(itemid) > 0);
    const rows = this.pieces.filter(({ page }) => page === tab + 1);
    this.list_items.data = rows.sort((a, b) => isOwned(b) - isOwned(a) || a.index - b.index);
  }
}
