import { gd, hm } from '../../core/live';
import type { RadioButton } from '../../engine/Button';
import { PopCommon } from '../../ui/PopCommon';
import { SponsorVipPanel } from './SponsorVipPanel';
import { SponsorVipWing } from './SponsorVipWing';

const Tab = { wings: 1 } as const;

/** What everybody gets who has paid so much in all. */
export class SponsorVipPop extends PopCommon {
  protected override myCreated(): void {
    super.myCreated();
    this.radioName = ['顶赞', '羽翼'];
  }
  protected override onRadioSelected(value: number): void {
    if (value === Tab.wings) this.changePage(new SponsorVipWing(), 'Orvane羽翼');
    else this.changePage(new SponsorVipPanel(), '本服顶赞');
    super.onRadioSelected(value);
  }
  protected override showBtnHint(radio: RadioButton): void {
    this.updateHint(radio, radio.value === Tab.wings ? gd.angler.sponsorVipHint2 : hm.checkSponsorVipHint());
  }
}
