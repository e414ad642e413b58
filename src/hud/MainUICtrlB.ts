import { uim } from '../core/live';
import { UIBase } from '../ui/UIBase';

/** The home screen of phones. */
export class MainUICtrlB extends UIBase {
  protected override createChildren(): void {
    super.createChildren();
    this.wearSkin(() => {});
  }
  override refr(): void {
    for (const type of [213, 231, 217, 212, 226, 220]) uim.show(type);
  }
}
