import { Item } from '../../../../config/item';
import type { StoreRow } from '../../../../config/rows';
import { splitNum } from '../../../../config/split';
import { purchase } from '../../../../core/doors';
import { cm, gd, ncm } from '../../../../core/live';
import { skin, withSkin } from '../../../../engine/skin';
import { UIEffect } from '../../../../ui/marks';
import { BoxUtil } from '../../../../util/BoxUtil';
import { ActivityPage } from '../../ActivityPage';
import { ALWAYS } from '../../Countdown';
import { lit } from '../../draws/prizes';
import { enough } from '../../enough';
import { PAGE } from '../../head';
import { offerParts } from '../../packs/OfferPage';

const TIMELESS = [51_011, 51_012];
/** A limit from here on is none. */
const UNLIMITED = 999;

/** "绑定元宝" reads "元宝". */
const moneyName = ({ moneyType }: StoreRow): string => (cm.item[moneyType]?.[Item.name] ?? '灵符').replace('绑定', '');

const ActivityHelpGiftSkin = skin('ActivityHelpGiftSkin', {
  ...PAGE,
  parts: {
    ...offerParts,
    img_sale: { source: 'discount_5', at: [10, 108], w: 54, h: 20, touch: false },
    txt_price: { at: [16, 424], w: 200, h: 52, valign: 'middle' },
    txt_limit: { at: [226, 424], w: 200, h: 52, align: 'right', valign: 'middle' },
  },
});

/** One box of the shop at a price for friends, so many a day. */
export class ActivityHelpGift extends withSkin(ActivityPage, ActivityHelpGiftSkin) {
  protected override readonly callsOnce = true;
  protected override readonly timeLook = { ...ALWAYS, rule: 'remainder' } as const;

  private get row(): StoreRow | undefined {
    return cm.store[Number(this.actMsg.param)];
  }

  protected override myCreated(): void {
    this.addAutoEventListener(() => {
      if (gd.store.getLimitCount(this.row) <= 0) ncm.err('已达到今日购买次数上限');
      else purchase.open({ storeId: this.row?.id ?? 0, initNum: 1 });
    }, this.btn_get);

    this.hear(gd.store, { row: this.updateInfo, list: this.updateInfo });
    this.hear(gd.bag, { money: this.updateInfo });
  }

  protected override showTime(): void {
    if (!TIMELESS.includes(this.actMsg.id)) super.showTime();
  }

  protected override updateInfo(): void {
    const { row } = this;
    if (!row) return;
    this.item_list.data = BoxUtil.getBoxList(splitNum(row.itemId)[0]);
    const left = gd.store.getLimitCount(row);
    const [, most = UNLIMITED] = splitNum(row.singleLimit);
    this.txt_limit.html = most < UNLIMITED ? enough(`限购：${left}/${most}`, left > 0) : '';
    const cost = gd.store.getStoreItemPrice(row);
    const price = lit(`现价：${cost}${moneyName(row)}`);
    this.img_sale.visible = Boolean(row.originalPrice);
    this.txt_price.html = row.originalPrice ? `原价：${row.originalPrice}${moneyName(row)}\n${price}` : price;
    this.btn_get.label = left > 0 ? '立即购买' : '已购买';
    const canPay = gd.bag.getCount(row.moneyType, true) >= cost;
    this.updateUIEff(this.btn_get, left > 0 && canPay ? UIEffect.BUTTON_EFF_RED : null);
  }
}
