import { type Tab, TabbedPop } from '../../ui/TabbedPop';

const TABS: Readonly<Record<number, Tab>> = {
  0: { name: '武魂', page: 'WuhunPanel', hint: a => a.wuhunHint },
  1: { name: '斗铠', page: 'DoukaiPanel', hint: a => a.qhHint12 === 1 },
  2: { name: '灌注', page: 'GuanZhuUpPanel', hint: a => a.guanZhuUpHint },
};

/** The soul of the warrior, its armour, and what is infused into both. */
export class WuhunPop extends TabbedPop {
  protected override readonly tabs = TABS;
}
