import { gd, ncm } from '../../core/live';
import type { Button } from '../../engine/Button';
import type { Input } from '../../engine/Input';
import { skin, withSkin } from '../../engine/skin';
import { SecondaryCodeModel } from '../../net/modules/SecondaryCodeModel';
import { UIBase } from '../../ui/UIBase';
import { DateUtil } from '../../util/DateUtil';

const input = (y: number, prompt: string, group: string) =>
  ({ kind: 'input', in: group, at: [0, y], w: 220, h: 38, password: true, maxChars: 12, prompt }) as const;
const heading = (group: string, text: string) => ({ kind: 'label', in: group, style: 'heading', text }) as const;

const SecondaryCodeSkin = skin('SecondaryCodeSkin', {
  w: 480,
  h: 270,
  parts: {
    grp_set: { at: [130, 20] },
    head_set: heading('grp_set', '设置密码'),
    textinput0: input(34, '6 到 12 位密码', 'grp_set'),
    textinput1: input(82, '再输入一次', 'grp_set'),
    btn_set: { in: 'grp_set', at: [45, 140], text: '设置', look: 'main', w: 130 },
    grp_change: { at: [0, 0] },
    head_change: heading('grp_change', '修改密码'),
    textinput3: input(34, '新密码，6 到 12 位', 'grp_change'),
    textinput4: input(82, '再输入一次新密码', 'grp_change'),
    btn_change: { in: 'grp_change', at: [0, 134], text: '修改', look: 'quiet', w: 104, h: 40 },
    grp_lock: { at: [250, 0] },
    head_lock: heading('grp_lock', '当前密码'),
    textinput2: input(34, '输入当前密码', 'grp_lock'),
    txt_state: { in: 'grp_lock', at: [0, 90], size: 15 },
    btn_lock: { in: 'grp_lock', at: [0, 134], look: 'main', w: 130, h: 40 },
    img_rule: { source: 'ui:rule', at: [0, 196], w: 480, h: 2 },
    txt_reset: { at: [0, 214], w: 340, h: 40, valign: 'middle', style: 'dim' },
    btn_reset: { at: [366, 214], look: 'quiet', w: 114, h: 40 },
  },
});

const SHORTEST = 6;

/** Sets, changes and switches the second password, or asks for its reset. */
export class SecondaryCode extends withSkin(UIBase, SecondaryCodeSkin) {
  protected override myCreated(): void {
    const model = SecondaryCodeModel.ins();
    this.addAutoEventListener(() => {
      const code = this.newCode(this.textinput0, this.textinput1);
      if (code) model.send3(code);
    }, this.btn_set);
    this.addAutoEventListener(() => {
      const code = this.newCode(this.textinput3, this.textinput4);
      if (code && this.current) model.send4(this.current, code);
    }, this.btn_change);
    this.addAutoEventListener(() => this.current && model.send5(this.current, gd.secondaryCode.state !== 1), this.btn_lock);
    this.addAutoEventListener(() => model.send6(gd.secondaryCode.isReset !== 1), this.btn_reset);
    this.eachSecond(() => this.showReset());

    this.hear(gd.secondaryCode, {
      state: this.refr,
      checked: (data: unknown) => {
        if (!data) ncm.err('密码不正确');
      },
    });
  }

  /** A new password that was typed twice; none when it isn't one. */
  private newCode(first: Input, again: Input): string {
    if (first.text.length < SHORTEST) ncm.err(`密码至少需要${SHORTEST}位`);
    else if (first.text !== again.text) ncm.err('两次输入的密码不一致');
    else return first.text;
    return '';
  }

  /** Who has typed a new password wants that one. */
  override get main(): Button {
    if (gd.secondaryCode.isSet !== 1) return this.btn_set;
    return this.textinput3.text ? this.btn_change : this.btn_lock;
  }

  private get current(): string {
    const { text } = this.textinput2;
    if (!text) ncm.err('请先输入当前密码');
    return text;
  }

  override refr(): void {
    const { isSet, state } = gd.secondaryCode;
    for (const field of [this.textinput0, this.textinput1, this.textinput2, this.textinput3, this.textinput4]) field.text = '';
    this.grp_set.visible = isSet !== 1;
    for (const part of [this.grp_change, this.grp_lock, this.img_rule, this.txt_reset, this.btn_reset]) part.visible = isSet === 1;
    this.txt_state.text = state === 1 ? '密码锁已开启' : '密码锁未开启';
    this.btn_lock.label = state === 1 ? '关闭' : '开启';
    this.showReset();
  }

  /** A reset that was asked for takes effect only after a while, so that its owner can take it back. */
  private showReset(): void {
    const { isReset, resetTime } = gd.secondaryCode;
    const left = Math.max(0, resetTime - Math.floor(DateUtil.serverNow() / 1000));
    this.txt_reset.text = isReset === 1 ? `${DateUtil.getLeftTimeStr6(left)}后清除密码` : '忘记密码时，可以申请清除';
    this.btn_reset.label = isReset === 1 ? '取消申请' : '申请清除';
  }
}
