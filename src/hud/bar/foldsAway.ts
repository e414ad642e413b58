import { keyboard, PcKeyCode } from '../../core/keyboard';
import { gd, mStage } from '../../core/live';
import type { DisplayObject } from '../../engine/DisplayObject';
import { folders } from '../../ui/onePress';
import type { UIBase } from '../../ui/UIBase';

const isIn = (object: DisplayObject | null, holder: DisplayObject): boolean => {
  for (let at = object; at; at = at.parent) if (at === holder) return true;
  return false;
};

/**
 * A list that a button of the home screen has opened goes with the next touch elsewhere, when the character dies, and with the next key: Esc
 * does only this. The key of the button presses it again.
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
  keyboard.take(list, ({ keyCode, repeat }) => {
    if (repeat || !isOpen() || keyCode === itsKey) return false;
    fold();
    return keyCode === PcKeyCode.ESCAPE;
  });
}
