import { gd } from '../core/live';
import type { EquipGridData } from '../data/EquipGridData';
import { OWN_WORN, type SlotRecord } from '../ui/item/EquipItemRender';
import { Logic } from '../util/Logic';

/** What is worn in a slot, wherever its series is kept. */
export const wornPiece = (slot: number): EquipGridData | undefined => {
  const piece = Logic.isLingBao(slot) ? gd.lingbao.mineLingbao[String(gd.player.uid)]?.[slot] : gd.player.equipInfo[slot];
  return piece?.itemId ? piece : undefined;
};

/** A slot for a cell that shows what is worn there, or what belongs there. */
export function wornRecord(slot: number, more: Partial<SlotRecord> = {}): SlotRecord {
  const piece = wornPiece(slot);
  return { ...(piece && gd.forge.cloneEquip(piece)), index: slot, from: OWN_WORN, showHint: false, ...more };
}
