import { GameEvent } from '../core/GameEventCenter';
import { gd } from '../core/live';
import type { RadioButton } from '../engine/Button';
import { skin, withSkin } from '../engine/skin';
import { BagModel } from '../net/modules/BagModel';
import type { DragEventData } from '../ui/DragManager';
import { ItemTaps } from '../ui/ItemTaps';
import { followWorn } from '../ui/item/wornPieces';
import { PopCommon } from '../ui/PopCommon';
import { tabbedParts } from '../ui/tabbedParts';
import { bagCells, CELLS_WIDTH, HALF } from './BagPop';
import { type BagRecord, stackRecord } from './RealBagEquipRender';

const StorageSkin = skin('StoragePopSkin', {
  frame: 'tabbed',
  title: '仓库',
  ...HALF,
  parts: {
    ...tabbedParts({ left: 15, right: 59, top: 58, bottom: 12 }),
    list_items: { in: 'group_page', ...bagCells },
    txt_hint: { in: 'group_page', at: [0, 386], w: CELLS_WIDTH, style: 'dim', text: '双击取出，从背包拖来即可存入' },
    img_rule: { in: 'group_page', at: [0, 421], source: 'ui:rule', w: CELLS_WIDTH, h: 2 },
    group_buttons: { in: 'group_page', at: [0, 428], w: CELLS_WIDTH, rows: 'txt_room ~ btn_btn_fast btn_clearUp' },
    txt_room: { style: 'strong', w: 150, h: 44, valign: 'middle' },
    btn_btn_fast: { kind: 'toggle', look: 'switch', text: '单击存取' },
    btn_clearUp: { text: '整理', look: 'main', w: 110 },
  },
});

const PAGE = 48;
const From = { bag: 1, warehouse: 2 } as const;
const PAGES = 5;

/** The warehouse, which stands beside the bag. */
export class StoragePop extends withSkin(PopCommon, StorageSkin) {
  private taps!: ItemTaps;

  protected override myCreated(): void {
    super.myCreated();
    this.radioName = Array.from({ length: PAGES }, () => '仓库');
    this.taps = new ItemTaps(this, this.list_items);
    this.list_items.selectable = false;
    this.listen(this.list_items, 'itemTap', ({ item }) => this.tapped(item));
    this.listen(this.btn_btn_fast, 'change', on => {
      gd.bag.storageFast = Boolean(on);
    });
    this.addAutoEventListener(() => BagModel.ins().send26(), this.btn_clearUp);
    gd.bag.initUnlockLibraryData();
    this.hearEvent(GameEvent.DRAG_END, this.drop);

    this.hear(gd.bag, { warehouse: this.updateItems });
    followWorn(this, this.list_items);
  }

  override refr(): void {
    super.refr();
    this.btn_btn_fast.selected = gd.bag.storageFast;
    BagModel.ins().send21();
    this.updateItems();
  }

  /** Pages aren't gated: one beyond the warehouse shows locked cells. */
  protected override radioChangeHandler(event: unknown): void {
    this.currSelectRadioIndex = Number((event as RadioButton).value);
    this.updateItems();
  }

  private updateItems(): void {
    const { storageList, s_maxGridCount: cells } = gd.bag;
    const first = this.currSelectRadioIndex * PAGE;
    const page: BagRecord[] = Array.from({ length: PAGE }, (_, i) =>
      first + i < cells ? { isNull: true, showgird: true } : { storageSuo: true },
    );
    const entries = Object.values(storageList);
    for (const entry of entries) {
      const place = entry.gridIndex - first;
      if (place >= 0 && place < PAGE) page[place] = stackRecord(entry, From.warehouse);
    }
    this.list_items.data = page;
    this.txt_room.text = `第${this.currSelectRadioIndex + 1}页  容量 ${entries.length}/${cells}`;
  }

  private tapped(record: BagRecord): void {
    const { itemId = 0, lid, count = 1 } = record;
    if (record.storageSuo) return gd.bag.onlockLibrary();
    if (!lid) return;
    this.taps.tap(record, () => gd.bag.storageOut(itemId, lid, -1, count), gd.bag.storageFast);
  }

  /** An item of the bag was let go over the warehouse. */
  private drop(drag: DragEventData): void {
    const {
      targetData: { id, lid, count = 1 },
      from,
      stopP,
    } = drag;
    if (from !== From.bag || !lid || !stopP || !drag.isOver(this.list_items)) return;
    const index = this.list_items.indexAt(stopP.x, stopP.y);
    gd.bag.storageIn(id, lid, index < 0 ? -1 : index + PAGE * this.currSelectRadioIndex, count);
  }
}
