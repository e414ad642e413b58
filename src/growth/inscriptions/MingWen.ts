import type { Cell } from '../../config/cm';
import { Item } from '../../config/item';
import { cm, gd, ncm } from '../../core/live';
import { InscriptionModel } from '../../net/modules/InscriptionModel';
import { OWN_WORN, type SlotRecord } from '../../ui/item/EquipItemRender';
import { slotRecord } from '../../ui/item/wornPieces';
import { type Tab, TabbedPop } from '../../ui/TabbedPop';
import { EpigraphListItem } from './EpigraphListItem';
import { EpigraphPanel, type Held } from './EpigraphPanel';
import type { MingWenHole } from './MingWenData';
import type { InscriptionRecord } from './MingWenIcon';
import { HOLES, INSCRIPTION } from './rows';

const ROLE = 1;

/** A piece with its own holes. */
class MingWenListItem extends EpigraphListItem {
  protected override get holes(): InscriptionRecord[] {
    const holes = gd.mingwen.holesOfPiece(this.data);
    return HOLES.map(hole => ({ hole, record: holes[hole], inList: true }));
  }
  override showHint(): void {
    this.img_dot.visible = gd.mingwen.checkXiangQianHint(this.data ?? {});
  }
}

/** Sets inscriptions into single pieces: their holes go with the piece, and the inscriptions have a bag of their own. */
export class MingWen extends EpigraphPanel {
  protected override readonly ofPiece = true;

  protected override myCreated(): void {
    super.myCreated();
    this.list_slots.renderer = MingWenListItem;
    this.hear(gd.bag, { inscriptions: this.showHole });
  }
  /** The host has set whose pieces are shown: 1 the role's, 2 those of its companion. */
  btnChangeHero(): void {
    this.refr();
  }
  private get worn() {
    return (this.heroType === ROLE ? gd.player : gd.hero).equipInfo;
  }

  protected override placesFor(): SlotRecord[] {
    return gd.mingwen.slots.flatMap(slot => {
      const piece = this.worn[slot];
      return piece && gd.mingwen.checkMingWenXQ(piece.itemId) ? [slotRecord(slot, OWN_WORN, piece)] : [];
    });
  }
  protected override get holes(): Readonly<Record<number, MingWenHole>> {
    return gd.mingwen.holesOfPiece(this.worn[this.slot]);
  }
  protected override inscriptions(): Held[] {
    return gd.bag.MingwenList.filter(({ mingWenId }) => cm.item[mingWenId]?.[Item.useType] === INSCRIPTION).map(({ lid, mingWenId }) => ({
      lid,
      itemId: mingWenId,
    }));
  }
  protected override removalCost(itemId: number): Cell {
    return cm.mingwen[itemId]?.cost;
  }
  protected override textOf(itemId: number): string {
    return cm.mingwen[itemId]?.tips ?? '';
  }
  /** These inscriptions don't rise. */
  protected override showWays(): void {}
  protected override showDots(): void {}

  protected override open(place: number): void {
    if (this.slot) InscriptionModel.ins().send4(this.heroType, this.slot, place);
    else ncm.err('请先穿上可以镶嵌铭文的装备');
  }
  protected override takeOut(place: number): void {
    InscriptionModel.ins().send3(this.heroType, this.slot, place);
  }
  protected override inlay(place: number, { lid }: Held): void {
    InscriptionModel.ins().send2(this.heroType, this.slot, place, lid);
  }
}

/** The page in a window of its own. */
export class MingWenPop extends TabbedPop {
  protected override readonly tabs: Readonly<Record<number, Tab>> = { 0: { name: '铭文', title: '随身铭文', page: 'MingWen' } };
}
