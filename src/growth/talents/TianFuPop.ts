import { type Tab, TabbedPop } from '../../ui/TabbedPop';

const tab = (name: string, page: number): Tab => ({
  name,
  title: '天赋',
  page: 'TianFuPanel',
  args: [page],
  hint: angler => angler.tianfuClsHint[page],
});
const TABS: Readonly<Record<number, Tab>> = { 0: tab('壹页', 1), 1: tab('贰页', 2), 2: tab('叁页', 3) };

/** Three pages of talents, of which one is in effect. */
export class TianFuPop extends TabbedPop {
  protected override readonly tabs = TABS;
}
