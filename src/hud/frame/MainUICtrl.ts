import { skin, withSkin } from '../../engine/skin';
import type { UIBase } from '../../ui/UIBase';
import { MainUICtrlBase } from './MainUICtrlBase';

const MainuiSkin = skin('mainui', { parts: {} });

/** The home screen of a desktop. */
export class MainUICtrl extends withSkin(MainUICtrlBase, MainuiSkin) {
  rightUi?: UIBase;

  protected override myCreated(): void {
    this.activeButtons = this.region(217);
    this.smallmap = this.region(213);
    this.showH5HomeRightActive();
    this.down = this.region(203);
    this.rightUi = this.region(206);
    this.chatCtrl = this.region(204);
    super.myCreated();
  }
}
