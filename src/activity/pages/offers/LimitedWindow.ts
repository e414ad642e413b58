import { cm, gd } from '../../../core/live';
import { activityIdOf } from '../../../ui/activityOf';
import { DateUtil } from '../../../util/DateUtil';
import { ink } from '../../../util/logic/colours';
import { Countdown } from '../Countdown';
import { offerLimit } from '../packs/packRows';
import { buyLimited, type LimitgiftRow, limitedGift } from './limitedGifts';
import { OfferWindow } from './OfferWindow';

/** A gift that the server offers one player for a while. The window closes when the offer has ended. */
export class LimitedWindow extends OfferWindow {
  protected gift: LimitgiftRow | undefined;
  private time: Countdown | undefined;
  protected readonly limitWords: string = '终身限购：';
  /** The activity when the window is opened without one. */
  protected readonly usual: number = 0;

  protected override myCreated(): void {
    super.myCreated();
    this.hear(gd.activity, { gifts: this.updateInfo });
  }

  protected override get activityId(): number {
    return activityIdOf(this, this.usual);
  }

  protected override updateInfo(): void {
    const offer = this.activity && limitedGift(this.activity);
    if (!offer) return;
    const { state, gift } = offer;
    this.gift = gift;
    if (state.time > 0) {
      if (DateUtil.leftServerTime(state.time) <= 0 || state.isBuy === 1) return this.closeUI();
      this.time ??= new Countdown(this, this.txt_time, this.activity!, { color: ink.good, endColor: ink.bad });
      this.time.countTo(state.time);
    } else this.txt_time.text = '';
    this.showGift(gift);
    const left = (gift.limit ?? 0) - (state.buyCount ?? 0);
    this.txt_limit.html = gift.limit ? offerLimit(this.limitWords, left, gift.limit) : '';
    this.btn_buy.enabled = !gift.limit || left > 0;
  }

  /** What depends on the gift alone. */
  protected showGift(_gift: LimitgiftRow): void {}

  protected override buy(): void {
    if (this.gift) buyLimited(this.gift, cm.activitys[this.activityId]!);
  }
}
