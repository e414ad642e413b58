import { Capability } from '../../core/Capability';
import { reloadPage } from '../../core/host';
import { gd, ncm } from '../../core/live';
import { js_gameVars, Vars, zara } from '../../core/settings';
import { CheckBox } from '../../engine/Button';
import { tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { UserModel } from '../../net/modules/UserModel';
import type { In } from '../../net/records';
import { UIBase } from '../../ui/UIBase';
import { platformKey } from '../doors';
import { host } from '../host';
import { change, isOn } from '../roleSettings';
import { SettingSlider } from '../SettingSlider';
import { AgreementSheet } from './AgreementSheet';
import { PersonalSheet } from './PersonalSheet';
import { PrivacyUsage } from './PrivacyUsage';
import { RoleCard } from './RoleCard';
import { SWITCHES } from './switches';

const PAGE = { w: 604, h: 484 };
const COLUMN = 310;
const heading = (y: number) => ({ kind: 'image', in: 'grp_page', source: 'ui:heading.6', at: [0, y], w: PAGE.w, h: 20 }) as const;
const title = (y: number, text: string) => ({ kind: 'label', in: 'grp_page', style: 'heading', at: [17, y], text }) as const;
const caption = (x: number, y: number, text: string) =>
  ({ kind: 'label', in: 'grp_page', at: [x, y], w: 80, h: 44, valign: 'middle', text }) as const;
const slider = (x: number, y: number) => ({ kind: 'slider', in: 'grp_page', at: [x + 82, y], w: 200 }) as const;
const service = (text: string) => ({ kind: 'button', in: 'grp_services', text, look: 'quiet', w: 112, h: 38 }) as const;

const BasicSkin = skin('guajiSkinrenderjichu', {
  ...PAGE,
  parts: {
    scro_page: { ...PAGE },
    grp_page: { in: 'scro_page' },
    heading0: heading(2),
    title0: title(2, '显示与行为'),
    grp_checks: { in: 'grp_page', at: [0, 32], layout: tile({ columns: 4, gap: 0, columnWidth: 151, rowHeight: 40 }) },
    heading1: heading(280),
    title1: title(280, '声音与画面'),
    cap_slider: caption(0, 306, '游戏音效'),
    slider: slider(0, 306),
    cap_slider1: caption(COLUMN, 306, '城镇音乐'),
    slider1: slider(COLUMN, 306),
    cap_slider3: caption(0, 350, '画面大小'),
    slider3: slider(0, 350),
    heading2: heading(402),
    title2: title(402, '账号与隐私'),
    grp_services: { in: 'grp_page', at: [0, 432], w: PAGE.w, layout: tile({ columns: 5, gap: 11, rowGap: 8 }) },
    btn4: service('用户协议'),
    btn7: service('隐私政策'),
    btn5: service('儿童隐私'),
    btn9: service('注销须知'),
    btn10: service('信息使用'),
    btn11: service('备案查询'),
    btn_roleInfo: service('角色信息'),
    btn0: service('礼包码'),
    btn3: service('脱离卡死'),
    btn2: service('切换账号'),
    btn6: service('注销账号'),
    btn1: service('撤回协议'),
    btn8: service('个性推荐'),
  },
});
const DROP_NOTICES = 2513;
const FILING = 'https://beian.miit.gov.cn/';
/** A channel that shows gift codes to experienced players only. */
const STRICT_CHANNEL = 68;
const EXPERIENCED = 200;
/** So many taps on one check box within five seconds switch the log on, for testers. */
const TESTER_BOX = 10;
const TESTER_TAPS = 5;
const TESTER_TIME = 5000;

/** Whether gift codes can be entered here. */
export function offersGiftCodes(): boolean {
  if (Vars.$channel === STRICT_CHANNEL) return gd.player.level > EXPERIENCED;
  return !Vars.banshu && !zara.isIOSbuild;
}

/** What is shown and heard, and all about the account. */
export class SystemSet_jc extends withSkin(UIBase, BasicSkin) {
  clickTest = 0;
  private readonly boxes = new Map<number, CheckBox>();
  private sliders: SettingSlider[] = [];
  private readonly agreement = new AgreementSheet();
  private readonly usage = new PrivacyUsage();
  private readonly card = new RoleCard();
  private readonly personal = new PersonalSheet();

  protected override myCreated(): void {
    for (const [at, key, text] of SWITCHES) {
      const box = this.grp_checks.addChild(new CheckBox({ text }));
      box.name = `jbcheck${at}`;
      this.boxes.set(key, box);
      this.listen(box, 'change', () => this.toggle(at, key));
    }
    this.sliders = [
      new SettingSlider(this, this.slider, 1163),
      new SettingSlider(this, this.slider1, 1162),
      new SettingSlider(this, this.slider3, Capability.mobileUI ? 1189 : 1185, 'complete'),
    ];
    this.offerServices();
    for (const sheet of [this.agreement, this.usage, this.card, this.personal]) this.addChild(sheet);

    this.hear(gd.player, {
      setting: this.showSystem,
      giftCodes: (data: unknown) => (this.btn0.visible = Boolean(data)),
      privacy: (data: In<219002>) => this.usage.tell(data),
    });
  }

  private offerServices(): void {
    const { agreement } = this;
    this.btn1.visible = Boolean(host().quitPrivacyAgreement);
    this.btn8.visible = Boolean(js_gameVars.showPersonBtn);
    for (const [button, run] of [
      [this.btn4, () => agreement.user()],
      [this.btn7, () => agreement.privacy()],
      [this.btn5, () => agreement.child()],
      [this.btn9, () => agreement.ending()],
      [this.btn6, () => agreement.cancelAccount()],
      [this.btn1, () => host().quitPrivacyAgreement?.()],
      [this.btn8, () => this.personal.open()],
      [this.btn10, () => this.usage.open()],
      [this.btn11, () => globalThis.open?.(FILING, '_blank', 'noopener')],
      [this.btn_roleInfo, () => this.card.open()],
      [this.btn0, () => platformKey.open()],
      [this.btn3, () => UserModel.ins().send24()],
      [this.btn2, () => reloadPage()],
    ] as const)
      this.addAutoEventListener(run, button);
    this.after(TESTER_TIME, () => this.checkTester());
  }

  private toggle(box: number, key: number): void {
    if (box === TESTER_BOX) this.clickTest++;
    if (key === DROP_NOTICES) ncm.clearItemDropAnnouce();
    change.toggle(key);
    this.boxes.get(key)!.selected = isOn(key); // until the zone answers
  }

  override refr(): void {
    this.showSystem();
    this.btn0.visible = offersGiftCodes();
  }

  private showSystem(): void {
    for (const [key, box] of this.boxes) box.selected = isOn(key);
    for (const slider of this.sliders) slider.show();
  }

  private checkTester(): void {
    if (this.clickTest <= TESTER_TAPS) return;
    const isTester = Boolean(zara.isInWhiteList);
    if (isTester) Vars.debug = Vars.openLogTest = true;
    console.log(isTester ? 'tt: right' : 'tt: black');
  }
}
