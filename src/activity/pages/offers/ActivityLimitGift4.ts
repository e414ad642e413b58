import { splitNum } from '../../../config/split';
import { sponsors } from '../../../core/doors';
import { gd } from '../../../core/live';
import { clock } from '../../../engine/clock';
import { skin, withSkin } from '../../../engine/skin';
import { UseConsumptionOb } from '../../../ui/item/UseConsumptionOb';
import { showPrice } from '../../../ui/yuanButton';
import { ChatAnnounce } from '../../../util/chat/ChatAnnounce';
import { Html } from '../../../util/Html';
import { Logic } from '../../../util/Logic';
import { ink } from '../../../util/logic/colours';
import { LimitedWindow } from './LimitedWindow';
import type { LimitgiftRow } from './limitedGifts';
import { OFFER, offerWindowParts } from './OfferWindow';

const SWAP_BETWEEN = 3000;
/** The price stands below the button. */
const COST = { x: 412, y: 371 };
const PLACE = { x: 142, y: 125 };

const ActivityLimitGift4Skin = skin('ActivityLimitGift4Skin', {
  ...OFFER,
  parts: {
    ...offerWindowParts,
    grp_ani: { at: [280 - PLACE.x, 148 - PLACE.y], touch: false },
    btn_buy: { ...offerWindowParts.btn_buy, at: [382, 322] },
  },
});

/** A gift for sponsors, whose looks take turns on the stage. */
export class ActivityLimitGift4 extends withSkin(LimitedWindow, ActivityLimitGift4Skin) {
  protected override readonly usual = 570_001;
  private looks: readonly number[] = [];
  private timer = 0;

  protected override myCreated(): void {
    super.myCreated();
    this.effect.setPosition(PLACE.x, PLACE.y);
    this.listen(this.txt_desc, 'link', ({ href, touch }) => ChatAnnounce.onLink(href, { x: touch.stageX, y: touch.stageY }));
  }

  override refr(): void {
    super.refr();
    if (this.activity) gd.activity.see(this.activity.id);
  }

  protected override showGift({ rmb, buy, reward, description, param, effects }: LimitgiftRow): void {
    this.txt_desc.html = Html.str(description ?? '', Logic.checkCondition(param) ? ink.good : ink.bad);
    this.showReward(reward);
    this.addUseConsumption(buy ? new UseConsumptionOb(String(buy), ' ') : null, COST.x, COST.y);
    if (this._useConsumption) this._useConsumption.touchEnabled = this._useConsumption.touchChildren = false;
    if (buy) showPrice(this.btn_buy, '购 买');
    else this.showYuan(rmb);
    this.showLooks(splitNum(effects, '/'));
  }

  private showLooks(looks: readonly number[]): void {
    if (looks.join() === this.looks.join()) return;
    this.looks = looks;
    clock.cancel(this.timer);
    let at = 0;
    this.showEffect(looks[at]);
    if (looks.length < 2) return;
    this.timer = this.every(SWAP_BETWEEN, () => {
      at = (at + 1) % looks.length;
      this.showEffect(looks[at]);
    });
  }

  protected override buy(): void {
    if (this.gift && !Logic.checkCondition(this.gift.param)) sponsors.open();
    else super.buy();
  }
}
