import { activityTimes, cm, gd } from '../../core/live';
import type { RadioButton } from '../../engine/Button';
import { skin, withSkin } from '../../engine/skin';
import { PopCommon, page } from '../../ui/PopCommon';
import { tabbedParts } from '../../ui/tabbedParts';
import { Logic } from '../../util/Logic';
import { WelfarePanel } from '../nobles/WelfarePanel';
import { MsVipPanel } from './MsVipPanel';
import { SponsorVipWage } from './SponsorVipWage';

const GoalVipSkin = skin('GoalVipPopSkin', {
  frame: 'tabbed',
  w: 904,
  h: 560,
  parts: { ...tabbedParts({ left: 16, right: 60, top: 60, bottom: 16 }) },
});

const Tab = { sponsor: 0, welfare: 1, wage: 3, card: 4 } as const;
/** The activity of the card for life. */
const CARD = 500_278;
function isCardOpen(): boolean {
  const row = cm.activitys[CARD];
  return !!row && activityTimes.checkActivityState(row) && Logic.checkCondition(row.conditions);
}

/** The privileges of those who support the game. */
export class GoalVipPop extends withSkin(PopCommon, GoalVipSkin) {
  protected override myCreated(): void {
    super.myCreated();
    this.radioName[Tab.sponsor] = '赞助';
    this.radioName[Tab.welfare] = '福利';
    this.radioName[Tab.wage] = '祥瑞';
    if (isCardOpen()) this.radioName[Tab.card] = '终身';
  }

  protected override onRadioSelected(value: number): void {
    if (value === Tab.card) {
      this.changePage(page('ActivityLifelongCard'), '终身卡');
      this.page!.horizontalCenter = 0;
    } else if (value === Tab.welfare) this.changePage(new WelfarePanel());
    else this.changePage(value === Tab.wage ? new SponsorVipWage() : new MsVipPanel(), this.radioName[value]);
    super.onRadioSelected(value);
  }

  protected override showBtnHint(radio: RadioButton): void {
    if (radio.value === Tab.welfare) return;
    if (radio.value === Tab.card) this.updateHint(radio, gd.angler.lifelongCardHint);
    else this.updateHint(radio, radio.value === Tab.wage ? gd.angler.checkVipWageHint() : gd.goalVipData.checkTQHint());
  }
}
