import type { Cell } from '../../config/cm';
import { Item, type ItemRow } from '../../config/item';
import type { StoreRow } from '../../config/rows';
import { splitNum } from '../../config/split';
import { purchase, waysToGet } from '../../core/doors';
import { GameEvent, GameEventCenter, type IEventListener } from '../../core/GameEventCenter';
import { cm, gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { tile, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { StoreModel } from '../../net/modules/StoreModel';
import { CommonUtils } from '../../util/CommonUtils';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { ink } from '../../util/logic/colours';
import type { WayVo } from '../../util/WayVo';
import { PopUpBase } from '../PopUpBase';
import { priceText } from '../priceText';
import { met } from '../words';
import { goodsOf } from './StoreBuyItemAlert';

declare module '../../config/rows' {
  interface StoreRow {
    /** How many pieces one purchase brings. */
    count?: number;
    /** Why the row can't be bought while its condition fails. */
    showText2?: string;
  }
  interface WayGeterRow {
    /** Store rows that sell the item. */
    storeId?: Cell;
  }
}

const WIDTH = 400;
const INNER = WIDTH - 40;
/** What is higher is scrolled: the cross must stay on the screen of a phone. */
const MOST = 520;
/** The row of ways for items without one of their own. */
const USUAL_WAYS = 2155;
const COMBINED_SKILL_BOOK = 10005;

const BuyRowSkin = skin('ZWayGetOfBuyItemSkin', {
  frame: 'row',
  w: INNER,
  h: 80,
  parts: {
    item: { kind: 'item', at: [10, 10] },
    txt_name: { kind: 'ticker', style: 'strong', at: [80, 7], w: 130 },
    img_costIcon: { at: [80, 32], w: 22, h: 22 },
    txt_cost: { at: [106, 32], size: 15 },
    grp_num: { at: [166, 27] },
    input_buy: { in: 'grp_num', digits: true, maxChars: 4, align: 'center', w: 62, h: 30 },
    txt_waring: { at: [80, 56], size: 13 },
    buy_condition: { kind: 'label', at: [216, 61], w: 134, align: 'right', size: 13, color: '#FF7A66' },
    btn_buy: { right: 10, verticalCenter: 0, text: '购买', look: 'next', w: 100, h: 40 },
    buy_hint: { kind: 'image', source: 'h_hint', at: [INNER - 20, 16], w: 12, h: 12, visible: false, touch: false },
  },
});

/** A store row that sells the item. */
class ZWayGetOfBuyItemRender extends withSkin(ItemRenderer<{ storeId: number }>, BuyRowSkin) implements IEventListener {
  private storeCfg: StoreRow | undefined;
  private buyNum = 1;
  private buyMax = -1;
  private ofBook = false;

  protected override createChildren(): void {
    GameEventCenter.addListener(GameEvent.STORE_ROW_LEFT, this);
    this.btn_buy.on('tap', this.onClickHandler, this);
    this.input_buy.on('change', () => {
      this.buyNum = Math.max(1, this.input_buy.numberOr(1));
      this.updateCostNum();
    });
  }

  protected override dataChanged(): void {
    const row = cm.store[this.data?.storeId ?? 0];
    this.storeCfg = row;
    if (!row) return;
    const goods = goodsOf(row);
    this.item.data = goods;
    this.txt_name.text = goods?.config?.[Item.name];
    this.buyNum = row.count || 1;
    this.input_buy.text = this.buyNum;
    this.img_costIcon.source = CommonUtils.getMoneyIcon(row.moneyType);
    const closed = Boolean(row.showText2) && !Logic.checkCondition(row.buyCondition);
    this.buy_condition.visible = closed;
    this.buy_condition.text = row.showText2;
    this.txt_waring.visible = false;
    this.grp_num.visible = !closed;
    this.sellsBook(goods?.itemId === COMBINED_SKILL_BOOK);
    this.updateCostNum();
    StoreModel.ins().send5(row.id);
  }

  /** While a row sells the book of the combined skill, no further ways are opened. */
  private sellsBook(now: boolean): void {
    if (now !== this.ofBook) CommonUtils.isHejiSkillBook = this.ofBook = now;
  }

  private get limited(): boolean {
    return gd.store.getLimitCount(this.storeCfg) !== -1;
  }

  /** The zone told how often a row can still be bought. */
  centerEventHandler(_event: number, data?: unknown): void {
    const { storeId, maxCount } = data as { storeId: number; maxCount: number };
    if (storeId !== this.storeCfg?.id) return;
    const { limited } = this;
    this.buyMax = maxCount;
    this.btn_buy.enabled = !limited || maxCount > 0;
    this.txt_waring.visible = limited;
    this.grp_num.visible = !limited && !this.buy_condition.visible;
    if (limited) this.txt_waring.html = `今日还可购买${met(maxCount, maxCount > 0)}次`;
    const { callDragonItem } = gd.boss;
    const calls = splitNum(this.storeCfg!.itemId)[0] === callDragonItem && gd.angler.dragoncCallHint;
    this.buy_hint.visible = !!calls && this.btn_buy.enabled && Logic.checkCondition(this.storeCfg!.buyCondition);
  }

  private updateCostNum(): void {
    const { storeCfg, txt_cost } = this;
    if (!storeCfg) return;
    const total = this.buyNum * gd.store.priceToday(storeCfg);
    txt_cost.text = priceText(total, storeCfg.moneyType);
    txt_cost.color = gd.bag.getCount(storeCfg.moneyType, true) >= total ? ink.good : ink.bad;
  }

  private onClickHandler(): void {
    const { storeCfg } = this;
    if (!storeCfg) return;
    if (this.limited) purchase.open({ storeId: storeCfg.id, initNum: storeCfg.count || 1, limitNum: this.buyMax });
    else gd.store.commonBuy(storeCfg, this.buyNum);
  }

  override dispose(): void {
    GameEventCenter.removeListener(GameEvent.STORE_ROW_LEFT, this);
    this.sellsBook(false);
    super.dispose();
  }
}

const WayRowSkin = skin('ZWayGetOfWayItemSkin', {
  frame: 'row',
  w: 176,
  h: 50,
  parts: {
    img_icon: { at: [8, 9], w: 32, h: 32, touch: false },
    txt_way: { at: [46, 0], w: 104, h: 50, valign: 'middle', size: 15, color: '#F4EAD3' },
    img_go: { right: 8, verticalCenter: 0, w: 16, h: 16, source: 'ui:arrow.right', touch: false },
    img_best: { right: 0, top: 0, w: 36, h: 16, touch: false, text: '推荐' },
  },
});

/** A way to get the item: a tap follows it. */
export class ZWayGetOfWayItemRender extends withSkin(ItemRenderer<WayVo>, WayRowSkin) {
  protected override createChildren(): void {
    this.on('tap', () => Logic.goWay(this.data!));
  }

  protected override dataChanged(): void {
    const way = this.data;
    this.shining = !!way.recommend;
    this.img_icon.source = String(way.icon || '');
    this.txt_way.text = way.txt;
    this.img_best.source = way.recommend ? 'ui:tag' : null;
    this.filter = way.condOK ? null : 'grey';
  }
}

const ZWayGetSkin = skin('ZWayGetDialogSkin', {
  frame: 'dialog',
  title: '获取途径',
  w: WIDTH,
  h: 300,
  parts: {
    scro_all: { at: [20, 62], w: INNER, h: MOST },
    grp_all: { in: 'scro_all', layout: vertical({ gap: 14 }) },
    grp_itemInfo: { in: 'grp_all', w: INNER, h: 60 },
    grp_itemGrid: { in: 'grp_itemInfo' },
    item: { kind: 'item', in: 'grp_itemGrid' },
    txt_itemName: { in: 'grp_itemInfo', at: [72, 0], w: 280, h: 60, valign: 'middle', size: 18 },
    grp_buyInfo: { in: 'grp_all' },
    list_buy: { in: 'grp_buyInfo', cell: ZWayGetOfBuyItemRender, layout: vertical({ gap: 6 }) },
    grp_wayInfo: { in: 'grp_all', layout: vertical({ gap: 8 }) },
    txt_ways: { in: 'grp_wayInfo', style: 'dim', text: '前往获取' },
    list_way: { in: 'grp_wayInfo', cell: ZWayGetOfWayItemRender, layout: tile({ columns: 2, gap: 8 }) },
  },
});

/** Tells where an item can be bought, and which features give it. */
export class ZWayGetDialog extends withSkin(PopUpBase, ZWayGetSkin) {
  private get row(): ItemRow | undefined {
    return cm.item[Number(waysToGet.toldTo(this)[1])];
  }

  protected override myCreated(): void {
    this.list_buy.selectable = this.list_way.selectable = false;

    this.hear(gd.store, { list: this.updateInfo, row: this.updateInfo });
  }

  override refr(): void {
    this.updateInfo();
  }

  private updateInfo(): void {
    const { row } = this;
    const ways = cm.wayGeter[row?.[Item.wayGeter] || USUAL_WAYS];
    const sellers = splitNum(ways?.storeId).filter(id => cm.store[id]);
    this.list_buy.data = sellers.map(storeId => ({ storeId }));
    this.list_way.data = Logic.getWayVos(ways) ?? [];
    this.grp_buyInfo.visible = sellers.length > 0;
    this.grp_itemInfo.visible = sellers.length === 0;
    this.grp_wayInfo.visible = this.list_way.data.length > 0;
    this.item.data = row && { itemId: row[Item.id], config: row };
    this.txt_itemName.text = row?.[Item.name];
    this.txt_itemName.color = Html.getItemColor(row?.[Item.quality] ?? 0);
    this.setDisplay();
  }

  /** The dialog is as high as what it shows. */
  private setDisplay(): void {
    this.scro_all.height = Math.min(this.grp_all.height, MOST);
    this.height = this.scro_all.y + this.scro_all.height + 20;
    this.takePlace();
  }
}
