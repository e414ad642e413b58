import { Capability } from '../core/Capability';
import { tips } from '../core/live';
import type { DisplayObject } from '../engine/DisplayObject';

const TEXT = 5;
const SHOWN = 3;
const ABOVE = 33;

/** Shows a plain text beside the mouse while it is over a control of the desktop layout. One that changes is asked for each time. */
export function normalTips(control: DisplayObject, text: string | (() => string), option = SHOWN): void {
  if (Capability.mobileUI) return;
  control.on('over', () => {
    const { x, y } = control.localToGlobal(control.width / 2, 0);
    tips.showTips(TEXT, typeof text === 'function' ? text() : text, option === SHOWN ? ABOVE : option, x, y);
  });
  control.on('out', () => tips.closeTip());
}
