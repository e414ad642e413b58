import { type Tab, TabbedPop } from '../../ui/TabbedPop';

const TABS: Readonly<Record<number, Tab>> = {
  0: { name: '法阵', page: 'LightRingPop', hint: a => a.wingLvlUp === 1 },
  1: { name: '阵眼' },
  2: { name: '足迹', page: 'FashionFoot', hint: a => a.footLvlUp === 1 },
};

/** The ring of light and the footprints. */
export class WingPop extends TabbedPop {
  protected override readonly tabs = TABS;
}
