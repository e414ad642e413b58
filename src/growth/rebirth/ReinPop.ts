import { rebirthHub } from '../../core/doors';
import { gd } from '../../core/live';
import type { UIData } from '../../core/UIData';
import { type Tab, TabbedPop } from '../../ui/TabbedPop';

const TALENTS = 8;

/** The tabs by their number. */
const TABS: Readonly<Record<number, Tab>> = {
  0: { name: '转生', page: 'ReinTask' },
  1: { name: '龙珠', page: 'ZhanWenPanel' },
  9: { name: '经脉', page: 'JingMaiPanel' },
  11: { name: '血脉', page: 'NewFabaoPanel', hint: a => a.fabaoJlred },
};

/** The rebirths of the character, and what grows beside them. */
export class ReinPop extends TabbedPop {
  protected override readonly tabs = TABS;
  private isFirst = true;

  protected override onRadioSelected(value: number): void {
    super.onRadioSelected(value);
    if (this.isFirst) this.chooseSide();
  }

  /** The window shows the talents of the first class. */
  protected override toPage(tab: number): UIData | null {
    const [entry, , ...more] = rebirthHub.toldTo(this);
    return tab === TALENTS ? rebirthHub.tell(entry, 1, ...more) : super.toPage(tab);
  }

  /** Opens on the side of the role while it can be reborn, else on that of its companion. */
  private chooseSide(): void {
    this.isFirst = false;
    this.heroRadioIndex = gd.angler.role_rein_levelup === 1 ? 1 : 2;
    if (this.page) this.page.heroType = this.heroRadioIndex;
  }
}
