import { Item } from '../../config/item';
import { question } from '../../core/Answer';
import { cm, gd, ncm } from '../../core/live';
import { clock } from '../../engine/clock';
import { skin, withSkin } from '../../engine/skin';
import { BourseModel } from '../../net/modules/BourseModel';
import type { In } from '../../net/records';
import { PopUpBase } from '../../ui/PopUpBase';
import { CommonUtils } from '../../util/CommonUtils';
import { bidding } from '../doors';
import { goodsRecord, showName, showPrice } from './goods';
import { GONE, PaimaiData } from './PaimaiData';
import { bidInTime, buyoutOf, moneyOf, type PaimaiProduct, phaseOf, priceOf, Term, termsOf } from './terms';

/** Before a bid that is as high as the price for which the goods can be had at once: who agrees buys them. */
const askToBuyOut = question(176);
const MOST = 1_000_000_000;
const TOO_LOW = '出价金额必须大于当前竞价';
/** So long a new price stands before it can be agreed to: it may have come under the finger. */
const LOOK = 1000;

const line = (grp: string, y: number, caption: string) =>
  ({ in: grp, at: [0, y], h: 36, valign: 'middle', style: 'dim', text: caption }) as const;
const value = (grp: string, y: number) => ({ in: grp, at: [130, y], w: 170, h: 36, valign: 'middle', style: 'strong' }) as const;
const coin = (grp: string, y: number) => ({ in: grp, at: [98, y + 5], w: 26, h: 26 }) as const;
const GROUP = { at: [24, 146], w: 372, h: 122 } as const;

const PaimaiJingPaiAlertSkin = skin('PaimaiJingPaiAlertSkin', {
  frame: 'dialog',
  title: '竞拍',
  w: 420,
  h: 336,
  parts: {
    txt_title: {},
    btn_close: {},
    item: { kind: 'item', at: [24, 66], touch: false },
    txt_name: { at: [96, 66], w: 296, h: 28, size: 17, valign: 'middle' },
    txt_owned: { at: [96, 98], w: 296, h: 24, valign: 'middle', style: 'dim' },
    grp_fixed: GROUP,
    txt_nowCaption: line('grp_fixed', 0, '当前价'),
    img_now: coin('grp_fixed', 0),
    txt_now: value('grp_fixed', 0),
    txt_stepCaption: line('grp_fixed', 40, '加价'),
    img_step: coin('grp_fixed', 40),
    txt_step: value('grp_fixed', 40),
    txt_totalCaption: line('grp_fixed', 80, '出价'),
    img_total: coin('grp_fixed', 80),
    txt_total: value('grp_fixed', 80),
    grp_free: GROUP,
    txt_freeCaption: line('grp_free', 0, '当前价'),
    img_free: coin('grp_free', 0),
    txt_free: value('grp_free', 0),
    txt_bidCaption: line('grp_free', 50, '我出价'),
    img_bid: coin('grp_free', 50),
    txt_bid: { in: 'grp_free', kind: 'input', digits: true, maxChars: 10, align: 'center', at: [130, 48], w: 180, h: 40 },
    grp_once: GROUP,
    txt_onceCaption: line('grp_once', 30, '一口价'),
    img_once: coin('grp_once', 30),
    txt_once: value('grp_once', 30),
    btn_cancel: { at: [24, 274], w: 150, h: 44, look: 'quiet', text: '取 消' },
    btn_ok: { at: [230, 274], w: 166, h: 44, look: 'main', text: '确 定' },
  },
});

/** Bids for something that is up for auction, or buys it outright. */
export class PaimaiJingPaiAlert extends withSkin(PopUpBase, PaimaiJingPaiAlertSkin) {
  totalPrice = 0;
  /** The listing as others have changed it since the window opened. */
  private changed?: PaimaiProduct;
  private looking = 0;

  private get product(): PaimaiProduct {
    const told = bidding.neededBy(this);
    return this.changed && String(this.changed.productId) === String(told.productId) ? this.changed : told;
  }
  private get buysOut(): boolean {
    return bidding.toldTo(this)[1] === PaimaiData.BUY_TYPE_2;
  }

  protected override myCreated(): void {
    this.showRect();
    this.listen(this.txt_bid, 'blur', () => this.settleBid());
    this.addAutoEventListener(() => this.txt_bid.setFocus(), this.img_bid);
    this.addAutoEventListener(this.closeUI, this.btn_cancel);
    this.addAutoEventListener(this.confirm, this.btn_ok);
    this.eachSecond(() => this.showKey());
    this.hear(gd.bag, { items: this.showHeld });
    this.hear(gd.paimai, { lists: change => change && this.follow(change) });
  }

  /** Others bid as well: the price goes with them, and the window with what they buy. */
  private follow({ type, productInfo }: In<131003>): void {
    const { productId } = this.product;
    const offered = String(this.firstBid);
    if (String(productInfo.productId) !== String(productId)) return;
    if (type === GONE) {
      ncm.err('该拍品已成交或下架');
      return this.closeUI();
    }
    const typed = this.txt_bid.text;
    this.changed = productInfo;
    this.refr();
    if (typed !== offered) this.txt_bid.text = typed;
    clock.cancel(this.looking);
    this.looking = this.after(LOOK, () => {
      this.looking = 0;
      this.showKey();
    });
    this.showKey();
  }
  /** Time runs out while the player thinks. */
  private showKey(): void {
    this.btn_ok.enabled = !this.looking && phaseOf(this.product).phase !== 'over';
  }
  /** What is offered to him: more than the last bid, or the price of the list while nobody has bid. */
  private get firstBid(): number {
    const { product } = this;
    return priceOf(product) + (product.bidderList?.length ? 1 : 0);
  }

  override refr(): void {
    const { product, buysOut } = this;
    const terms = termsOf(product);
    const money = moneyOf(product);
    const isFree = !buysOut && terms[Term.free] === 1;
    for (const image of [this.img_now, this.img_step, this.img_total, this.img_free, this.img_bid, this.img_once])
      image.source = CommonUtils.getMoneyIcon(money);
    this.txt_title.text = buysOut ? '购买' : '竞拍';
    this.grp_fixed.visible = !buysOut && !isFree;
    this.grp_free.visible = isFree;
    this.grp_once.visible = buysOut;
    const now = priceOf(product);
    const step = product.bidderList?.length ? (terms[Term.step] ?? 0) : 0;
    const isLeading = String(product.maxBidder) === String(gd.player.uid);
    this.totalPrice = buysOut ? buyoutOf(product) - (isLeading ? product.curBiddingPrice : 0) : now + step;
    this.txt_now.text = now;
    this.txt_step.text = step;
    this.txt_free.text = now;
    this.txt_bid.text = this.firstBid;
    this.item.data = goodsRecord(product.itemBean, { notip: true });
    showName(this.txt_name, product.itemBean);
    this.showHeld();
    this.showKey();
  }
  private showHeld(): void {
    const { product } = this;
    for (const label of [this.txt_total, this.txt_once]) showPrice(label, this.totalPrice, moneyOf(product));
    this.txt_owned.text = `（已拥有${gd.bag.getCount(product.itemBean?.itemId ?? 0)}个）`;
  }

  /** Puts a typed bid right. False: it is too low. */
  private settleBid(): boolean {
    const bid = this.txt_bid.text.trim() === '' ? Number.NaN : Number(this.txt_bid.text);
    if (Number.isNaN(bid)) {
      ncm.err('请输入数字！');
      this.txt_bid.text = 0;
    } else if (bid >= MOST) this.txt_bid.text = MOST - 1;
    if (bid >= priceOf(this.product)) return true;
    if (!Number.isNaN(bid)) ncm.err(TOO_LOW);
    return false;
  }

  private confirm(): void {
    if (this.grp_free.visible) return this.bidFreely();
    const { product, totalPrice } = this;
    const money = moneyOf(product);
    if (gd.bag.getCount(money) < totalPrice) ncm.err(`${cm.item[money]?.[Item.name] ?? ''}不足`);
    else if (this.buysOut) BourseModel.ins().send13(product.productId, 1);
    else BourseModel.ins().send12(false, product.productId, totalPrice);
    this.closeUI();
  }

  /** A bid that reaches the seller's price for an outright sale may end the auction. */
  private bidFreely(): void {
    if (!this.settleBid()) return;
    const { product } = this;
    const { productId, banPrice } = product;
    const bid = this.txt_bid.numberOr(0);
    if (!banPrice || bid < banPrice) {
      BourseModel.ins().send12(false, productId, bid);
      return this.closeUI();
    }
    askToBuyOut(() => {
      bidInTime(product, () => BourseModel.ins().send13(productId, 1));
      this.closeUI();
    });
  }
}
