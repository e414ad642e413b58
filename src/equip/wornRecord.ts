import { gd } from '../core/live';
import type { EquipGridData } from '../data/EquipGridData';
import { OWN_WORN, type SlotRecord } from '../ui/item/EquipItemRender';
import { slotRecord } from '../ui/item/wornPieces';

/** What soul casting raises, worn or not, in the order of its page. */
export const CAST_SLOTS: readonly number[] = [402, 401, 403, 404, 405, 406];
/** What soul casting awakens once it is worn, in the order of its page. */
export const AWAKENING_SLOTS: readonly number[] = [404, 723, 601, 602, 603, 604];

/** What the own character wears in a slot. */
export const wornPiece = (slot: number): EquipGridData | undefined => {
  const piece = gd.player.equipInfo[slot];
  return piece?.itemId ? piece : undefined;
};

/** A slot for the cells of pages that raise pieces: without the stars of strengthening, which the character's pages show. */
export const wornRecord = (slot: number, more: Partial<SlotRecord> = {}): SlotRecord => ({
  ...slotRecord(slot, OWN_WORN),
  bShowNiePan: false,
  ...more,
});
