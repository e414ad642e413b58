import { splitNum } from '../../../config/split';
import { gd } from '../../../core/live';
import { skin, withSkin } from '../../../engine/skin';
import { UseConsumptionOb } from '../../../ui/item/UseConsumptionOb';
import { showPrice } from '../../../ui/yuanButton';
import { BoxUtil } from '../../../util/BoxUtil';
import { showWords } from '../packs/showWords';
import { LimitedWindow } from './LimitedWindow';
import type { LimitgiftRow } from './limitedGifts';
import { OFFER, offerWindowParts } from './OfferWindow';
import { rewardItem } from './rewardItem';

const COST = { x: 360, y: 320 };

const parts = {
  ...offerWindowParts,
  img_name: { at: [150, 66], w: 260, h: 40, touch: false },
  img_txt: { at: [150, 166], w: 260, h: 34, touch: false },
  list_items: { ...offerWindowParts.list_items, cell: rewardItem },
} as const;

/** A gift with word pictures of its own. */
export class ActivityLimitGift extends withSkin(LimitedWindow, skin('ActivityLimitGiftSkin', { ...OFFER, parts })) {
  protected override readonly usual: number = 550_008;

  override refr(): void {
    super.refr();
    if (this.activity) gd.activity.see(this.activity.id);
  }

  protected override showGift(gift: LimitgiftRow): void {
    showWords(this.img_name, `zhigou_name_${this.activityId}`);
    showWords(this.img_txt, gift.recharge && `zhigou_txt_${gift.recharge}`);
    this.txt_desc.html = gift.description;
    this.list_items.data = BoxUtil.getItemOrBox(gift.reward).map(item => Object.assign(item, { iconBg: 'role_icon' }));
    this.showPrice(gift);
    const [scale = 100, x = 0, y = 0] = splitNum(gift.modelshow);
    this.effect.setPosition(x, y);
    this.showEffect(Number(gift.effects), scale);
  }

  protected showPrice({ rmb, buy }: LimitgiftRow): void {
    this.addUseConsumption(buy ? new UseConsumptionOb(String(buy)) : null, COST.x, COST.y);
    if (buy) showPrice(this.btn_buy, '购 买');
    else this.showYuan(rmb);
  }
}

/** Also gifts that cost the money of the game say what they cost in yuan. */
export class ActivityLimitGift3 extends withSkin(ActivityLimitGift, skin('ActivityLimitGift3Skin', { ...OFFER, parts })) {
  protected override showPrice(gift: LimitgiftRow): void {
    super.showPrice(gift);
    if (gift.rmb) this.showYuan(gift.rmb);
  }
}
