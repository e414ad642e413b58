import { hubPage, storyPage } from '../../core/doors';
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

  /** What the window was opened with counts for its first page only; the story is told from the line that it names. */
  protected override onRadioSelected(value: number): void {
    const [, , line] = hubPage.toldTo(this);
    if (value === Road.story && line) this._openData = storyPage.tell(line);
    super.onRadioSelected(value);
    this._openData = null;
  }
}
