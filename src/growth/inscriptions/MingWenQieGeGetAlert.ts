import { cutGains } from '../../core/doors';
import { tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { cellRecord } from '../../ui/item/CellRecord';
import { PopUpBase } from '../../ui/PopUpBase';

const MingWenQieGeGetSkin = skin('MingWenQieGeGetSkin', {
  frame: 'dialog',
  title: '切割所得',
  w: 380,
  h: 250,
  parts: {
    list_items: {
      at: [24, 68],
      w: 332,
      h: 100,
      scroll: 'down',
      cell: BagEquipRender,
      layout: tile({ columns: 5, gap: 8, columnWidth: 60, rowHeight: 60 }),
    },
    btn_ok: { at: [240, 188], look: 'main', text: '确 定', w: 120 },
  },
});

/** What a cut stone held. */
export class MingWenQieGeGetAlert extends withSkin(PopUpBase, MingWenQieGeGetSkin) {
  protected override myCreated(): void {
    this.list_items.selectable = false;
    this.addAutoEventListener(() => this.closeUI(), this.btn_ok);
  }
  override refr(): void {
    const gains = Object.entries(cutGains.toldTo(this)[0] ?? {});
    this.list_items.data = gains.map(([itemId, count]) => cellRecord(Number(itemId), count));
  }
}
