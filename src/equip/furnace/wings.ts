import type { Cell } from '../../config/cm';
import { BigType, Item } from '../../config/item';
import { splitCosts } from '../../config/split';
import { cm, gd } from '../../core/live';
import type { CompoundRow } from '../../data/player/prompts';
import { heldToGive } from '../../ui/item/held';

declare module '../../data/player/prompts' {
  interface YihuoRow {
    /** The stage is listed while it holds. */
    condition?: Cell;
    typename?: string;
    txt?: string;
    /** The privilege that comes with it. */
    txt2?: string;
    effect?: number;
  }
}

/** How many of a material there are, with the worn one. */
export function heldForWings(itemId: number): number {
  const row = cm.item[itemId];
  const isWorn = row?.[Item.bigType] === BigType.equipment && gd.player.getEquipByPos(row[Item.slot] ?? 0)?.itemId === itemId;
  return heldToGive(itemId) + Number(isWorn);
}

/** The first material that is short; 0 when nothing is. */
export const lackingFor = ({ itemid1 }: CompoundRow): number =>
  splitCosts(itemid1).find(([itemId, count]) => heldForWings(itemId) < count)?.[0] ?? 0;

/** Whether a stage isn't reached yet and its piece can be made. */
export function canReach(stage: number): boolean {
  const recipe = stage > gd.shenbao.getActiveyihuo() ? gd.player.getYiHuoCurCompCfg(stage) : undefined;
  return !!recipe && !lackingFor(recipe);
}
