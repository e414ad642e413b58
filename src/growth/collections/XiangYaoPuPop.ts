import { type Tab, TabbedPop } from '../../ui/TabbedPop';

const TABS: Readonly<Record<number, Tab>> = {
  1: { name: '兵魂', page: 'BingHunPanel', hint: a => a.binghunHint },
  3: { name: '投保', page: 'InsurePanel', hint: a => a.bInsureHint },
};

/** The souls of weapons, and the insurance of equipment. */
export class XiangYaoPuPop extends TabbedPop {
  protected override readonly tabs = TABS;
}
