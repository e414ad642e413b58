import { waysToGet } from '../core/doors';

/** Fields of `CommonUtils` that change while the game runs. */
export const commonState = {
  /** The shop shows the book of the combined skill, which has no further ways. */
  isHejiSkillBook: false,
};

/** Opens or closes the dialog that tells how to get an item. */
export function quickGetItem(itemId: number): void {
  if (!commonState.isHejiSkillBook) waysToGet.toggle(null, itemId);
}
