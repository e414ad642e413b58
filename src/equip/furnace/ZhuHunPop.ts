import { spiritGathering } from '../../core/doors';
import { type Tab, TabbedPop } from '../../ui/TabbedPop';

/** The tabs by their number. What the second and the third are named for has a window of its own. */
const TABS: Readonly<Record<number, Tab>> = {
  0: { name: '羽翼', page: 'YiHuoPanel', hint: a => a.yihuoHint },
  1: { name: '融合', hint: a => a.starArmBuild || a.herostarArmBuild || a.bagstarArmBuild },
  2: { name: '拆分' },
  12: { name: '斗气', page: 'GuardPanel' },
  13: { name: '飞剑', page: 'WangGuanPanel' },
  14: { name: '战魂', page: 'ChiBangPanel' },
};

/** The furnace: one window for what raises the character beside its equipment. */
export class ZhuHunPop extends TabbedPop {
  protected override readonly tabs = TABS;
  protected override readonly ways = [['聚灵', spiritGathering]] as const;
}
