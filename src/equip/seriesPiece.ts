import { cm } from '../core/live';
import { EquipGridData } from '../data/EquipGridData';

/** A worn piece of a series that has a store of its own, as cells and tooltips know worn pieces. */
export const seriesPiece = (slot: number, item: Partial<EquipGridData>): EquipGridData =>
  Object.assign(new EquipGridData(), item, {
    index: slot,
    clientIndex: EquipGridData.getClientIndexByServerIndex(slot),
    config: cm.item[item.itemId ?? 0],
  });

/** The pieces of a series that a role wears. */
export interface SeriesEquips {
  fightPower: number;
  equips: Record<number, EquipGridData>;
}
