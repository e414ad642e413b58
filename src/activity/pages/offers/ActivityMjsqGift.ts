import { splitNum, splitText } from '../../../config/split';
import { horizontal } from '../../../engine/layouts';
import { skin, withSkin } from '../../../engine/skin';
import { BagEquipRender50_2 } from '../../../ui/item/cells';
import { showPrice } from '../../../ui/yuanButton';
import { BoxUtil } from '../../../util/BoxUtil';
import { ChatAnnounce } from '../../../util/chat/ChatAnnounce';
import { LimitedWindow } from './LimitedWindow';
import type { LimitgiftRow } from './limitedGifts';
import { OFFER, offerWindowParts } from './OfferWindow';

const ActivityMjsqGiftSkin = skin('ActivityMjsqGiftSkin', {
  ...OFFER,
  parts: {
    ...offerWindowParts,
    txt_link: { at: [352, 76], w: 176, h: 120, size: 15, stroke: 1.4, wrap: true },
    list_more: { at: [30, 324], w: 340, h: 50, scroll: 'sideways', cell: BagEquipRender50_2, layout: horizontal({ gap: 6 }) },
    txt_limit: { ...offerWindowParts.txt_limit, at: [32, 382], h: 22 },
  },
});

/** The gift of a secret realm: what it brings, and what the realm itself drops. */
export class ActivityMjsqGift extends withSkin(LimitedWindow, ActivityMjsqGiftSkin) {
  protected override readonly usual = 500_604;

  protected override myCreated(): void {
    super.myCreated();
    this.listen(this.txt_link, 'link', ({ href, touch }) => ChatAnnounce.onLink(href, { x: touch.stageX, y: touch.stageY }));
  }

  protected override showGift({ rmb, reward, param, description, effects, modelshow }: LimitgiftRow): void {
    const [link, words] = splitText(description, '&');
    this.txt_link.html = link;
    this.txt_desc.html = words;
    showPrice(this.btn_buy, `${rmb ?? 0}元购买`);
    this.showReward(reward);
    this.list_more.data = BoxUtil.getItemOrBox(param);
    const [scale = 100, x = 0, y = 0] = splitNum(modelshow);
    this.effect.setPosition(x, y);
    this.showEffect(Number(effects), scale);
  }
}
