import type { Cell } from '../../config/cm';
import { splitNum } from '../../config/split';
import { cm, gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { ShangguModel } from '../../net/modules/ShangguModel';
import { cellRecord } from '../../ui/item/CellRecord';
import { costLine } from '../../ui/item/UseConsumptionOb';
import { priceText } from '../../ui/priceText';
import { UIBase } from '../../ui/UIBase';
import { plain } from '../../ui/words';
import { showWords, showYuan } from '../../ui/yuanButton';
import { CommonUtils } from '../../util/CommonUtils';
import { DateUtil } from '../../util/DateUtil';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { ink } from '../../util/logic/colours';
import { ancientRefresh } from '../hints';
import type { HoardEntry } from './ShangGuData';

declare module '../../config/rows' {
  interface StoreshangguRow {
    name?: string;
    /** The price before a discount, and the one that is paid. */
    txtprice?: Cell;
    price?: Cell;
    /** Yuan, and the row of the payment. */
    txtrecharge?: number;
    recharge?: number;
    discount?: number;
  }
}

const FOR_MONEY = 2;

const MiZangItemSkin = skin('MiZangItemSkin', {
  frame: 'row',
  w: 145,
  h: 166,
  parts: {
    img_badge: { at: [4, 30], w: 38, h: 18 },
    txt_name: { at: [8, 8], w: 129, style: 'strong', align: 'center' },
    item: { kind: 'item', at: [43, 32] },
    img_old: { at: [14, 98], w: 16, h: 16, alpha: 0.6 },
    txt_old: { at: [32, 96], w: 42, h: 20, valign: 'middle', size: 13, color: '#84949A' },
    rect_old: { kind: 'rect', color: '0x84949A', at: [14, 106], w: 52, h: 1 },
    img_price: { at: [78, 97], w: 18, h: 18 },
    txt_price: { at: [98, 96], w: 42, h: 20, valign: 'middle', bold: true },
    txt_yuan: { at: [8, 96], w: 129, h: 20, align: 'center', valign: 'middle' },
    btn_get: { at: [12, 122], w: 121, h: 36 },
    img_taken: { source: 'ui:seal', at: [30, 122], w: 86, h: 36, text: '已领取', touch: false },
    img_dot: { source: 'h_hint', at: [126, 118], w: 12, h: 12, touch: false },
  },
});

/** An offer: free, for a currency or for money. */
class MiZangItem extends withSkin(ItemRenderer<HoardEntry>, MiZangItemSkin) {
  protected override createChildren(): void {
    this.btn_get.on('tap', this.take, this);
  }

  protected override dataChanged(): void {
    const { cfgId, state, itemId, itemCount } = this.data;
    const row = cm.storeshanggu[cfgId] ?? {};
    const isOpen = state === 0;
    const isFree = !row.sellId;
    this.txt_name.text = row.name;
    this.item.data = cellRecord(itemId, itemCount);
    this.btn_get.visible = isOpen;
    this.img_taken.visible = !isOpen;
    this.img_dot.visible = isOpen && isFree;
    this.img_badge.source = row.discount ? `discount_${row.discount}` : null;
    this.showOld(row.txtprice);
    this.showPrice(row.price);
    const yuan = row.txtrecharge && row.recharge ? row.txtrecharge : undefined;
    this.txt_yuan.visible = yuan !== undefined;
    this.txt_yuan.text = `${yuan}元`;
    this.btn_get.setLook(isFree ? 'main' : 'next');
    if (yuan !== undefined) showYuan(this.btn_get, cm.recharge[row.recharge!]?.rmb ?? yuan);
    else showWords(this.btn_get, row.txtprice ? '购 买' : '领 取');
  }

  private showOld(price: Cell): void {
    const [money = 0, count = 0] = splitNum(price);
    for (const part of [this.img_old, this.txt_old, this.rect_old]) part.visible = Boolean(price);
    if (!price) return;
    this.img_old.source = CommonUtils.getMoneyIcon(money);
    this.txt_old.text = priceText(count, money);
  }
  private showPrice(price: Cell): void {
    const [money = 0, count = 0] = splitNum(price);
    this.img_price.visible = this.txt_price.visible = Boolean(price);
    if (!price) return;
    this.img_price.source = CommonUtils.getMoneyIcon(money);
    this.txt_price.text = priceText(count, money);
    this.txt_price.color = gd.bag.getCount(money, true) < count ? ink.bad : ink.good;
  }

  private take(): void {
    if (!this.data) return;
    const row = cm.storeshanggu[this.data.cfgId];
    if (row?.sellId === FOR_MONEY) Logic.toPayByCfg(cm.recharge[row.recharge ?? 0]);
    else ShangguModel.ins().send2(this.data.cfgId);
  }
}

const MiZangPanelSkin = skin('MiZangPanelSkin', {
  w: 604,
  h: 484,
  parts: {
    itemList: {
      kind: 'list',
      w: 604,
      h: 344,
      scroll: 'down',
      cell: MiZangItem,
      layout: tile({ columns: 4, gap: 8 }),
      empty: '密藏还未开启',
    },
    txt_time: { at: [0, 424], h: 44, valign: 'middle' },
    btn_refresh: { at: [464, 424], w: 140, h: 44, look: 'quiet', text: '刷 新' },
  },
});

/** The ancient store: a few offers that the zone rolls anew, or at once for a price. */
export class MiZangPanel extends withSkin(UIBase, MiZangPanelSkin) {
  /** The player sees the offers for the first time. */
  private isFirst = false;

  protected override myCreated(): void {
    this.addAutoEventListener(() => ShangguModel.ins().send3(), this.btn_refresh);
    this.eachSecond(() => this.showTime());

    this.hear(gd.shanggu, { offers: this.showOffers });
    this.hear(gd.angler, { hints: this.showHint });
    this.followBag(this.itemList);
  }
  override refr(): void {
    this.showOffers();
    if (!gd.shanggu.firstOpen) return;
    gd.shanggu.firstOpen = false;
    gd.angler.redraw();
  }

  private showOffers(): void {
    const { listData, firstOpen } = gd.shanggu;
    if (!listData.length) return;
    this.itemList.data = listData;
    this.showTime();
    if (ancientRefresh()) this.addUseConsumption(costLine(ancientRefresh(), { priceOnly: true }), 290, 432);
    this.isFirst = firstOpen;
    this.showHint();
  }
  private showHint(): void {
    this.updateHint(this.btn_refresh, this.isFirst || gd.angler.miZangRefresh);
  }
  private showTime(): void {
    const left = DateUtil.leftServerTime(gd.shanggu.refTime ?? 0);
    const time = left < 0 ? '' : plain('剩余刷新时间：') + Html.str(DateUtil.getLeftTimeStr3(left), ink.good);
    this.txt_time.html = time;
  }
}
