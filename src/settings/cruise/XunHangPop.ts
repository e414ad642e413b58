import { PopCommon, page } from '../../ui/PopCommon';

/** Tabs: the name on the tab, the title of the window, and the page. */
const TABS = [
  ['挂机', '自动巡航', 'XunHangPanel'],
  ['智能', '离线挂机', 'AIGuaJi'],
  ['报告', '挂机报告', 'AIGuaJiLog'],
] as const;

/** What the character does by itself: cruise, or hunt while the player is away. */
export class XunHangPop extends PopCommon {
  protected override myCreated(): void {
    super.myCreated();
    this.radioName = TABS.map(([name]) => name);
  }

  protected override onRadioSelected(value: number): void {
    const [, title, name] = TABS[value] ?? TABS[0];
    this.changePage(page(name), title);
    super.onRadioSelected(value);
  }
}
