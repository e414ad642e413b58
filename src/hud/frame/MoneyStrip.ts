import { named, setting, texts } from '../../config/setting';
import { Capability } from '../../core/Capability';
import { gd } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import type { Group } from '../../engine/Group';
import type { Part, PartsOf } from '../../engine/skin';
import { tellsAbout } from '../../ui/item/itemTip';
import type { UIBase } from '../../ui/UIBase';
import { CommonUtils } from '../../util/CommonUtils';
import { Logic } from '../../util/Logic';
import { from, type WindowPart } from '../WindowPart';

const PITCH = 160;
const slot = { w: 148, h: 26, in: 'grp_coin' } as const;
const number = { size: 14, color: '#F4EAD3', align: 'right', valign: 'middle', at: [34, 0], w: 104, h: 27 } as const;
const icon = { kind: 'image', w: 22, h: 22, at: [6, 2], touch: false } as const;
const ground = { kind: 'image', source: 'ui:glass', w: 148, h: 26 } as const;

export const moneyParts = {
  /** Above windows 584 high. */
  grp_coin: { top: 1, horizontalCenter: 0, visible: false },
  grp_0: slot,
  ground0: { ...ground, in: 'grp_0' },
  icon0: { ...icon, in: 'grp_0' },
  txt_gold: { ...number, in: 'grp_0' },
  grp_1: slot,
  ground1: { ...ground, in: 'grp_1' },
  icon1: { ...icon, in: 'grp_1' },
  txt_yuanbao: { ...number, in: 'grp_1' },
  grp_2: slot,
  ground2: { ...ground, in: 'grp_2' },
  icon2: { ...icon, in: 'grp_2' },
  txt_money: { ...number, in: 'grp_2' },
  grp_3: slot,
  btn_recharge: { text: '充值', look: 'main', w: 90, h: 26, in: 'grp_3' },
} as const satisfies Record<string, Part>;

type Frame = UIBase & PartsOf<typeof moneyParts>;

/** Item ids of the currencies, in the order of the slots. */
const CURRENCIES = [63, 20, 2];
/** The second is the condition under which the key for payments stands beside a player's money, above full windows. */
const payKey = setting(33801, named('…#condition', texts()));

/** What the player owns: above full windows, which hide the rest of the home screen. */
export class MoneyStrip implements WindowPart {
  readonly hears = [from(gd.bag, { items: () => this.updateMoney() })];

  constructor(private readonly frame: Frame) {
    frame.addAutoEventListener(() => Logic.openPay(), frame.btn_recharge);
    for (const [at, image] of [frame.icon0, frame.icon1, frame.icon2].entries()) image.source = CommonUtils.getMoneyIcon(CURRENCIES[at]!);
    if (Capability.mobileUI && js_gameVars.banshu) return;
    for (const [at, ground] of [frame.ground0, frame.ground1, frame.ground2].entries()) tellsAbout(ground, CURRENCIES[at]!);
  }

  set visible(on: boolean) {
    this.frame.grp_coin.visible = on;
    this.updateMoney();
  }

  private updateMoney(): void {
    const { grp_coin, grp_0, grp_1, grp_2, grp_3, txt_gold, txt_yuanbao, txt_money } = this.frame;
    if (!grp_coin.visible) return;
    grp_3.visible = Logic.checkCondition(payKey()[1]);
    const slots: Group[] = [grp_0, grp_1, grp_2, grp_3];
    for (const [at, one] of slots.filter(({ visible }) => visible).entries()) one.x = PITCH * at;
    for (const [at, label] of [txt_gold, txt_yuanbao, txt_money].entries()) label.text = gd.bag.getCount(CURRENCIES[at]!, true);
  }
}
