import { byButton } from '../../../core/doors';
import { PopCommon } from '../../../ui/PopCommon';
import { vipGround } from '../../hub/vipGround';
import { ActivityDirectPurchase4 } from '../packs/direct/showcases';

/** The packs for an awakening, called like the button that opened them. */
export class MaBiJueXingPop extends PopCommon {
  protected override myCreated(): void {
    super.myCreated();
    vipGround(this.topBg);
    this.radioName[0] = '觉醒';
    const [, tab = 0, button] = byButton.toldTo(this);
    this.radioLongName[0] = '麻痹觉醒';
    if (button?.name) this.radioLongName[tab] = button.name;
  }

  protected override onRadioSelected(value: number): void {
    this.changePage(value === 0 ? new ActivityDirectPurchase4() : null, this.radioLongName[value]);
    super.onRadioSelected(value);
  }
}
