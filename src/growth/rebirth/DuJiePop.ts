import { type Tab, TabbedPop } from '../../ui/TabbedPop';

const TABS: Readonly<Record<number, Tab>> = { 0: { name: '渡劫', page: 'DuJiePanel' } };

/** The window of the tribulation. */
export class DuJiePop extends TabbedPop {
  protected override readonly tabs = TABS;
}
