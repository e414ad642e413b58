import { rules } from '../core/doors';
import type { DisplayObject } from '../engine/DisplayObject';
import type { Part } from '../engine/skin';
import type { UIBase } from './UIBase';

/** The way to the rules of a page, at its upper right. */
export const helpKey = { kind: 'image', source: 'ui:key.off:help', w: 40, h: 40, touch: true } as const satisfies Part;

/** Whatever the help dialog says ends with the page. */
export const endHelpWith = (page: UIBase): unknown => page.keep({ dispose: () => rules.close() });

/** Lets a control open and close a text of the help dialog, which ends with the page. */
export function offerHelp(page: UIBase, control: DisplayObject, text: number | (() => number)): void {
  control.visible = true;
  page.addAutoEventListener(() => rules.toggle(typeof text === 'number' ? text : text()), control);
  endHelpWith(page);
}
