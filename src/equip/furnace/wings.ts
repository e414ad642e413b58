import type { Cell } from '../../config/cm';
import { BigType, Item } from '../../config/item';
import { splitCosts } from '../../config/split';
import { cm, gd } from '../../core/live';
import type { CompoundRow } from '../../data/player/prompts';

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

/** How many of a material there are: pieces with a star-arm or an enchantment don't count, the worn one does. */
export function heldForWings(itemId: number): number {
  const row = cm.item[itemId];
  const isWorn = row?.[Item.bigType] === BigType.equipment && gd.player.getEquipByPos(row[Item.slot] ?? 0)?.itemId === itemId;
  return (gd.bag.getCount(itemId, true, false, true, false) ?? 0) + Number(isWorn);
}

/** The first material that is short; 0 when nothing is. */
export const lackingFor = ({ itemid1 }: CompoundRow): number =>
  splitCosts(itemid1).find(([itemId, count]) => heldForWings(itemId) < count)?.[0] ?? 0;

/** Whether a stage isn't reached yet and its piece can be made. */
export function canReach(stage: number): boolean {
  const recipe = stage > gd.shenbao.getActiveyihuo() ? gd.player.getYiHuoCurCompCfg(stage) : undefined;
  return !!recipe && !lackingFor(recipe);
}
