import { PopCommon } from '../../ui/PopCommon';
import { NewForgePop_jl } from './NewForgePop_jl';

/** The window of refining. */
export class NewCuilianPop extends PopCommon {
  protected override myCreated(): void {
    super.myCreated();
    this.radioName = ['淬炼'];
  }
  protected override onRadioSelected(value: number): void {
    this.changePage(new NewForgePop_jl(), this.radioName[value]);
    super.onRadioSelected(value);
  }
}
