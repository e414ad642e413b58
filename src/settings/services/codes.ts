import { offered } from '../../core/host';
import { gd, platform } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { WelfareModel } from '../../net/modules/WelfareModel';
import { PopUpBase } from '../../ui/PopUpBase';
import { copyText } from '../copyText';

const FuliPopKeySkin = skin('FuliPopKeySkin', {
  frame: 'dialog',
  title: '礼包码',
  w: 420,
  h: 230,
  parts: {
    txt_jhm: { kind: 'input', at: [32, 84], w: 266, h: 40, prompt: '点此输入激活码' },
    btn_copy: { text: '粘贴', look: 'quiet', at: [308, 84], w: 80, h: 40 },
    btn_lqjl: { text: '领取奖励', look: 'main', w: 150, horizontalCenter: 0, bottom: 24 },
  },
});

/** Takes a gift code. The zone tells what came of it. */
export class FuliPopKey extends withSkin(PopUpBase, FuliPopKeySkin) {
  protected override myCreated(): void {
    this.addAutoEventListener(() => {
      if (this.txt_jhm.text) WelfareModel.ins().send10(this.txt_jhm.text);
    }, this.btn_lqjl);
    this.addAutoEventListener(() => platform.appGetCopyText((status, record) => this.paste(status, record?.text)), this.btn_copy);
  }

  override refr(): void {
    this.btn_copy.visible = Boolean(offered('getCopyText'));
    this.txt_jhm.width = this.btn_copy.visible ? 266 : 356;
  }

  private paste(status: number, text = ''): void {
    if (status === 0 && !this.disposed) this.txt_jhm.text = text;
  }
}

const InviteCodeSkin = skin('InviteCodePopSkin', {
  frame: 'dialog',
  title: '我的邀请码',
  w: 400,
  h: 230,
  parts: {
    img_ground: { source: 'ui:inset', at: [32, 82], w: 336, h: 48 },
    txt_jhm: { at: [44, 82], w: 312, h: 48, align: 'center', valign: 'middle', size: 21, color: '#F4C566', text: '暂无邀请码' },
    btn_copy: { text: '复制', look: 'main', w: 130, horizontalCenter: 0, bottom: 24 },
  },
});

/** The code with which the player invites others. */
export class InviteCodePop extends withSkin(PopUpBase, InviteCodeSkin) {
  protected override myCreated(): void {
    this.addAutoEventListener(() => copyText(this.txt_jhm.text), this.btn_copy);

    this.hear(gd.fuli, { inviteCode: (code: unknown) => this.showCode(String(code)) });
  }

  override refr(): void {
    this.showCode(gd.fuli.inviteCode);
  }

  private showCode(code: string): void {
    this.btn_copy.visible = code !== '';
    if (code) this.txt_jhm.text = code;
  }
}
