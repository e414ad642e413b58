import { activityPage } from '../../core/doors';
import { featured } from '../../core/features';
import type { UIData } from '../../core/UIData';
import { TabCommon } from '../../ui/TabCommon';
import { Logic } from '../../util/Logic';
import { VipStore2 } from './VipStore2';

const HUB = 546;
const TAB = 1;

/** Packs for members, and the activity that the operator puts beside them. */
export class WelfarePanel extends TabCommon {
  protected override myCreated(): void {
    super.myCreated();
    Object.assign(this, { parentType: HUB, parentIndex: TAB });
    this.radioName[0] = '特权礼包';
    const [index, activity] = Logic.getUnActivitycfg(HUB, TAB);
    if (index && activity && Logic.checkOpenLevel(HUB, index)) this.radioName[index] = activity.name ?? '';
  }

  /** The sponsors' window also uses this place for a price. */
  protected override get askedTab(): number {
    return this.radioName[super.askedTab] ? super.askedTab : 0;
  }

  protected override onRadioSelected(value: number): void {
    const [index, activity] = Logic.getUnActivitycfg(HUB, TAB);
    const Page = value > 0 && value === index ? featured('activityPages')[activity?.showType ?? 0] : VipStore2;
    this.changePage(Page ? new Page() : null, this.radioName[value]);
    super.onRadioSelected(value);
  }
  protected override toPage(tab: number): UIData | null {
    return tab > 0 ? activityPage.tell(Logic.getUnActivitycfg(HUB, TAB)[1]) : super.toPage(tab);
  }
}
