import { type Tab, TabbedPop } from '../../ui/TabbedPop';

const TABS: Readonly<Record<number, Tab>> = {
  0: { name: '武魂', page: 'WuhunPanel' },
  1: { name: '斗铠', page: 'DoukaiPanel', hint: a => a.qhHint12 === 1 },
  2: { name: '灌注', page: 'GuanZhuUpPanel' },
};

/** The soul of the warrior, its armour, and what is infused into both. */
export class WuhunPop extends TabbedPop {
  protected override readonly tabs = TABS;
}
