import { type Tab, TabbedPop } from '../../ui/TabbedPop';

/** The race of the best: the ladder that leads there. */
export class WzzbPop extends TabbedPop {
  protected override readonly tabs: Record<number, Tab> = {
    0: { name: '预选', title: '王者争霸', page: 'TianTiPop_tt', hint: angler => angler.tianti_times === 1 },
  };
}
