import { uim } from '../core/live';
import { UIData } from '../core/UIData';
import type { DisplayObject } from '../engine/DisplayObject';
import type { UIBase } from '../ui/UIBase';

const HELP = 749;

/** Lets a control open and close a text of the help dialog, which ends with the page. */
export function offerHelp(page: UIBase, control: DisplayObject, text: number | (() => number)): void {
  control.visible = true;
  page.addAutoEventListener(() => uim.showOrHide(HELP, new UIData(typeof text === 'number' ? text : text())), control);
  page.keep({ dispose: () => uim.getUI(HELP) && uim.hide(HELP) });
}
