import { entriesOf, rowsOf } from '../../config/cm';
import { cm } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { horizontal, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { PAGE } from '../../ui/growthSlots';
import { cellRecord } from '../../ui/item/CellRecord';
import { SIDE_TABS, SideTab, type SideTabRecord } from '../../ui/SideTab';
import { type Tab, TabbedPop } from '../../ui/TabbedPop';
import { UIBase } from '../../ui/UIBase';
import { Logic } from '../../util/Logic';
import { inscriptionText } from './inscriptionText';
import type { MingwenTujianRow } from './rows';

const X = SIDE_TABS + 10;
const ROW = PAGE.w - X;
/** Up to three lines of text fit beside the item. */
const LEAST = 75;
const LINE = 25;
const LINES = 3;

const MingWenTuJianItemSkin = skin('MingWenTuJianItemSkin', {
  frame: 'row',
  w: ROW,
  h: LEAST,
  parts: {
    item: { kind: 'item', at: [8, 7] },
    txt_name: { at: [80, 8], w: 110, h: 60, style: 'heading', valign: 'middle', wrap: true },
    txt_desc: { at: [200, 4], w: ROW - 214, h: LEAST - 5, valign: 'middle', wrap: true, pitch: 22 },
  },
});

/** An inscription with what it gives; long texts make it higher. */
class MingWenTuJianItem extends withSkin(ItemRenderer<MingwenTujianRow>, MingWenTuJianItemSkin) {
  protected override dataChanged(): void {
    const { itemId = 0 } = this.data ?? {};
    const text = inscriptionText(itemId);
    const height = LEAST + LINE * Math.max(0, text.split('\n').length - LINES);
    this.height = height;
    this.txt_desc.height = height - 5;
    this.txt_desc.html = text;
    this.txt_name.text = cm.mingwen[itemId]?.name;
    this.item.data = { ...cellRecord(itemId), hidebg: true };
  }
}

const MingWenTuJianSkin = skin('MingWenTuJianSkin', {
  ...PAGE,
  parts: {
    list_groups: { w: SIDE_TABS, h: PAGE.h, scroll: 'down', cell: SideTab, layout: vertical({ gap: 4 }) },
    list_parts: { at: [X, 0], w: ROW, h: 52, scroll: 'sideways', cell: SideTab, layout: horizontal({ gap: 4 }) },
    scro_items: { at: [X, 58], w: ROW, h: PAGE.h - 58 },
    list_items: { in: 'scro_items', cell: MingWenTuJianItem, layout: vertical({ gap: 6 }) },
  },
});

/** A category, or a part of one, with its entries that are open. */
interface Shelf extends SideTabRecord {
  rows: MingwenTujianRow[];
}

const isOpen = ({ condition }: MingwenTujianRow): boolean => !condition || Logic.checkCondition(condition);

/** All inscriptions by category, with what they give. */
export class MingWenTuJian extends withSkin(UIBase, MingWenTuJianSkin) {
  protected override myCreated(): void {
    this.listen(this.list_groups, 'change', () => this.showCategory());
    this.listen(this.list_parts, 'change', () => this.showEntries());
  }
  override refr(): void {
    const shelves = entriesOf(cm.mingwenTujian).map(([key, parts]): Shelf & { key: number } => {
      const rows = rowsOf(parts).flatMap(rowsOf).filter(isOpen);
      return { key: Number(key), title: rows[0]?.name1 || `第${Logic.SectionToChinese(Number(key))}类`, rows };
    });
    this.list_groups.data = shelves.filter(({ rows }) => rows.length > 0);
    this.list_groups.selectedIndex = 0;
    this.showCategory();
  }

  private showCategory(): void {
    const key = (this.list_groups.selectedItem as { key: number } | undefined)?.key ?? 0;
    this.list_parts.data = entriesOf(cm.mingwenTujian[key]).map(([part, entries]): Shelf => {
      const rows = rowsOf(entries).filter(isOpen);
      return { title: rows[0]?.name2 || `第${Logic.SectionToChinese(Number(part))}组`, rows };
    });
    this.list_parts.selectedIndex = 0;
    this.showEntries();
  }
  private showEntries(): void {
    this.list_items.data = (this.list_parts.selectedItem as Shelf | undefined)?.rows ?? [];
    this.scro_items.scrollV = 0;
  }
}

export class MingWenTuJianPop extends TabbedPop {
  protected override readonly tabs: Readonly<Record<number, Tab>> = { 0: { name: '图鉴', title: '铭文图鉴', page: 'MingWenTuJian' } };
}
