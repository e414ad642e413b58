import { Capability } from '../core/Capability';
import { tips } from '../core/live';
import type { DisplayObject } from '../engine/DisplayObject';
import { Group } from '../engine/Group';

const TEXT = 5;
const SHOWN = 3;
const ABOVE = 33;

/**
 * Tells on a desktop what a control is, above its middle, or above the row that it stands in. A text that changes is asked for each time;
 * an empty one says nothing.
 */
export function tellOnHover(control: DisplayObject, text: string | (() => string), option = SHOWN, row = control): void {
  if (Capability.mobileUI) return;
  if (control instanceof Group) control.touchArea = true; // what only shows something lets the mouse through
  control.on('over', () => {
    const words = typeof text === 'function' ? text() : text;
    const { x } = control.localToGlobal(control.width / 2, 0);
    if (words) tips.showTips(TEXT, words, option === SHOWN ? ABOVE : option, x, row.localToGlobal(0, 0).y);
  });
  for (const end of ['out', 'begin'] as const) control.on(end, () => tips.closeTip());
}
