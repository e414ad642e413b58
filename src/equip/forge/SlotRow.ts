import { Item } from '../../config/item';
import { cm, gd } from '../../core/live';
import type { EquipGridData } from '../../data/EquipGridData';
import { ItemRenderer } from '../../engine/List';
import { type Part, skin, withSkin } from '../../engine/skin';
import type { SlotRecord } from '../../ui/item/EquipItemRender';
import { GlobelUtil } from '../../util/GlobelUtil';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';

export const ROW_HEIGHT = 73;

/** What rows of pieces begin with: the cell, the name, and a red dot. */
export const rowParts = {
  item: { kind: 'item', at: [8, 7], touch: false },
  txt_name: { at: [78, 14], w: 118, style: 'strong' },
  img_hint: { at: [191, 1], source: 'h_hint', w: 12, h: 12, visible: false },
} as const satisfies Record<string, Part>;
/** The second line of such a row. */
export const rowCaption = { at: [78, 40], w: 118, style: 'dim' } as const;

const ReinForceRenderSkin = skin('ReinForceRenderSkin', {
  frame: 'row',
  w: 204,
  h: ROW_HEIGHT,
  parts: { ...rowParts, txt_pos: rowCaption, txt_jlLv: rowCaption },
});

/** A worn piece in the list of a page that raises it, with a red dot while it can rise. */
export class SlotRow extends withSkin(ItemRenderer<EquipGridData>, ReinForceRenderSkin) {
  protected override dataChanged(): void {
    const piece = this.data;
    const row = cm.item[piece.itemId];
    this.txt_name.color = Html.getItemColor(row?.[Item.quality] ?? 0);
    this.item.data = this.cellRecord(piece);
    this.showHint();
  }
  protected slotName({ index, itemId }: EquipGridData): string {
    return index ? GlobelUtil.getNameBySubtype(index) : GlobelUtil.getPosName(cm.item[itemId]?.[Item.slot] ?? 0);
  }
  protected cellRecord(piece: EquipGridData): SlotRecord {
    return gd.forge.cloneEquip(piece);
  }
  /** Whether the piece can rise now. */
  protected canRise(_piece: EquipGridData): boolean {
    return false;
  }

  showHint(): void {
    this.img_hint.visible = !!this.data && this.canRise(this.data);
  }
}

/** A slot that can be strengthened. */
export class NiepanReinForceRender extends SlotRow {
  protected override dataChanged(): void {
    super.dataChanged();
    this.txt_name.text = cm.item[this.data.itemId]?.[Item.name];
    this.txt_pos.text = this.slotName(this.data);
  }
  protected override canRise({ index }: EquipGridData): boolean {
    const next = cm.strengthen[index]?.[(gd.forge.mineStrength?.list[index]?.level ?? 0) + 1];
    return !!next?.condition && gd.forge.checkArmQhUp(next);
  }
}

/** A slot with its nirvana level. */
export class NiePanRender extends SlotRow {
  private levelOf({ index }: EquipGridData): number {
    return gd.niepan.NiePanDic[index]?.level ?? 0;
  }
  protected override dataChanged(): void {
    super.dataChanged();
    this.txt_name.text = this.slotName(this.data);
    this.txt_jlLv.text = `涅槃等级：${Logic.SectionToChinese(this.levelOf(this.data))}`;
  }
  protected override cellRecord(piece: EquipGridData): SlotRecord {
    return { ...super.cellRecord(piece), niepanLv: this.levelOf(piece) };
  }
  protected override canRise(piece: EquipGridData): boolean {
    const next = cm.niepan[piece.index]?.[this.levelOf(piece) + 1];
    return !!next?.condition && gd.player.checkArmNiepanUp(piece) && Logic.checkCondition(next.condition);
  }
}
