import { uim } from '../core/live';
import { UIData } from '../core/UIData';

const WAYS_WINDOW = 792;

/** Fields of `CommonUtils` that change while the game runs. */
export const commonState = {
  /** The shop shows the book of the combined skill, which has no further ways. */
  isHejiSkillBook: false,
};

/** Opens or closes the dialog that tells how to get an item. */
export function quickGetItem(itemId: number): void {
  if (!commonState.isHejiSkillBook) uim.showOrHide(WAYS_WINDOW, new UIData(null, itemId));
}
