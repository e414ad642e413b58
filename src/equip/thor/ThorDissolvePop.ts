import { Item } from '../../config/item';
import { splitNum } from '../../config/split';
import { Choice } from '../../core/Choice';
import { cm, gd } from '../../core/live';
import { horizontal, tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { BagModel } from '../../net/modules/BagModel';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { type CellRecord, cellRecord } from '../../ui/item/CellRecord';
import { PopUpBase } from '../../ui/PopUpBase';
import { thunderResolving } from '../doors';

const ThorDissolveSkin = skin('ThorDissolveSkin', {
  frame: 'dialog',
  title: '碎片分解',
  w: 480,
  h: 440,
  parts: {
    img_bag: { at: [20, 62], source: 'ui:inset', w: 440, h: 230 },
    list_bag: { at: [32, 74], w: 418, h: 208, scroll: 'down', cell: BagEquipRender, layout: tile({ columns: 6, gap: 10 }) },
    txt_empty: { at: [20, 164], w: 440, align: 'center', style: 'dim', text: '没有多余的碎片' },
    txt_result: { at: [24, 302], style: 'heading', text: '可获得' },
    list_result: { at: [24, 334], cell: BagEquipRender, layout: horizontal({ gap: 8 }) },
    btn_dissolve: { at: [340, 378], look: 'main', text: '分 解', w: 120 },
  },
});

const SERIES = [1, 2, 3, 4, 5, 6];
const BY_HAND = 4;

/** Takes apart the pieces that improve nothing. All are chosen; a tap leaves one out. */
export class ThorDissolvePop extends withSkin(PopUpBase, ThorDissolveSkin) {
  private readonly choice = new Choice();

  protected override myCreated(): void {
    this.list_bag.selectable = false;
    this.listen(this.list_bag, 'itemTap', ({ item }) => {
      this.choice.toggle(item);
      this.list_bag.data.itemUpdated(item);
      this.showResult();
    });
    this.addAutoEventListener(() => {
      const lids = this.chosen.flatMap(({ lid }) => lid ?? []);
      if (lids.length > 0) BagModel.ins().send7(lids, BY_HAND);
    }, this.btn_dissolve);

    this.hear(gd.bag, { items: this.refr });
  }

  private get chosen(): CellRecord[] {
    return (this.list_bag.data.items as CellRecord[]).filter(({ selected }) => selected);
  }
  override refr(): void {
    const [own] = thunderResolving.toldTo(this);
    const pieces = (own ? [own] : SERIES).flatMap(series => gd.thor.dissolvable(1, series));
    this.choice.follow(pieces);
    this.list_bag.data = pieces.map(({ itemId, lid, count }): CellRecord => {
      return { itemId, lid, count, config: cm.item[itemId], selected: this.choice.has(lid), notip: true };
    });
    this.txt_empty.visible = pieces.length === 0;
    this.showResult();
  }

  private showResult(): void {
    const sums: Record<number, number> = {};
    for (const { config, count = 1 } of this.chosen) {
      const [itemId = 0, amount = 0] = splitNum(config?.[Item.recycle]);
      if (itemId) sums[itemId] = (sums[itemId] ?? 0) + amount * count;
    }
    this.list_result.data = Object.entries(sums).map(([itemId, count]) => cellRecord(Number(itemId), count));
    this.btn_dissolve.enabled = this.chosen.length > 0;
  }
}
