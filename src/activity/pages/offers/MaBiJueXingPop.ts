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
  }

  protected override onRadioSelected(value: number): void {
    const [, tab = 0, button] = byButton.toldTo(this);
    const title = (value === tab && button?.name) || (value === 0 ? '麻痹觉醒' : undefined);
    this.changePage(value === 0 ? new ActivityDirectPurchase4() : null, title);
    super.onRadioSelected(value);
  }
}
