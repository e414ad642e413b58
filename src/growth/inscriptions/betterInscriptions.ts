import { splitCosts } from '../../config/split';
import { cm, gd } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { NewmingwenModel } from '../../net/modules/NewmingwenModel';
import { UpgradeModel } from '../../net/modules/UpgradeModel';
import { type CellRecord, cellRecord } from '../../ui/item/CellRecord';
import { PopUpBase } from '../../ui/PopUpBase';
import { ink } from '../../util/logic/colours';
import { betterInscription } from '../doors';

const cost = (i: number) => ({ kind: 'item', at: [76 + i * 118, 206] }) as const;
const count = (i: number) => ({ at: [46 + i * 118, 272], w: 120, align: 'center', size: 15 }) as const;

const MwItemUpgradeSkin = skin('MwItemUpgradeSkin', {
  frame: 'dialog',
  title: '铭文升级',
  w: 448,
  h: 370,
  parts: {
    txt_title: {},
    img_stage: { at: [20, 62], source: 'ui:inset', w: 408, h: 118 },
    item_mingwen: { kind: 'item', at: [182, 78] },
    lab_cost: { at: [24, 186], style: 'dim', text: '需要' },
    item_cost0: cost(0),
    item_cost1: cost(1),
    item_cost2: cost(2),
    txt_count0: count(0),
    txt_count1: count(1),
    txt_count2: count(2),
    btn_click: { at: [308, 312], look: 'main', text: '升 级', w: 120 },
  },
});
/** The code under which a cell carries how far its inscription is awakened. */
const AWAKENED = 10;

/** What both dialogs show: the inscription to come, and up to three things that it takes. */
class BetterInscription extends withSkin(PopUpBase, MwItemUpgradeSkin) {
  protected override myCreated(): void {
    this.showRect();
    this.item_mingwen.scale = 1.4;
  }
  /** The inscription, its slot and its hole. */
  protected get target(): readonly [itemId: number, slot: number, hole: number] {
    const [, itemId = -1, slot = 0, hole = 0] = betterInscription.toldTo(this);
    return [itemId, slot, hole];
  }
  protected get costs() {
    return [
      { cell: this.item_cost0, label: this.txt_count0 },
      { cell: this.item_cost1, label: this.txt_count1 },
      { cell: this.item_cost2, label: this.txt_count2 },
    ] as const;
  }
  protected showCosts(records: readonly CellRecord[], label: (needed: number, held: number) => string): void {
    for (const [i, { cell, label: text }] of this.costs.entries()) {
      const record = records[i];
      cell.visible = !!record;
      cell.data = record;
      const [needed, held] = [record?.count ?? 1, gd.bag.getCount(record?.itemId ?? 0, true)];
      // The first thing is the inscription itself.
      text.text = record && i > 0 ? label(needed, held) : '';
      text.color = held >= needed ? ink.good : ink.bad;
    }
  }
}

/** Turns an inscription into the better one that it can become, again and again. */
export class MWItemUpgrade extends BetterInscription {
  private mwId = 0;

  protected override myCreated(): void {
    super.myCreated();
    const { btn_click } = this;
    this.addAutoEventListener(() => {
      const [, slot, hole] = this.target;
      const [body = 1] = betterInscription.toldTo(this);
      UpgradeModel.ins().send1(this.mwId, 0, slot, hole, body);
    }, btn_click);

    this.hear(gd.bag, { upgrade: (data: unknown) => this.showRecipe(Number(data)) });
  }
  override refr(): void {
    this.showRecipe(this.target[0]);
  }
  override newDay(): void {
    this.showRecipe(this.mwId);
  }

  private showRecipe(itemId: number): void {
    this.mwId = itemId;
    const recipe = cm.upgrade[itemId];
    if (!recipe) return this.closeUI();
    const [product] = splitCosts(recipe.product);
    this.item_mingwen.data = product && cellRecord(...product);
    this.showCosts(
      splitCosts(recipe.cost).map(part => cellRecord(...part)),
      (needed, held) => `${needed}/${held}`,
    );
  }
}

/** Awakens an inscription star by star. */
export class MWItemJueXing extends BetterInscription {
  protected override myCreated(): void {
    super.myCreated();
    this.txt_title.text = '铭文觉醒';
    this.addAutoEventListener(() => {
      const [, slot, hole] = this.target;
      NewmingwenModel.ins().send6(hole, slot);
    }, this.btn_click);

    this.hear(gd.mingwen, { holes: this.refr });
    this.hear(gd.bag, { items: this.refr });
  }

  override refr(): void {
    const [itemId, slot, hole] = this.target;
    const holes = gd.mingwen.epigraphData[slot];
    if (!holes) return this.closeUI();
    const { awake = 0 } = holes[hole] ?? {};
    const next = gd.mingwen.nextStar({ itemId, awake });
    const at = (star: number): CellRecord => ({ ...cellRecord(itemId), ...(star && { extraType: [AWAKENED], extraValue: [star] }) });
    const costs = next ? [at(awake), ...splitCosts(next.cost).map(part => cellRecord(...part))] : [];
    this.item_mingwen.data = at(next?.id ?? awake);
    this.showCosts(costs, needed => String(needed));
    this.btn_click.enabled = !!next;
    this.btn_click.label = next ? '觉 醒' : '已满级';
  }
}
