import { type Tab, TabbedPop } from '../../ui/TabbedPop';

const TABS: Readonly<Record<number, Tab>> = {
  1: { name: '兵魂', page: 'BingHunPanel' },
  3: { name: '投保', page: 'InsurePanel' },
};

/** The souls of weapons, and the insurance of equipment. */
export class XiangYaoPuPop extends TabbedPop {
  protected override readonly tabs = TABS;
}
