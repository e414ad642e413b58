import { keyboard, PcKeyCode } from '../../core/keyboard';
import { gd, mStage } from '../../core/live';
import type { DisplayObject } from '../../engine/DisplayObject';
import { backKey } from '../../ui/backKey';
import { folders } from '../../ui/onePress';
import type { UIBase } from '../../ui/UIBase';

const isIn = (object: DisplayObject | null, holder: DisplayObject): boolean => {
  for (let at = object; at; at = at.parent) if (at === holder) return true;
  return false;
};

/**
 * A list that a button of the home screen has opened goes with the next touch elsewhere, when the character dies, and with the next key: Esc
 * and the back key of a phone do only this. The key of the button presses it again.
 */
export function foldsAway(
  bar: UIBase,
  list: DisplayObject,
  opener: DisplayObject,
  isOpen: () => boolean,
  fold: () => void,
  itsKey?: number,
): void {
  folders.add(opener);
  bar.listen(mStage, 'begin', ({ target }) => isOpen() && !isIn(target, list) && !isIn(target, opener) && fold());
  bar.hear(gd.player, { died: () => isOpen() && fold() });
  backKey.foldsIn(bar, isOpen, fold);
  keyboard.take(list, ({ keyCode, repeat }) => {
    if (repeat || !isOpen() || keyCode === itsKey) return false;
    fold();
    return keyCode === PcKeyCode.ESCAPE;
  });
}
