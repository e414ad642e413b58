import { Capability } from '../core/Capability';
import { tips } from '../core/live';
import type { DisplayObject } from '../engine/DisplayObject';

const TEXT = 5;
const SHOWN = 3;

/** Shows a plain text beside the mouse while it is over a control of the desktop layout. One that changes is asked for each time. */
export function normalTips(control: DisplayObject, text: string | (() => string), option = SHOWN): void {
  if (Capability.mobileUI) return;
  control.on('over', ({ stageX, stageY }) => tips.showTips(TEXT, typeof text === 'function' ? text() : text, option, stageX, stageY));
  control.on('out', () => tips.closeTip());
}
