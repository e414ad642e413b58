import { hubPage, storyPage } from '../../core/doors';
import type { UIData } from '../../core/UIData';
import { type Tab, TabbedPop } from '../../ui/TabbedPop';

const Road = { trials: 0, story: 3 } as const;

/** The goal roads: trials, fate, bounties, the story, devouring and ascension. */
export class ZhenChongPop extends TabbedPop {
  protected override readonly tabs: Readonly<Record<number, Tab>> = {
    [Road.trials]: { name: '试炼', page: 'EquipRoadPanel' },
  };

  protected override myCreated(): void {
    super.myCreated();
    this.comVerticalGap = -20;
  }

  /** The story is told from the line that the window was opened for. */
  protected override toPage(tab: number): UIData | null {
    const brief = super.toPage(tab);
    const [, , line] = hubPage.toldTo({ opd: brief });
    return tab === Road.story && line ? storyPage.tell(line) : brief;
  }
}
