import { hubPage, storyPage } from '../../core/doors';
import { gd } from '../../core/live';
import { type Tab, TabbedPop } from '../../ui/TabbedPop';

const enumZhenChongPop = { zhenchong: 0, tianming: 1, XuanShang: 2, storyline: 3, tunshi: 4, feisheng: 5 } as const;
/** The kind of equipment that the devouring page is about. */
const THUNDER = 11;

/** The goal roads: trials, fate, bounties, the story, devouring and ascension. */
export class ZhenChongPop extends TabbedPop {
  protected override readonly tabs: Readonly<Record<number, Tab>> = {
    [enumZhenChongPop.zhenchong]: { name: '试炼', page: 'EquipRoadPanel' },
    [enumZhenChongPop.tianming]: { name: '天命', page: 'TianMingPanel' },
    [enumZhenChongPop.XuanShang]: { name: '悬赏', page: 'BossTaskView', hint: () => gd.xuanShang.checkHint() },
    [enumZhenChongPop.storyline]: { name: '征途', page: 'StoreLinePanel' },
    [enumZhenChongPop.tunshi]: {
      name: '吞噬',
      page: 'ThorEquipTunShi',
      data: THUNDER,
      hint: () => gd.angler.checkOneLeishenHint(1, THUNDER),
    },
    [enumZhenChongPop.feisheng]: { name: '境界', page: 'FeiShengPanel', hint: angler => angler.feishengHit || angler.feishengTaskHit },
  };

  protected override myCreated(): void {
    super.myCreated();
    this.comVerticalGap = -20;
  }

  /** What the window was opened with counts for its first page only; the story is told from the line that it names. */
  protected override onRadioSelected(value: number): void {
    const [, , line] = hubPage.toldTo(this);
    if (value === enumZhenChongPop.storyline && line) this._openData = storyPage.tell(line);
    super.onRadioSelected(value);
    this._openData = null;
  }
}
