import { gd, ncm, platform } from '../../core/live';
import { js_gameVars, Vars } from '../../core/settings';
import { addresses } from '../../engine/resources';
import { skin, withSkin } from '../../engine/skin';
import { PlatformModel } from '../../net/modules/PlatformModel';
import { WelfareModel } from '../../net/modules/WelfareModel';
import { PopUpBase } from '../../ui/PopUpBase';
import { openPage } from '../host';
import { phoneLink } from './phoneLink';

/** How the channel binds phones: on its page, for a reward that the channel pays (1) or the game (2); not at all (3); in the game (4). */
const Mode = { paid: 1, page: 2, code: 3, game: 4 } as const;
const PAID_CHANNELS = [140, 151, 164];
const PAGE_CHANNEL = 153;

const modeNow = (): number => {
  const channel = Number(Vars.$channel);
  return js_gameVars.bindState ?? (PAID_CHANNELS.includes(channel) ? Mode.paid : channel === PAGE_CHANNEL ? Mode.page : Mode.code);
};

/** The state of the binding that says that the reward was claimed. */
const claimedState = (): number | undefined => {
  const { bindState } = js_gameVars;
  if (bindState === undefined) return PAID_CHANNELS.includes(Number(Vars.$channel)) ? 2 : 1;
  return { [Mode.paid]: 2, [Mode.page]: 1 }[bindState];
};

const BindMobileSkin = skin('BindMobileSkin', {
  frame: 'dialog',
  title: '绑定手机',
  w: 460,
  h: 280,
  parts: {
    img_bg: { at: [16, 56], w: 428, h: 208, touch: false },
    txt_about: { at: [32, 70], w: 396, align: 'center', wrap: true, pitch: 24, text: '绑定手机可以保护账号，并领取一份绑定奖励' },
    textinput: { kind: 'input', at: [70, 120], w: 320, h: 42 },
    btn_bind: { look: 'next', text: '前往绑定', at: [70, 206], w: 150, h: 44 },
    btn_get: { look: 'main', text: '领取奖励', at: [240, 206], w: 150, h: 44 },
  },
});

const ASK = '请输入激活码序列号';
const PHONE = /^1[3-9]\d{9}$/;
const Step = { phone: 0, code: 1, done: 3 } as const;

/** Binds a phone to the account and claims the reward for it. Where the channel has no such service, it takes a gift code. */
export class BindMobileAlert extends withSkin(PopUpBase, BindMobileSkin) {
  bindStep: number = Step.phone;
  bindPhoneNumber = '';

  protected override myCreated(): void {
    const mode = modeNow();
    this.addAutoEventListener(this.claim, this.btn_get);
    this.addAutoEventListener(this.bind, this.btn_bind);
    this.textinput.visible = mode === Mode.code || mode === Mode.game;
    this.img_bg.source = this.textinput.visible ? null : addresses.of('resource/jpg/bphoneBg2.png');
    if (mode === Mode.code) {
      this.textinput.prompt = ASK;
      this.txt_about.text = '输入激活码，领取奖励';
    }
    if (mode === Mode.game) this.prepare();

    this.hear(gd.player, {
      binding: (state: unknown) => {
        if (state === claimedState()) this.closeUI();
      },
    });
  }

  private prepare(): void {
    const bound = Vars.is_BindMobile === 1;
    this.textinput.visible = this.btn_bind.visible = !bound;
    this.btn_get.enabled = bound;
    this.textinput.prompt = '请输入手机号码';
    this.btn_bind.label = '获取验证码';
  }

  private claim(): void {
    const mode = modeNow();
    if (mode === Mode.paid) PlatformModel.ins().send48();
    else if (mode === Mode.code) this.redeem();
    else if (mode !== Mode.page && mode !== Mode.game) return;
    else if (Vars.is_BindMobile === 1) PlatformModel.ins().send47();
    else ncm.err('未绑定手机');
  }

  private redeem(): void {
    const { text } = this.textinput;
    if (text === '' || text === ASK) ncm.err('输入内容不能为空');
    else WelfareModel.ins().send10(text);
  }

  private bind(): void {
    if (Vars.is_BindMobile === 1) {
      ncm.err('您已绑定过手机');
      this.btn_bind.enabled = false;
    } else if (modeNow() !== Mode.game) {
      openPage(phoneLink());
      this.closeUI();
    } else if (this.bindStep === Step.phone) this.askForCode();
    else if (this.bindStep === Step.code) this.showCode();
  }

  private askForCode(): void {
    const phone = this.textinput.text;
    if (!PHONE.test(phone.trim())) return ncm.err('请输入正确的手机号码');
    this.btn_bind.enabled = false;
    platform.apiSendVerifCode(phone, answer => {
      if (this.disposed) return;
      this.btn_bind.enabled = true;
      if (answer?.code !== 1) return ncm.err(`发送失败${answer?.msg ?? ''}`);
      this.bindStep = Step.code;
      this.bindPhoneNumber = phone; // the code belongs to this number, whatever was typed since
      this.btn_bind.label = '绑定';
      this.textinput.text = '';
      this.textinput.prompt = '请输入验证码';
    });
  }

  private showCode(): void {
    const code = this.textinput.text;
    if (!code) return ncm.err('请输入验证码');
    this.btn_bind.enabled = false;
    platform.apiBindPhone(this.bindPhoneNumber, Number(code), answer => {
      if (answer?.code === 1) Vars.is_BindMobile = 1;
      if (this.disposed) return;
      this.btn_bind.enabled = answer?.code !== 1;
      if (answer?.code !== 1) return ncm.err(`绑定失败:${answer?.msg ?? ''}`);
      this.bindStep = Step.done;
      this.btn_bind.label = '已绑定';
      this.textinput.visible = false;
      this.btn_get.enabled = true;
    });
  }
}
