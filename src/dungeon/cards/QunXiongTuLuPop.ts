import { featured } from '../../core/features';
import { type Tab, TabbedPop } from '../../ui/TabbedPop';

const TABS: Readonly<Record<number, Tab & { page: string }>> = {
  0: { name: '圣殿', page: 'QunXiongMiBaoPanel' },
  1: { name: '星魂', page: 'QunXiongTuLuPanel' },
  2: { name: '专属', page: 'QunXiongTuLuEquip' },
};

/** The window of the star atlas: the draw of cards, the atlas, and its equipment. */
export class QunXiongTuLuPop extends TabbedPop {
  protected override readonly tabs = Object.fromEntries(Object.entries(TABS).filter(([, { page }]) => page in featured('pages')));
}
