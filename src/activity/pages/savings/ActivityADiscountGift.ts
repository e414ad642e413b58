import { cm, gd } from '../../../core/live';
import type { Part } from '../../../engine/skin';
import { skin, withSkin } from '../../../engine/skin';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import type { In } from '../../../net/records';
import { itemIcon } from '../../../ui/item/itemTip';
import { UIEffect } from '../../../ui/marks';
import { BoxUtil } from '../../../util/BoxUtil';
import { Html } from '../../../util/Html';
import { getCol } from '../../../util/logic/colours';
import { ActivityPage } from '../ActivityPage';
import { PAGE } from '../head';
import { offerParts } from '../packs/OfferPage';
import type { OnefoldRow } from './dots';

const Color = { enough: 0x28ef01, short: 0xff0500, paid: 50, unpaid: 49 } as const;
const State = { unlocked: 1, bought: 2 } as const;
/** Payments are counted in hundredths of a yuan. */
const YUAN = 100;

/** What the button says, whether it can be pressed, and whether it calls for it. */
interface Sale {
  label: string;
  isOpen: boolean;
  glows: boolean;
}
/** How an offer stands that can be bought `most` times: each purchase takes another full payment. */
export function saleOf({ recharge }: OnefoldRow, offer: In<4095>, most: number, isAffordable: boolean): Sale {
  const { state, count, totalRechargeCount } = offer;
  if (most > 1 && count >= most) return { label: '已售罄', isOpen: false, glows: false };
  if (state === State.bought) return { label: '已购买', isOpen: false, glows: false };
  const isEarned = most > 1 ? Math.floor(totalRechargeCount / recharge) > count : state === State.unlocked;
  return { label: '立即购买', isOpen: true, glows: isEarned && isAffordable };
}

const Y = 436;
const caption = (x: number, text: string) => ({ at: [x, Y + 2], size: 15, color: '#9AA7A3', text }) as const satisfies Part;
const money = (x: number) => ({ at: [x + 46, Y], w: 24, h: 24 }) as const satisfies Part;
const price = (x: number) => ({ at: [x + 74, Y + 1], size: 16 }) as const satisfies Part;

const ActivityADiscountGiftSkin = skin('ActivityADiscountGiftSkin', {
  ...PAGE,
  parts: {
    ...offerParts,
    txt_paid: { at: [0, 296], w: 604, h: 26, size: 16, stroke: 1.4, align: 'center', valign: 'middle' },
    txt_before: caption(16, '原价：'),
    img_before: money(16),
    txt_price: price(16),
    txt_now: caption(156, '现价：'),
    img_now: money(156),
    txt_offprice: price(156),
    txt_count: { at: [300, 426], w: 126, h: 44, size: 14, align: 'right', valign: 'middle' },
  },
});

/** A gift that is cheap for whoever has paid enough during the activity. */
export class ActivityADiscountGift extends withSkin(ActivityPage, ActivityADiscountGiftSkin) {
  protected override readonly callsOnce = true;

  protected override myCreated(): void {
    this.addAutoEventListener(() => {
      if (this.offer) ActivityModel.ins().send129(this.actMsg.id, this.offer.cfgId);
    }, this.btn_get);

    this.hear(gd.activity, { discount: this.updateInfo });
    this.hear(gd.bag, { money: this.updateInfo });
  }
  private get offer(): In<4095> | undefined {
    return gd.activity.aDiscountInfo[this.actMsg.id];
  }
  protected override updateInfo(): void {
    const { offer } = this;
    const row = cm.onefold[offer?.cfgId ?? 0];
    if (offer && row) this.showOffer(row, offer);
    else this.showSale({ label: '立即购买', isOpen: false, glows: false });
  }

  private showOffer(row: OnefoldRow, offer: In<4095>): void {
    const { moneyType, price, offprice, reward, recharge } = row;
    const isAffordable = gd.bag.getCount(moneyType, true) >= offprice;
    this.img_before.source = this.img_now.source = itemIcon(moneyType);
    this.txt_price.text = String(price);
    this.txt_offprice.text = String(offprice);
    this.txt_now.color = this.txt_offprice.color = isAffordable ? Color.enough : Color.short;
    this.item_list.data = BoxUtil.getItemOrBox(reward);
    const [paid, needed] = [offer.totalRechargeCount / YUAN, recharge / YUAN];
    const progress = Html.str(`${paid}/${needed}`, getCol(paid >= needed ? Color.paid : Color.unpaid));
    this.txt_paid.html = `活动期间已充值：${progress}`;
    const most = Number(this.actMsg.param2) || 1;
    this.txt_count.text = most > 1 ? `还可购次数：${most - offer.count}` : '';
    this.showSale(saleOf(row, offer, most, isAffordable));
  }
  private showSale({ label, isOpen, glows }: Sale): void {
    this.btn_get.label = label;
    this.btn_get.enabled = isOpen;
    this.updateUIEff(this.btn_get, glows ? UIEffect.BUTTON_EFF_RED : null);
  }
}
