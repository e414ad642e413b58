import { spiritGathering } from '../../core/doors';
import { type Tab, TabbedPop } from '../../ui/TabbedPop';
import type { UIBase } from '../../ui/UIBase';

/** The tabs by their number. What the second and the third are named for has a window of its own. */
const TABS: Readonly<Record<number, Tab>> = {
  0: { name: '羽翼', page: 'YiHuoPanel', hint: a => a.yihuoHint },
  1: { name: '融合', hint: a => a.starArmBuild || a.herostarArmBuild || a.bagstarArmBuild },
  2: { name: '拆分' },
  12: { name: '斗气', page: 'GuardPanel' },
  13: { name: '飞剑', page: 'WangGuanPanel' },
  14: { name: '战魂', page: 'ChiBangPanel' },
};

/** The width of its pages; the trader's is made for a wider window. */
const ROOM = 604;

/** The furnace: one window for what raises the character beside its equipment. */
export class ZhuHunPop extends TabbedPop {
  protected override readonly tabs = TABS;
  protected override readonly ways = [['聚灵', spiritGathering]] as const;
  /** By so much the present page is wider than others. */
  private wider = 0;

  protected override changePage(next: UIBase | null, title?: string): void {
    super.changePage(next, title);
    next?.create();
    const wider = Math.max(0, (next?.askedWidth ?? 0) - ROOM);
    this.arrange(); // the room of the pages may not be measured yet
    if (wider !== this.wider) this.widen(wider - this.wider);
    this.wider = wider;
  }
}
