import type { ShieldCompoundRow } from '../../config/rows';
import { gd, ncm } from '../../core/live';
import { tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { PopUpBase } from '../../ui/PopUpBase';
import { refinedUp } from '../doors';
import { type BagRecord, RealBagEquipRender, stackRecord } from '../RealBagEquipRender';
import { offered, type Picked, PickFor, rateOf } from './materials';

const COLUMNS = 5;
const ROW = 66;
const FEWEST = 10;
/** More rows than this scroll. */
const ROWS = 5;
const MOST = 8;

const PickerSkin = skin('RefineEquipUpSkin', {
  frame: 'dialog',
  title: '选择材料',
  w: 364,
  parts: {
    scro_list: { w: 324, h: ROWS * ROW },
    item_list: {
      kind: 'list',
      in: 'scro_list',
      cell: RealBagEquipRender,
      layout: tile({ columns: COLUMNS, gap: 6, columnWidth: 60, rowHeight: 60 }),
    },
    txt_rate: { w: 324, align: 'center', style: 'strong' },
    addBtn: { kind: 'button', look: 'main', text: '放 入', w: 150 },
  },
  rows: `scro_list
         txt_rate
         ~ addBtn ~`,
});

/** Chooses the main material of a synthesis, or those that raise its chance. */
export class RefineEquipUp extends withSkin(PopUpBase, PickerSkin) {
  private picked: Picked[] = [];

  protected override myCreated(): void {
    this.item_list.selectable = false;
    this.listen(this.item_list, 'itemTap', ({ item }) => this.toggle(item));
    this.addAutoEventListener(this.confirm, this.addBtn);
  }

  private get mode(): number {
    return refinedUp.neededBy(this);
  }
  private get recipe(): ShieldCompoundRow {
    return refinedUp.toldTo(this)[2]!;
  }

  override refr(): void {
    this.showRect();
    const [, picked = []] = refinedUp.toldTo(this);
    this.picked = [...picked];
    this.updateList();
  }

  private updateList(): void {
    const [, , , others = []] = refinedUp.toldTo(this);
    const pieces = offered(this.recipe, this.mode, others);
    const chosen = new Set(this.picked.map(({ lid }) => lid.toString()));
    const cells: BagRecord[] = pieces.map(piece => ({ ...stackRecord(piece, 0), notip: true, selected: chosen.has(piece.lid.toString()) }));
    const room = Math.max(FEWEST, Math.ceil(cells.length / COLUMNS) * COLUMNS);
    while (cells.length < room) cells.push({ isNull: true, showgird: true });
    this.item_list.data = cells;
    this.fit(Math.min(ROWS, cells.length / COLUMNS));
    const raising = this.mode === PickFor.extra ? this.picked : others;
    this.txt_rate.text = `成功率 ${Math.min(100, rateOf(this.recipe, raising) / 100)}%`;
  }

  /** The window is as high as its rows. */
  private fit(rows: number): void {
    const spare = this.scro_list.height - rows * ROW;
    if (!spare) return;
    this.scro_list.height -= spare;
    this.height -= spare;
    this.takePlace();
  }

  private toggle({ lid, itemId = 0, count = 1 }: BagRecord): void {
    if (!lid) return;
    const rest = this.picked.filter(one => one.lid.toString() !== lid.toString());
    const isNew = rest.length === this.picked.length;
    const { recipe } = this;
    if (this.mode === PickFor.main) this.picked = isNew ? [{ itemId, lid, count }] : [];
    else if (isNew && this.picked.length >= MOST) return ncm.err('一次最多可放入8个材料');
    else if (isNew && rateOf(recipe, this.picked) >= (recipe.upProbability || Number.POSITIVE_INFINITY))
      return ncm.err('合成成功率达到上限');
    else this.picked = isNew ? [...rest, { itemId, lid, count }] : rest;
    if (this.mode === PickFor.extra) gd.aegis.showSupport(rateOf(recipe, this.picked));
    this.updateList();
  }

  private confirm(): void {
    const places = (this.item_list.data.items as readonly BagRecord[]).map(({ lid }) => String(lid));
    const picked = this.picked.sort((a, b) => places.indexOf(String(a.lid)) - places.indexOf(String(b.lid)));
    gd.aegis.pick(this.mode, picked);
    this.closeUI();
  }

  /** The page shows its own chance again, and its button can be pressed. */
  override dispose(): void {
    gd.aegis.closePicker();
    super.dispose();
  }
}
