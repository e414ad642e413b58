import { gd } from '../../core/live';

const REINCARNATION_POINTS = 11;

/** How much of an item the player has; reincarnation points don't lie in the bag. `withBound` also counts the bound form of an item. */
export const heldOf = (itemId: number, withBound = true): number =>
  itemId === REINCARNATION_POINTS ? gd.player.curRepair : gd.bag.getCount(itemId, withBound);
