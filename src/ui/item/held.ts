import { gd } from '../../core/live';

const REINCARNATION_POINTS = 11;

/** How much of an item the player has; reincarnation points don't lie in the bag. `withBound` also counts the bound form of an item. */
export const heldOf = (itemId: number, withBound = true): number =>
  itemId === REINCARNATION_POINTS ? gd.player.curRepair : gd.bag.getCount(itemId, withBound);

/** The same without pieces that were worked on, by a star-arm or an enchantment: those are never given away. */
export const heldToGive = (itemId: number): number => gd.bag.getCount(itemId, true, false, true, false);
