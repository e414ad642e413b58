import { rowsOf } from '../../../config/cm';
import type { ActivityRow, StoreRow } from '../../../config/rows';
import { splitNum } from '../../../config/split';
import { cm, gd, ncm } from '../../../core/live';
import { horizontal } from '../../../engine/layouts';
import { skin, withSkin } from '../../../engine/skin';
import { activityIdOf } from '../../../ui/activityOf';
import { showClosed, showPrice } from '../../../ui/yuanButton';
import { leftOf, type PurchaseRow } from '../../../util/conditions/purchase';
import { Logic } from '../../../util/Logic';
import { buyPack } from '../packs/packRows';
import { showWords } from '../packs/showWords';
import { type Tab, TabRender } from '../TabRender';
import { OFFER, OfferWindow, offerWindowParts } from './OfferWindow';
import { rewardItem } from './rewardItem';

declare module '../../../config/rows' {
  interface StoreRow {
    /** Its name in a chain of gifts. */
    desc?: string;
  }
}

const USUAL = 4613;
/** The first gifts share a title. */
const SHARED = 3;

/** A gift of the chain: the shop sells it for the money of the game, or it is paid for. */
export type ChainGift = StoreRow | PurchaseRow;
const fromShop = (gift: ChainGift): gift is StoreRow => 'sellId' in gift && Number(gift.sellId) > 0;
export const canBuy = (gift: ChainGift): boolean => (fromShop(gift) ? gd.store.getLimitCount(gift) : leftOf(gift)) > 0;

/** What is left of the chain: first what the shop sells. */
export function chainOf({ id, param2 }: ActivityRow): ChainGift[] {
  const goods = splitNum(param2).flatMap(row => cm.store[row] ?? []);
  return [
    ...goods.filter(row => Logic.checkCondition(row.showCondition) && canBuy(row)),
    ...rowsOf(cm.purchase[id]).filter(pack => Logic.checkCondition(pack.condition) && canBuy(pack)),
  ];
}

/** A tab of the chain. */
class ZhiGouButtonRender extends TabRender {}

const ActivityOpenServerGiftSkin = skin('ActivityOpenServerGiftSkin', {
  ...OFFER,
  parts: {
    ...offerWindowParts,
    img_name: { at: [150, 72], w: 260, h: 44, touch: false },
    list_tabs: { at: [24, 190], w: 512, h: 43, scroll: 'sideways', cell: ZhiGouButtonRender, layout: horizontal({ gap: 6 }) },
    list_items: { ...offerWindowParts.list_items, cell: rewardItem },
  },
});

/** Gifts that are bought one after the other. */
export class ActivityOpenServerGift extends withSkin(OfferWindow, ActivityOpenServerGiftSkin) {
  private gifts: ChainGift[] = [];

  protected override get activityId(): number {
    return activityIdOf(this, USUAL);
  }
  private get at(): number {
    return Math.max(0, this.list_tabs.selectedIndex);
  }

  protected override myCreated(): void {
    super.myCreated();
    this.listen(this.list_tabs, 'change', () => this.updateInfo());
    gd.angler.checkZhiGouHint(false);

    this.hear(gd.recharge, { purchases: this.updateInfo });
    this.hear(gd.store, { row: this.updateInfo });
  }

  override refr(): void {
    const activity = cm.activitys[this.activityId];
    this.gifts = activity ? chainOf(activity) : [];
    this.list_tabs.data = this.gifts.map(
      (gift, value): Tab => ({ label: gift.desc || (fromShop(gift) && gift.showText?.toString()) || '', value }),
    );
    this.list_tabs.selectedIndex = 0;
    super.refr();
  }

  protected override updateInfo(): void {
    const gift = this.gifts[this.at];
    this.btn_buy.visible = gift !== undefined;
    if (!gift) return this.showReward(null);
    showWords(this.img_name, `zhiGou_txt_${Math.max(1, (gift.index ?? 0) <= SHARED ? 1 : gift.index!)}`);
    this.showReward(fromShop(gift) ? gift.itemId : gift.reward);
    if (!canBuy(gift)) return showClosed(this.btn_buy, '已购买');
    if (fromShop(gift)) showPrice(this.btn_buy, `${gd.store.getStoreItemPrice(gift)}灵符`);
    else this.showYuan(gift.rmb);
  }

  protected override buy(): void {
    const gift = this.gifts[this.at];
    const before = this.gifts[this.at - 1];
    if (before && canBuy(before)) ncm.err('请先购买上一个礼包');
    else if (gift && fromShop(gift)) gd.store.commonBuy(gift, 1);
    else buyPack(gift);
  }
}
