import { gd } from '../../core/live';
import type { Button } from '../../engine/Button';
import type { Image } from '../../engine/Image';
import type { Label } from '../../engine/Label';
import type { Part } from '../../engine/skin';
import { tellsAbout } from '../../ui/item/itemTip';
import type { UIBase } from '../../ui/UIBase';
import { CommonUtils } from '../../util/CommonUtils';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { CHARMS } from '../auction/goods';

/** The player's charms, and the way to more of them, in the lower left corner of what a stall page has on the right. */
export const moneyParts = {
  img_money: { at: [418, 399], w: 26, h: 26 },
  txt_money: { at: [448, 390], w: 70, h: 44, valign: 'middle', style: 'strong' },
  btn_store: { at: [522, 394], w: 72, h: 36, look: 'quiet', text: '充值' },
} as const satisfies Record<string, Part>;

interface Moneyed extends UIBase {
  readonly img_money: Image;
  readonly txt_money: Label;
  readonly btn_store: Button;
}

export function wireMoney(page: Moneyed): void {
  page.img_money.source = CommonUtils.getMoneyIcon(CHARMS);
  tellsAbout(page.img_money, CHARMS);
  page.addAutoEventListener(() => Logic.openPay(), page.btn_store);
}
export function showMoney({ txt_money }: Moneyed): void {
  txt_money.text = Html.numToWan(gd.bag.getCount(CHARMS));
}
