import { rules } from '../../core/doors';
import { gd } from '../../core/live';
import { FittedPop } from '../../ui/FittedPop';
import type { Tab } from '../../ui/TabbedPop';
import { contestBet } from '../doors';
import { KuafuSchedule } from './KuafuSchedule';
import { groupsOfRace } from './raceSize';

/** The brackets of all groups, a tab for each. It begins with the player's own. */
export class KuafuWzzbSchedulePop extends FittedPop {
  protected override readonly tabs: Record<number, Tab> = Object.fromEntries(groupsOfRace().map((name, at) => [at, { name }]));
  private isChosen = false;

  protected override myCreated(): void {
    super.myCreated();
    this.hear(gd.peakRace, { ownGroup: () => this.showTab(gd.peakRace.myGroup - 1) });
  }

  override refr(): void {
    this.isChosen = false;
    super.refr();
    this.isChosen = true;
  }

  protected override onRadioSelected(value: number): void {
    const page = new KuafuSchedule();
    page.hasTabs = true;
    page.chosenGroup = this.isChosen ? value : null;
    this.changePage(page, this.tabs[value]?.name);
    this.group_page.addChild(page);
    page.show(this.opd);
  }
  /** The page has found the own group. */
  private showTab(group: number): void {
    const tab = this.tabs[group];
    if (!tab) return;
    this.currSelectRadioIndex = group;
    this.setLabelTitle(tab.name);
    this.onRadioRender();
  }

  protected override closed(): void {
    super.closed();
    rules.close();
    contestBet.close();
    gd.peakRace.initPeakData();
  }
}
