import type { GridData } from '../../../../core/GridData';
import { gd } from '../../../../core/live';
import { skin, withSkin } from '../../../../engine/skin';
import { UIEffect } from '../../../../ui/marks';
import { PAGE } from '../../head';
import { CARD, cardParts, OpenPackCell, showPrize } from '../PackCell';
import { PackPage, packPageParts } from '../PackPage';
import { limitText } from '../packRows';
import { boxesLeft, boxesOf, type GiftBox } from './giftBoxes';

const ActivityDirectPurchaseRender2Skin = skin('ActivityDirectPurchaseRender2Skin', { frame: 'row', ...CARD, parts: cardParts });

/** A box of the day on an upright card. */
class ActivityDirectPurchaseRender2 extends withSkin(OpenPackCell, ActivityDirectPurchaseRender2Skin) {
  protected override isSoldOut(box: GiftBox): boolean {
    return boxesLeft(box) <= 0;
  }

  protected override showPack(box: GiftBox, items: readonly GridData[]): void {
    const left = boxesLeft(box);
    this.txt_name.text = box.desc ?? '';
    this.item_list.data = showPrize(this.prize, items);
    this.txt_limit.html = limitText('每日限购 ', left, box.time);
    this.glow.setEff(this.btn_get, !box.recharge && left > 0 ? UIEffect.BUTTON_EFF_RED : null);
  }
}

const ActivityDirectPurchase2Skin = skin('ActivityDirectPurchase2Skin', {
  ...PAGE,
  parts: { ...packPageParts, list: { ...packPageParts.list, cell: ActivityDirectPurchaseRender2 } },
});

/** The gift boxes of the day. */
export class ActivityDirectPurchase2 extends withSkin(PackPage, ActivityDirectPurchase2Skin) {
  protected override readonly callsOnce = true;
  protected override myCreated(): void {
    super.myCreated();
    this.hear(gd.activity, { packs: this.updateInfo });
  }

  protected override rows(): readonly GiftBox[] {
    return boxesOf(this.actMsg.id);
  }
}
