import { gd, ncm } from '../../core/live';
import { present } from '../../core/present';
import { clock } from '../../engine/clock';
import { ItemRenderer } from '../../engine/List';
import { horizontal, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import type { Long } from '../../net/Long';
import { StallModel } from '../../net/modules/StallModel';
import { cellOf } from '../../ui/item/cells';
import { PopUpBase } from '../../ui/PopUpBase';
import { UIBase } from '../../ui/UIBase';
import { CommonUtils } from '../../util/CommonUtils';
import { ink } from '../../util/logic/colours';
import { CHARMS, goodsRecord, showName, showPrice } from '../auction/goods';
import { SUB_PAGE } from '../auction/listings';
import type { StallGoods, StallInfo } from '../auction/PaimaiData';
import { stallGoods } from '../doors';
import { moneyParts, showMoney, wireMoney } from './money';
import { PLACES } from './PaimaiMyBaiTanPop';

const ALL_STALLS = 2;
/** Origin of goods beside whose tooltip the worn piece stands. */
const ON_SALE = 32;

/** Small, so that a whole shelf fits into a row. */
class BaiTanEquipRender extends cellOf({ size: 39 }) {}

const isOwn = ({ rid }: StallInfo): boolean => String(rid) === String(gd.player.uid);
const titleOf = (stall: StallInfo): string => (isOwn(stall) ? '我的摊位' : `${stall.name || '匿名'}的摊位`);

const PaimaiAllBaiTanRenderSkin = skin('PaimaiAllBaiTanRenderSkin', {
  frame: 'row',
  w: SUB_PAGE.w,
  h: 84,
  parts: {
    txt_title: { at: [16, 8], w: 400, h: 22, valign: 'middle', style: 'strong' },
    txt_more: { at: [SUB_PAGE.w - 116, 8], w: 100, h: 22, align: 'right', valign: 'middle', style: 'small', text: '进去看看 ›' },
    list_goods: { at: [16, 36], cell: BaiTanEquipRender, layout: horizontal({ gap: 12 }) },
  },
});

/** A stall and its shelf. */
class PaimaiAllBaiTanRender extends withSkin(ItemRenderer<StallInfo>, PaimaiAllBaiTanRenderSkin) {
  protected override createChildren(): void {
    this.touchArea = true;
    this.on('tap', () => this.data && stallGoods.open(this.data));
  }
  protected override dataChanged(): void {
    const stall = this.data;
    this.txt_title.text = titleOf(stall);
    this.txt_title.color = isOwn(stall) ? ink.good : '#F4EAD3';
    const goods = present(stall.items).map(({ itemBean }) => goodsRecord(itemBean, { from: ON_SALE }));
    this.list_goods.data = [...goods, ...Array.from({ length: Math.max(0, PLACES - goods.length) }, () => goodsRecord(null))];
  }
}

const PaimaiAllBaiTanPopSkin = skin('PaimaiAllBaiTanPopSkin', {
  ...SUB_PAGE,
  parts: {
    ...moneyParts,
    img_money: { ...moneyParts.img_money, at: [0, 399] },
    txt_money: { ...moneyParts.txt_money, at: [32, 390] },
    btn_store: { ...moneyParts.btn_store, at: [672, 394] },
    scro_list: { w: SUB_PAGE.w, h: 380 },
    list: { kind: 'list', in: 'scro_list', cell: PaimaiAllBaiTanRender, empty: '集市上还没有人摆摊', layout: vertical({ gap: 6 }) },
  },
});

/** All stalls that are open. */
export class PaimaiAllBaiTanPop extends withSkin(UIBase, PaimaiAllBaiTanPopSkin) {
  protected override myCreated(): void {
    wireMoney(this);

    this.hear(gd.paimai, { stalls: this.showStalls });
    this.hear(gd.bag, { items: () => showMoney(this) });
  }
  override refr(): void {
    StallModel.ins().send1(ALL_STALLS);
    showMoney(this);
    this.showStalls();
  }
  private showStalls(): void {
    const { allBaiTanData: stalls = [] } = gd.paimai;
    this.list.data = stalls;
  }
}

const W = 460;
const PaimaiBaiTanListItemSkin = skin('PaimaiBaiTanListItemSkin', {
  frame: 'row',
  w: W,
  h: 68,
  parts: {
    item: { kind: 'item', at: [8, 4] },
    txt_name: { kind: 'ticker', at: [80, 12], w: 220, size: 16 },
    img_money: { at: [80, 38], w: 22, h: 22 },
    txt_price: { at: [106, 37], w: 150, h: 24, valign: 'middle' },
    btn_buy: { at: [350, 14], w: 98, h: 40, look: 'main', text: '购 买' },
  },
});

interface Offered extends StallGoods {
  rid: Long;
}

/** Something on a stall, with its price. */
class PaimaiBaiTanListItem extends withSkin(ItemRenderer<Offered>, PaimaiBaiTanListItemSkin) {
  protected override createChildren(): void {
    this.btn_buy.on('tap', () => {
      const lid = this.data?.itemBean?.lid;
      if (lid) StallModel.ins().send7(this.data!.rid, lid);
    });
  }
  protected override dataChanged(): void {
    this.item.data = goodsRecord(this.data.itemBean);
    showName(this.txt_name, this.data.itemBean);
    this.img_money.source = CommonUtils.getMoneyIcon(CHARMS);
    showPrice(this.txt_price, this.data.price.toNumber(), CHARMS);
  }
}

const PaimaiBaiTanListAlertSkin = skin('PaimaiBaiTanListAlertSkin', {
  frame: 'dialog',
  title: '',
  w: W + 40,
  h: 460,
  parts: {
    txt_title: {},
    scro_list: { at: [20, 64], w: W, h: 376 },
    list: { kind: 'list', in: 'scro_list', cell: PaimaiBaiTanListItem, empty: '货架上已空空如也', layout: vertical({ gap: 6 }) },
  },
});

/** So long goods lie in another place before they can be bought: they may have come under the finger. */
const LOOK = 500;

/** What a stall sells. It closes with the stall. */
export class PaimaiBaiTanListAlert extends withSkin(PopUpBase, PaimaiBaiTanListAlertSkin) {
  private shelf = '';
  private looking = 0;

  protected override myCreated(): void {
    this.hear(gd.bag, { items: () => this.list.redraw() });
    this.hear(gd.paimai, {
      stalls: () => {
        const stall = gd.paimai.allBaiTanData?.find(one => String(one.rid) === String(this.stall?.rid));
        if (stall) return this.showGoods(stall);
        ncm.err('摊主已收摊');
        this.closeUI();
      },
    });
  }

  private get stall(): StallInfo | undefined {
    return stallGoods.toldTo(this)[0];
  }

  override refr(): void {
    if (this.stall) this.showGoods(this.stall);
  }
  private showGoods(stall: StallInfo): void {
    const goods = present(stall.items).map(one => ({ ...one, rid: stall.rid }));
    const shelf = goods.map(({ itemBean }) => itemBean?.lid).join();
    if (this.shelf && shelf !== this.shelf) {
      this.list.touchChildren = false;
      clock.cancel(this.looking);
      this.looking = this.after(LOOK, () => (this.list.touchChildren = true));
    }
    this.shelf = shelf;
    this.txt_title.text = titleOf(stall);
    this.list.data = goods;
  }
}
