import { privilegeGifts } from '../../../core/doors';
import { skin, withSkin } from '../../../engine/skin';
import { showClosed } from '../../../ui/yuanButton';
import { isSoldOut } from '../packs/packRows';
import { showWords } from '../packs/showWords';
import { ActivityMiJingGift, singlePackParts } from './ActivityMiJingGift';
import { OFFER, offerWindowParts } from './OfferWindow';

const ActivityTeQuanGiftPopSkin = skin('ActivityTeQuanGiftPopSkin', {
  ...OFFER,
  parts: { ...singlePackParts, img_name: { at: [150, 70], w: 260, h: 44, touch: false } },
});

/** One pack, as often a day as it says, with a picture of the activity and its effect on the stage. */
export class ActivityTeQuanGiftPop extends withSkin(ActivityMiJingGift, ActivityTeQuanGiftPopSkin) {
  protected override readonly limitWords = '限购：';

  protected override get activityId(): number {
    return privilegeGifts.toldTo(this)[0] ?? 0;
  }

  protected override markSeen(): void {}

  protected override updateInfo(): void {
    super.updateInfo();
    showWords(this.img_name, this.activity?.picture);
    this.showEffect(Number(this.activity?.param2));
  }
}

const ActivityGuangHuanSkin = skin('ActivityGuangHuanSkin', { ...OFFER, parts: offerWindowParts });
const SCALE = 120;

/** A look to put on, sold once. */
export class ActivityGuangHuan extends withSkin(ActivityMiJingGift, ActivityGuangHuanSkin) {
  protected override updateInfo(): void {
    const { pack } = this;
    super.updateInfo();
    this.txt_desc.html = this.activity?.description;
    this.txt_limit.html = '';
    if (!pack) return;
    this.showEffect(pack.effect, SCALE);
    this.btn_buy.enabled = true;
    if (isSoldOut(pack)) showClosed(this.btn_buy, '已售罄');
  }
}
