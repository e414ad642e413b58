import { gd } from '../../core/live';
import { DAY } from '../../core/time';
import { ItemRenderer } from '../../engine/List';
import { skin, withSkin } from '../../engine/skin';
import { priceText } from '../../ui/priceText';
import { CommonUtils } from '../../util/CommonUtils';
import { DateUtil } from '../../util/DateUtil';
import { ink } from '../../util/logic/colours';
import { bidding } from '../doors';
import { goodsRecord, showName } from './goods';
import { PaimaiData } from './PaimaiData';
import { buyoutOf, canBid, moneyOf, type PaimaiProduct, phaseOf, priceOf } from './terms';
export const ROW_WIDTH = 616;

/** The columns of a row; `more` room is shared between them. */
const rowParts = (more = 0) =>
  ({
    item: { kind: 'item', at: [6, 4] },
    img_arrow: { at: [46, 38], w: 18, h: 22, touch: false },
    txt_name: { kind: 'ticker', at: [76, 10], w: 150 + more / 3, size: 16 },
    txt_time: { at: [76, 38], w: 150, h: 20, valign: 'middle', size: 13 },
    img_now: { at: [234 + more / 3, 10], w: 22, h: 22 },
    txt_now: { at: [260 + more / 3, 10], w: 92, h: 22, valign: 'middle', style: 'strong' },
    txt_bidder: { at: [236 + more / 3, 38], w: 116, h: 20, valign: 'middle', style: 'small' },
    img_once: { at: [360 + (2 * more) / 3, 22], w: 22, h: 22 },
    txt_once: { at: [386 + (2 * more) / 3, 22], w: 82, h: 22, valign: 'middle', style: 'strong' },
    btn_up: { at: [472 + more, 16], w: 66, h: 36, look: 'next', text: '竞拍' },
    btn_once: { at: [543 + more, 16], w: 66, h: 36, look: 'main', text: '买下' },
  }) as const;
const PaimaiWorldRenderSkin = skin('PaimaiWorldRenderSkin', { frame: 'row', w: ROW_WIDTH, h: 68, parts: rowParts() });

/** How long an auction still lasts, in words. */
export function timeText(product: PaimaiProduct): { text: string; isCalm: boolean } {
  const { phase, left } = phaseOf(product);
  if (phase === 'preparation') return { text: '该商品处于准备时间', isCalm: false };
  if (phase === 'over') return { text: '竞拍结束', isCalm: false };
  const time = left > DAY ? DateUtil.getLeftTimeStr2(left) : DateUtil.getTimeStrHMS(left);
  return { text: `竞拍倒计时：${time}`, isCalm: phase === 'bidding' };
}

/** Something that is up for auction, with the ways to get it. */
export class PaimaiWorldRender extends withSkin(ItemRenderer<PaimaiProduct>, PaimaiWorldRenderSkin) {
  protected override createChildren(): void {
    const open = (kind: number) => () => this.data && bidding.open(this.data, kind);
    this.btn_up.on('tap', open(PaimaiData.BUY_TYPE_1));
    this.btn_once.on('tap', open(PaimaiData.BUY_TYPE_2));
  }

  protected override dataChanged(): void {
    const product = this.data;
    if (!product) return;
    const goods = goodsRecord(product.itemBean);
    this.item.data = goods;
    this.img_arrow.source = CommonUtils.gainNow(goods) ? 'c_bg17' : null;
    showName(this.txt_name, product.itemBean);
    const buyout = buyoutOf(product);
    const money = moneyOf(product);
    this.img_now.source = this.img_once.source = CommonUtils.getMoneyIcon(money);
    this.txt_now.text = priceText(priceOf(product), money);
    this.txt_once.text = buyout ? priceText(buyout, money) : '';
    this.img_once.visible = this.btn_once.visible = buyout > 0;
    const isOwn = String(product.maxBidder) === String(gd.player.uid);
    this.txt_bidder.text = !product.maxBidderName ? '无人出价' : isOwn ? '我领先' : product.maxBidderName;
    this.txt_bidder.color = isOwn && product.maxBidderName ? '#62E06A' : product.hasjoin ? '#FF7A66' : '#9AA7A3';
    this.tick();
  }

  /** A second has passed. */
  tick(): void {
    if (!this.data) return;
    const { text, isCalm } = timeText(this.data);
    this.txt_time.text = text.replace('竞拍倒计时：', '');
    this.txt_time.color = isCalm ? ink.plain : ink.bad;
    this.btn_up.enabled = this.btn_once.enabled = canBid(this.data);
  }
}

/** The same where nothing stands beside the list. */
const MORE = 126;
const WideRowSkin = skin('PaimaiWideRowSkin', { frame: 'row', w: ROW_WIDTH + MORE, h: 68, parts: rowParts(MORE) });
export class PaimaiWideRow extends withSkin(PaimaiWorldRender, WideRowSkin) {}
