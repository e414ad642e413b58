import { TabbedPop } from '../../ui/TabbedPop';

/** The window that strengthens realm equipment. */
export class ShengHunQiangHuaPop extends TabbedPop {
  protected override readonly tabs = { 0: { name: '淬炼', title: '境界淬炼', page: 'ShengHunQiangHuaPanel' } };
}
