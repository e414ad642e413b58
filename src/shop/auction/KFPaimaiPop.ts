import type { Cell, Table } from '../../config/cm';
import { splitNum } from '../../config/split';
import { question } from '../../core/Answer';
import { auctionHouse } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { DAY } from '../../core/time';
import { ItemRenderer } from '../../engine/List';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { BourseModel } from '../../net/modules/BourseModel';
import { helpKey, offerHelp } from '../../ui/help';
import { PopUpBase } from '../../ui/PopUpBase';
import { DateUtil } from '../../util/DateUtil';
import { ink } from '../../util/logic/colours';
import { goodsRecord, showName } from './goods';
import { timeText } from './ListingRow';
import { crossAuctionTime, PaimaiRadio } from './PaimaiData';
import { bidInTime, canBid, type PaimaiProduct, priceOf, Term, termsOf } from './terms';

declare module '../../config/cm' {
  interface Cm {
    /** Goods of all servers: the days on which they are offered, and three steps of a bid. */
    kfpaima: Table<{ startday: number; overday: number; add: Cell }>;
  }
}
const RULES = 2593;
const HELP = 1220;
/** Before a bid in the auction of all servers; can be ticked away. */
const askToBid = question<[price: number]>(206);
const W = 536;
const CROSS_SERVER = 32;

const add = (at: number) => ({ look: 'next', at: [268 + at * 88, 55], w: 82, h: 40 }) as const;
const KFPaimaiPopRenderSkin = skin('KFPaimaiPopRenderSkin', {
  frame: 'row',
  w: W,
  h: 102,
  parts: {
    item: { kind: 'item', at: [10, 10] },
    img_join: { source: 'ui:tag', at: [6, 74], w: 68, h: 20, touch: false, text: '已竞拍' },
    txt_name: { kind: 'ticker', at: [82, 10], w: 180, size: 16 },
    txt_start: { at: [82, 38], w: 180, h: 22, valign: 'middle' },
    txt_time: { at: [82, 68], w: 182, h: 22, valign: 'middle' },
    txt_now: { at: [268, 6], w: 256, h: 24, valign: 'middle', style: 'strong' },
    txt_bidder: { at: [268, 30], w: 256, h: 22, valign: 'middle', style: 'small' },
    btn_add0: add(0),
    btn_add1: add(1),
    btn_add2: add(2),
  },
});

/** Something that all servers bid for, with three steps to go beyond the present price. */
class KFPaimaiPopRender extends withSkin(ItemRenderer<PaimaiProduct>, KFPaimaiPopRenderSkin) {
  private get steps(): number[] {
    return splitNum(cm.kfpaima[this.data?.bourseSystemCfgId ?? 0]?.add);
  }

  protected override createChildren(): void {
    for (const [at, button] of [this.btn_add0, this.btn_add1, this.btn_add2].entries())
      button.on('tap', () => this.askBid(this.data!, this.steps[at] ?? 0));
  }

  protected override dataChanged(): void {
    const product = this.data;
    if (!product) return;
    const start = termsOf(product)[Term.start] ?? 0;
    const { maxBidderName: bidder } = product;
    this.item.data = goodsRecord(product.itemBean, { from: CROSS_SERVER });
    showName(this.txt_name, product.itemBean);
    this.img_join.visible = product.hasjoin ?? false;
    this.txt_start.text = `起拍价：${start}`;
    this.txt_now.text = `当前价：${bidder ? product.curBiddingPrice : priceOf({ ...product, curBiddingPrice: 0 })}`;
    this.txt_bidder.text = `竞拍人：${bidder ? `s${product.maxBidderSid}·${bidder}` : '无'}`;
    for (const [at, button] of [this.btn_add0, this.btn_add1, this.btn_add2].entries()) button.label = `+${this.steps[at] ?? 0}`;
    this.tick();
  }

  /** A second has passed. */
  tick(): void {
    if (!this.data) return;
    const { text, isCalm } = timeText(this.data);
    this.txt_time.text = text;
    this.txt_time.color = isCalm ? ink.plain : ink.bad;
    for (const button of [this.btn_add0, this.btn_add1, this.btn_add2]) button.enabled = canBid(this.data);
  }

  /** Asks before each bid, until the player wants no more questions. */
  private askBid(product: PaimaiProduct, step: number): void {
    const price = product.curBiddingPrice + step;
    const bid = () => bidInTime(product, () => BourseModel.ins().send12(true, product.productId, price));
    if (!gd.paimai.kfTips) return bid();
    askToBid.untilTicked(() => (gd.paimai.kfTips = false), bid, price);
  }
}

const KFPaimaiPopSkin = skin('KFPaimaiPopSkin', {
  frame: 'window',
  title: '跨服拍卖',
  w: 784,
  h: 560,
  parts: {
    btn_close: {},
    img_side: { source: 'resource/jpg/kf_paimai.png', at: [16, 62], w: 200, h: 482 },
    img_words: { source: 'ui:inset', at: [16, 62], w: 200, h: 482 },
    img_shade: { source: 'ui:inset', at: [16, 62], w: 200, h: 482 },
    txt_time: { at: [28, 76], w: 176, h: 52, align: 'center', pitch: 24 },
    txt_rules: { kind: 'longText', at: [28, 140], w: 176, h: 340, pitch: 22 },
    btn_refresh: { at: [28, 490], w: 84, h: 40, look: 'quiet', text: '刷新' },
    btn_help: { ...helpKey, right: 40, top: 3 },
    scro_list: { at: [232, 62], w: W, h: 482 },
    list: { kind: 'list', in: 'scro_list', cell: KFPaimaiPopRender, layout: vertical({ gap: 6 }), empty: '眼下没有跨服拍品' },
  },
});

/** What is offered today: first what the player has bid on. */
export function offeredToday(products: readonly PaimaiProduct[]): PaimaiProduct[] {
  const isOffered = ({ bourseSystemCfgId: id }: PaimaiProduct) => {
    const row = id ? cm.kfpaima[id] : undefined;
    return !!row && row.startday <= gd.serv.openDay && gd.serv.openDay <= row.overday;
  };
  const rank = ({ hasjoin, bourseSystemCfgId: id }: PaimaiProduct) => (hasjoin ? 0 : 1e9) + id;
  return products.filter(isOffered).sort((one, other) => rank(one) - rank(other));
}

/** The auction of all servers. */
export class KFPaimaiPop extends withSkin(PopUpBase, KFPaimaiPopSkin) {
  protected override myCreated(): void {
    auctionHouse.close();
    this.addAutoEventListener(this.ask, this.btn_refresh);
    offerHelp(this, this.btn_help, HELP);
    this.eachSecond(() => {
      this.showTime();
      for (const cell of this.list.cells as KFPaimaiPopRender[]) cell.tick();
    });

    this.hear(gd.paimai, {
      lists: () => {
        const products = gd.paimai.paimaiListData ?? [];
        this.list.data = offeredToday(products);
        this.scro_list.scrollV = 0;
      },
    });
  }

  override refr(): void {
    this.txt_rules.html = cm.lang[RULES] ?? '';
    this.ask();
    this.showTime();
  }
  private ask(): void {
    BourseModel.ins().send1(PaimaiRadio.KFP, 0, 0);
  }

  /** Of several days only the rest of this one is told. */
  private showTime(): void {
    const [, end = 0] = crossAuctionTime();
    const left = Math.max(0, DateUtil.leftServerTime(end));
    const today = left > DAY ? left % DAY : left;
    this.txt_time.text = `活动倒计时：\n${(left > DAY && DateUtil.getLeftTimeStr2(today)) || DateUtil.getLeftTimeStr3(today)}`;
  }
}
