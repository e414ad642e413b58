import { gd } from '../../core/live';
import type { RadioButton } from '../../engine/Button';
import { PopCommon } from '../../ui/PopCommon';
import { NewBaoshiPanel } from './NewBaoshiPanel';

/** The gem page in a window of its own. */
export class BaoshiPop extends PopCommon {
  protected override myCreated(): void {
    super.myCreated();
    this.radioName = ['镶嵌'];
  }
  protected override onRadioSelected(value: number): void {
    this.changePage(new NewBaoshiPanel(), this.radioName[value]);
    super.onRadioSelected(value);
  }
  protected override showBtnHint(radio: RadioButton): void {
    this.updateHint(radio, gd.angler.baoshiHint);
  }
}
