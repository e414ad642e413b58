import { Item } from '../../config/item';
import { cm, gd } from '../../core/live';
import type { Layout } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { UpgradeModel } from '../../net/modules/UpgradeModel';
import { PAGE, slots } from '../../ui/growthSlots';
import { cellRecord } from '../../ui/item/CellRecord';
import { EquipItemRender, OWN_WORN, type SlotRecord } from '../../ui/item/EquipItemRender';
import { slotRecord } from '../../ui/item/wornPieces';
import { UIBase } from '../../ui/UIBase';
import { gainText } from '../../util/gains';
import type { FormFace } from '../forms/FormCard';
import { COST_AT, costAbove, formSlots } from '../forms/formSlots';
import { PieceTips } from '../spirits/PieceTips';
import type { SpiritRecipe } from '../ZhanlingData';
import { firstStep, nextStep, type Step } from './recipes';

/** A kind of pieces that mounts or forms wear, each in slots of its own. */
export interface Series {
  recipes: Readonly<Record<number, SpiritRecipe>>;
  /** The slots of the first owner, and those of all others. */
  slots: readonly number[];
  table: Readonly<Record<number, Readonly<Record<number, number>>>>;
  /** The first piece is made here, too. */
  makesFirst: boolean;
  owners(): FormFace[];
  isOwned(owner: number): boolean;
  hint(owner: number, place: number, slot: number): boolean;
}

/** A slot of the owner; the chosen one has a frame. */
class PieceCell extends EquipItemRender {
  protected override dataChanged(): void {
    super.dataChanged();
    this.selectedChanged();
  }
  protected override selectedChanged(): void {
    this.mark('chosen', this.selected ? 'huanhua_zhuangbei_sel' : null, 0, 0, 60, 60);
  }
}

const attributes = { kind: 'longText', w: 148, h: 72, size: 13, pitch: 19 } as const;
const pieceName = { w: 148, style: 'strong' } as const;

export const compoundParts = {
  img_stage: formSlots.stage,
  grp_model: formSlots.model,
  txt_level: { ...slots.title },
  equip_list: { kind: 'list', cell: PieceCell },
  img_side: formSlots.side,
  txt_now: slots.nowHeading,
  item_source: { kind: 'item', at: [376, 44] },
  txt_equipName0: { ...pieceName, at: [444, 42] },
  lab_curAtt: { ...attributes, at: [444, 66] },
  lab_nil: { at: [376, 44], w: 204, style: 'dim', text: '尚未佩戴' },
  txt_next: formSlots.nextHeading,
  item_result: { kind: 'item', at: [376, 182] },
  txt_equipName1: { ...pieceName, at: [444, 180] },
  lab_nextAtt: { ...attributes, at: [444, 204] },
  txt_top: { at: [376, 182], w: 204, style: 'dim', text: '没有可以合成的装备' },
  s1: formSlots.scroller,
  itemlist: formSlots.list,
  btn_compound: formSlots.button,
} as const;

const CompoundSkin = skin('MountCompoundSkin', { ...PAGE, parts: compoundParts });

/** Makes and raises the pieces of one owner at a time. */
export class CompoundPage extends withSkin(UIBase, CompoundSkin) {
  protected readonly places: Layout | null = null;
  protected get series(): Series | null {
    return null;
  }
  protected showOwner(_owner: FormFace): void {}
  private readonly tips = new PieceTips(this);

  protected override myCreated(): void {
    this.hear(gd.player, { worn: this.showChanges });
    this.hear(gd.bag, { upgrade: this.showChanges, items: this.showChanges });
    this.hear(gd.zhanling, { form: this.showChanges });
    this.hear(gd.angler, { hints: this.showHint });
    this.equip_list.layout = this.places;
    this.listen(this.itemlist, 'change', () => this.chooseOwner());
    this.listen(this.equip_list, 'itemTap', ({ item }) => {
      this.tips.touched(item);
      this.showPiece();
    });
    this.addAutoEventListener(this.make, this.btn_compound);
  }

  override refr(): void {
    this.itemlist.data = this.series?.owners() ?? [];
    this.itemlist.selectedIndex = 0;
    this.chooseOwner();
  }
  private showChanges(): void {
    const index = this.itemlist.selectedIndex;
    // Who joined since the page was opened waits for the next time.
    const fresh = new Map(this.series?.owners().map(owner => [owner.id, owner]));
    this.itemlist.data = this.itemlist.data.items.map((owner: FormFace) => fresh.get(owner.id) ?? owner);
    this.itemlist.selectedIndex = index;
    this.showPieces();
  }

  protected get owner(): number {
    return this.itemlist.selectedItem?.id ?? 0;
  }
  /** Where the chosen owner wears the piece of a place. */
  protected slotAt(place: number): number {
    return this.series?.table[this.series.slots[place] ?? 0]?.[this.owner] ?? 0;
  }

  /** Goes to the first piece that the owner wears. */
  private chooseOwner(): void {
    const face = this.itemlist.selectedItem;
    if (!face || !this.series) return;
    this.showOwner(face);
    const first = this.series.slots.findIndex((_, place) => gd.player.equipInfo[this.slotAt(place)]?.itemId);
    this.equip_list.selectedIndex = Math.max(0, first);
    this.showPieces();
  }
  private showPieces(): void {
    const { series, owner } = this;
    const index = this.equip_list.selectedIndex;
    this.equip_list.data = (series?.slots ?? []).map((slot, place): SlotRecord => {
      const own = this.slotAt(place);
      return { ...slotRecord(own, OWN_WORN), from: OWN_WORN, showHint: series!.hint(owner, own, slot) };
    });
    this.equip_list.selectedIndex = index;
    this.showPiece();
  }

  /** What the chosen piece can become. */
  private get step(): Step | undefined {
    const { series } = this;
    const place = this.equip_list.selectedIndex;
    if (!series) return undefined;
    const worn = gd.player.equipInfo[this.slotAt(place)]?.itemId;
    return worn ? nextStep(series.recipes, worn) : firstStep(series.recipes, series.slots[place] ?? 0, series.makesFirst);
  }

  protected showPiece(): void {
    const { step } = this;
    const worn = gd.player.equipInfo[this.slotAt(this.equip_list.selectedIndex)]?.itemId ?? 0;
    const [source, result] = [cm.item[worn], cm.item[step?.product ?? 0]];
    const gains = (row: typeof source, now: boolean) =>
      gainText(row && { attribute: row[Item.attributes], percentage: row[Item.percentages] }, now);
    this.item_source.visible = !!source;
    this.item_source.data = source ? cellRecord(worn) : undefined;
    this.txt_equipName0.text = source?.[Item.name];
    this.lab_curAtt.html = gains(source, true);
    this.lab_nil.visible = !source;
    this.item_result.visible = !!result;
    this.item_result.data = step ? cellRecord(step.product) : undefined;
    this.txt_equipName1.text = result?.[Item.name];
    this.lab_nextAtt.html = gains(result, false);
    this.txt_top.visible = !step;
    this.txt_top.text = source ? '已达最高阶' : '没有可以合成的装备';
    this.btn_compound.visible = !!step?.recipe;
    this.btn_compound.label = source ? '升 级' : '合 成';
    this.addUseConsumption(costAbove(step?.material?.join('#')), COST_AT.x, COST_AT.y);
    this.showHint();
  }
  private showHint(): void {
    const { step } = this;
    const [itemId = 0, count = 0] = step?.material ?? [];
    const canMake = !!step?.recipe && !!this.series?.isOwned(this.owner) && gd.bag.getCount(itemId) >= count;
    this.updateHint(this.btn_compound, canMake);
  }
  private make(): void {
    const { step } = this;
    if (step) UpgradeModel.ins().send1(step.recipe, 0, this.slotAt(this.equip_list.selectedIndex), 0, 0);
  }
}
