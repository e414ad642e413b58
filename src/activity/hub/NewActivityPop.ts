import type { ActivityRow } from '../../config/rows';
import { activityPage, hubPage } from '../../core/doors';
import { activityTimes, gd } from '../../core/live';
import type { RadioButton } from '../../engine/Button';
import { PopCommon } from '../../ui/PopCommon';
import { Logic } from '../../util/Logic';
import { pageOf } from './ActivityPages';
import { areTabs, askForGroup, countOpening, openTabs, PAIRED } from './groupTabs';

/** Pages that the hub gives up once nothing is left on them. Here they stand as long as they run. */
const STAYING = [406, 1751, 23_000, 35_019];

/** A paired fund that still pays is shown after its time, too. */
function isShown(row: ActivityRow): boolean {
  if (STAYING.includes(row.showType)) return activityTimes.checkActivityState(row) && Logic.checkCondition(row.conditions);
  return gd.activity.checkIsOpenActivity(row.id) || (PAIRED.includes(row.showType) && gd.activity.checkPayTouzi(row));
}

/** The activities of one group, each behind a tab at the side. */
export class NewActivityPop extends PopCommon {
  timesArr: ActivityRow[] = [];

  private get group(): number {
    return hubPage.toldTo(this)[1] || 1;
  }

  /** The strip is built for the group that the window is opened with, and stays. */
  protected override showRadio(): void {}

  override refr(): void {
    this.build();
  }

  /** Shows the activities that run now: first the one that was chosen, as long as it runs. */
  private build(chosen?: ActivityRow): void {
    const { group } = this;
    askForGroup(group);
    this.timesArr = openTabs(group, isShown);
    if (!this.timesArr.length) {
      this.closeUI();
      gd.angler.checkActivityAngler(true, group);
      return;
    }
    this.radioName = this.timesArr.map(({ name = '' }) => name);
    this.currSelectRadioIndex = chosen ? Math.max(0, this.timesArr.indexOf(chosen)) : 0;
    super.showRadio();
    countOpening(group, this.uiType);
    this.onRadioSelected(this.currSelectRadioIndex);
  }

  /** Other activities may run on the new day. */
  override newDay(): void {
    if (areTabs(openTabs(this.group, isShown), this.timesArr)) super.newDay();
    else this.build(this.timesArr[this.currSelectRadioIndex]);
  }

  protected override onRadioSelected(value: number): void {
    const row = this.timesArr[value];
    if (!row) return;
    const Page = pageOf(row);
    this.changePage(Page ? new Page() : null, row.name);
    if (!this.page) return;
    this.group_page.addChild(this.page);
    this.page.show(activityPage.tell(row));
  }

  protected override showBtnHint(radio: RadioButton): void {
    this.updateHint(radio, gd.angler.newActivityPopRedObj[this.timesArr[Number(radio.value)]?.id ?? 0]);
  }
}
