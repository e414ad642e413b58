import { waysToGet } from '../core/doors';

/** Fields of `CommonUtils` that change while the game runs. */
export const commonState = {
  /** The shop shows the book of the combined skill, which has no further ways. */
  isHejiSkillBook: false,
};

/** Opens or closes the dialog that tells how to get an item. While it tells of another one, it turns to this one. */
export function quickGetItem(itemId: number): void {
  if (commonState.isHejiSkillBook) return;
  const { window } = waysToGet;
  if (window && waysToGet.toldTo(window)[1] !== itemId) waysToGet.open(null, itemId);
  else waysToGet.toggle(null, itemId);
}
