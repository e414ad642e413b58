import { named, numbers, setting } from '../../config/setting';
import { gd } from '../../core/live';
import { horizontal } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { RoleModel } from '../../net/modules/RoleModel';
import { UIBase } from '../../ui/UIBase';
import { CommonUtils } from '../../util/CommonUtils';
import { DateUtil } from '../../util/DateUtil';

/** The warnings, in words: the operator may have pictures of them. */
const WARNINGS = [
  '不要点开陌生人发来的链接，官方活动都在游戏内。',
  '不要把账号和验证码告诉任何人，客服也不会问。',
  '不要在游戏外交易道具和元宝，付了钱往往什么也拿不到。',
  '低价代充多是骗局，账号还可能因此被封。',
  '好友突然借钱，先用电话确认是不是本人。',
];

const mark = { kind: 'image', source: 'ui:check.off', w: 28, h: 28, in: 'grp_marks' } as const;
const ZhaPianSkin = skin('ZhaPianSkin', {
  w: 604,
  h: 484,
  parts: {
    icon: { kind: 'image', w: 604, h: 340 },
    txt_number: { at: [36, 84], size: 27, font: 'title', color: '#FFF0C4', stroke: 1.5 },
    txt_warning: { at: [36, 140], w: 320, size: 21, stroke: 1.5, wrap: true, pitch: 34 },
    grp_marks: { at: [0, 356], w: 604, h: 28, layout: horizontal({ gap: 24, align: 'center' }) },
    select_0: mark,
    select_1: mark,
    select_2: mark,
    select_3: mark,
    select_4: mark,
    jiangli_grp: { at: [0, 440], w: 240, h: 44 },
    cap_reward: { kind: 'label', style: 'dim', in: 'jiangli_grp', w: 100, h: 44, valign: 'middle', text: '读完可得' },
    jiangli_icon: { kind: 'image', in: 'jiangli_grp', at: [72, 8], w: 28, h: 28 },
    jiangli: { kind: 'label', in: 'jiangli_grp', at: [108, 0], w: 120, h: 44, valign: 'middle', size: 16 },
    btn: { kind: 'button', look: 'main', at: [444, 440], w: 160, h: 44 },
  },
});

/** What reading the warnings of fraud pays. */
const reward = setting(135626, named('money#amount', numbers()));

/** Five warnings of fraud. Who has read them is rewarded, once in a while. */
export class ZhaPian extends withSkin(UIBase, ZhaPianSkin) {
  /** The warning that is shown, from 1; one more once all were read. */
  state = 1;

  protected override myCreated(): void {
    this.addAutoEventListener(this.read, this.btn);

    this.hear(gd.player, { fraudTime: this.showState });
  }

  override refr(): void {
    const [money, amount] = reward();
    this.jiangli_grp.visible = Boolean(money);
    if (money) this.jiangli_icon.source = CommonUtils.getMoneyIcon(money);
    this.jiangli.text = String(amount ?? '');
    this.showState();
  }

  private get isClaimed(): boolean {
    const { zhapianTime } = gd.player;
    return zhapianTime > 0 && DateUtil.leftServerTime(zhapianTime) > 0;
  }
  private get hasRead(): boolean {
    return this.state > WARNINGS.length;
  }

  private read(): void {
    if (this.hasRead) return RoleModel.ins().send69();
    this.state++;
    this.showState();
  }

  private showState(): void {
    const shown = Math.min(this.state, WARNINGS.length);
    const { isClaimed, hasRead } = this;
    this.icon.source = `resource/jpg/zhapian_${shown}.png`;
    this.txt_number.text = `防骗提醒 ${shown}/${WARNINGS.length}`;
    this.txt_warning.text = WARNINGS[shown - 1];
    for (const [at, check] of [this.select_0, this.select_1, this.select_2, this.select_3, this.select_4].entries())
      check.source = isClaimed || at < this.state - 1 ? 'ui:check.on' : 'ui:check.off';
    this.btn.label = isClaimed || hasRead ? '领取奖励' : '我知道了';
    this.btn.enabled = !isClaimed;
  }
}
