import { playingTimeOver } from '../core/doors';
import { reloadPage } from '../core/host';
import { skin, withSkin } from '../engine/skin';
import { PopUpBase } from '../ui/PopUpBase';

const ShutDownGameDialogSkin = skin('ShutDownGameDialogSkin', {
  frame: 'dialog',
  title: '休息时间',
  w: 440,
  parts: {
    btn_close: {},
    txt_desc: { w: 400, h: 120, size: 18, pitch: 30, align: 'center', valign: 'middle', wrap: true },
    btn_sure: { look: 'main', w: 160 },
  },
  rows: `txt_desc
         ~ btn_sure ~`,
});

/** The time for playing is over. Once the game must end, the only way out of this window leads to the login. */
export class ShutDownGameDialog extends withSkin(PopUpBase, ShutDownGameDialogSkin) {
  override useHomeUIDownClose = false;

  protected override myCreated(): void {
    this.addAutoEventListener(() => (this.canClose ? this.closeUI() : reloadPage()), this.btn_sure);
  }
  private get canClose(): boolean {
    return !!playingTimeOver.toldTo(this)[0]?.canClose;
  }

  override refr(): void {
    this.showRect();
    const { canClose } = this;
    this.txt_desc.text = canClose
      ? '今天的游戏时间快要用完了，\n收拾一下，早些休息。'
      : '今天的游戏时间已经用完，\n明天再来吧，灯会一直亮着。';
    this.btn_close.visible = canClose;
    this.btn_sure.label = canClose ? '知道了' : '退出游戏';
  }
}
