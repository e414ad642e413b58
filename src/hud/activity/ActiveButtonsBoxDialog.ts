import { homeButtons } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { PopUpBase } from '../../ui/PopUpBase';
import { Html } from '../../util/Html';
import { ink } from '../../util/logic/colours';
import { ICON_BOX } from './ActiveButton';
import type { ActiveButtonsUICtrl } from './ActiveButtonsUICtrl';
import { ButtonBox } from './ButtonBox';

const WIDTH = 336;
const HEIGHT = 280;
/** The cross stands so far out of its upper right corner. */
const CROSS = 8;

const ActiveButtonsBoxDialogSkin = skin('ActiveButtonsBoxDialogSkin', {
  w: WIDTH,
  h: HEIGHT,
  parts: {
    imgbg: { kind: 'image', source: 'ui:frame.plain', w: WIDTH, h: HEIGHT },
    txt_desc: { size: 13, at: [18, 16], w: 280 },
    btnGro: { at: [18, 46] },
    btn_close: { look: 'close', at: [WIDTH - 30, -CROSS] },
  },
});

/** Buttons that the player has put away. While the box is open, dragging moves buttons into it and out of it. */
export class ActiveButtonsBoxDialog extends withSkin(PopUpBase, ActiveButtonsBoxDialogSkin) {
  private box!: ButtonBox;

  protected override myCreated(): void {
    this.box = new ButtonBox(this.btnGro, 75);
    this.txt_desc.html = `(${Html.str('拖动图标', ink.good)}即可放入或者取出)`;

    this.hear(gd.player, { buttonBox: this.showInfo });
  }

  override refr(): void {
    gd.player.InBtnBoxDialog = true;
    this.showInfo();
  }

  private showInfo(): void {
    this.box.fill(
      gd.player.iconList.map(({ iconId }) => cm.activebuttons[iconId]).filter(row => row !== undefined),
      true,
    );
    this.height = this.imgbg.height = Math.max(HEIGHT, this.btnGro.y + this.box.height);
    this.takePlace();
  }

  /** The box hangs at the lower left of its button, as far as the screen has room for it there. */
  override onResize(width: number, height: number): void {
    const button = (homeButtons.window as ActiveButtonsUICtrl | undefined)?._btnsDic.get(ICON_BOX);
    if (!button) return super.onResize(width, height);
    const { x, y } = button.localToGlobal();
    this.setPosition(Math.max(0, x - this.width), Math.max(CROSS, Math.min(y, height - this.height)));
  }

  override dispose(): void {
    gd.player.InBtnBoxDialog = false;
    super.dispose();
  }
}
