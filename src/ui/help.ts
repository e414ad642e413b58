import { rules } from '../core/doors';
import type { DisplayObject } from '../engine/DisplayObject';
import type { UIBase } from './UIBase';

/** Whatever the help dialog says ends with the page. */
export const endHelpWith = (page: UIBase): unknown => page.keep({ dispose: () => rules.close() });

/** Lets a control open and close a text of the help dialog, which ends with the page. */
export function offerHelp(page: UIBase, control: DisplayObject, text: number | (() => number)): void {
  control.visible = true;
  page.addAutoEventListener(() => rules.toggle(typeof text === 'number' ? text : text()), control);
  endHelpWith(page);
}
