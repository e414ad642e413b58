import { gd, ncm } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { SecondaryCodeModel } from '../../net/modules/SecondaryCodeModel';
import { PopUpBase } from '../../ui/PopUpBase';
import { SecondaryCode } from './SecondaryCode';

const SecondaryPopSkin = skin('SecondaryPopSkin', {
  frame: 'dialog',
  title: '二级密码',
  w: 540,
  h: 356,
  parts: { group_page: { at: [30, 66], w: 480, h: 270 } },
});

/** The window of the second password. */
export class SecondaryPop extends withSkin(PopUpBase, SecondaryPopSkin) {
  private readonly page = new SecondaryCode();

  protected override myCreated(): void {
    this.group_page.addChild(this.page);
  }
  override refr(): void {
    this.page.show();
  }
}

const SecondaryCodeAlertSkin = skin('SecondaryCodeAlertSkin', {
  frame: 'dialog',
  title: '二级密码',
  w: 360,
  parts: {
    txt_about: { text: '请输入二级密码' },
    textinput: { kind: 'input', password: true, maxChars: 12, w: 240, h: 40 },
    btn_ok: { text: '确定', look: 'main', w: 130 },
  },
  rows: `~ txt_about ~
         ~ textinput ~
         ~ btn_ok ~`,
});

/** Asks for the second password once. */
export class SecondaryCodeAlert extends withSkin(PopUpBase, SecondaryCodeAlertSkin) {
  protected override myCreated(): void {
    this.addAutoEventListener(() => SecondaryCodeModel.ins().send7(this.textinput.text), this.btn_ok);

    this.hear(gd.secondaryCode, {
      checked: (data: unknown) => {
        if (data) this.closeUI();
        else ncm.err('密码不正确');
      },
    });
  }
  override refr(): void {
    this.showRect();
  }
}
