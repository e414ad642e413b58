import { Item } from '../../config/item';
import { smelting } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { present } from '../../core/present';
import { clock } from '../../engine/clock';
import { ItemRenderer } from '../../engine/List';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { BourseModel } from '../../net/modules/BourseModel';
import type { In } from '../../net/records';
import { DropDown, type Option } from '../../ui/DropDown';
import { cellRecord } from '../../ui/item/CellRecord';
import { type Tab, TabbedPop } from '../../ui/TabbedPop';
import { UIBase } from '../../ui/UIBase';
import { CommonUtils } from '../../util/CommonUtils';
import { Html } from '../../util/Html';
import { showPrice } from './goods';

const POINTS = 13;
const PAGES = 30;
const Family = { common: 1, native: 2 } as const;
const CAREERS: Readonly<Record<number, string>> = { 1: '战', 2: '法', 3: '道' };
const KINDS: readonly Option[] = [
  ['全部', 0],
  ['常用', 1],
  ['特殊', 2],
  ['龙裔', 3],
  ['战神', 4],
  ['魂力', 5],
];

type Offered = NonNullable<NonNullable<In<131023>['itemList']>[number]>;
/** An entry of a page, with the request that the page came from. */
interface Entry {
  equiptype: number;
  page: number;
  sel1: number;
  sel2: number;
  dat: Offered;
}

const W = 604;
const BlackMarketRenderSkin = skin('BlackMarketRenderSkin', {
  frame: 'row',
  w: W,
  h: 68,
  parts: {
    item: { kind: 'item', at: [8, 4] },
    txt_name: { at: [82, 0], w: 200, h: 68, valign: 'middle', size: 16 },
    txt_career: { at: [288, 0], w: 60, h: 68, valign: 'middle', style: 'dim' },
    img_money: { at: [356, 21], w: 26, h: 26 },
    txt_price: { at: [388, 0], w: 90, h: 68, valign: 'middle', style: 'strong' },
    btn_buy: { at: [492, 15], w: 100, h: 38, look: 'main', text: '兑 换' },
  },
});

/** A piece that the black market offers for points. */
class BlackMarketRender extends withSkin(ItemRenderer<Entry>, BlackMarketRenderSkin) {
  protected override createChildren(): void {
    this.btn_buy.on('tap', () => {
      const { equiptype, page, sel1, sel2 } = this.data!;
      BourseModel.ins().send26(equiptype, page, sel1, sel2, this.itemIndex);
    });
  }
  protected override dataChanged(): void {
    if (!this.data) return;
    const { itemId, count, career, price } = this.data.dat;
    const row = cm.item[itemId];
    this.item.data = cellRecord(itemId, count);
    this.txt_name.text = row?.[Item.name] ?? '';
    this.txt_name.color = Html.getItemColor(row?.[Item.quality] ?? 0);
    this.txt_career.text = CAREERS[career] ?? '通用';
    this.img_money.source = CommonUtils.getMoneyIcon(POINTS);
    showPrice(this.txt_price, price, POINTS);
  }
}

const BlackMarketPanelSkin = skin('BlackMarketPanelSkin', {
  w: W,
  h: 484,
  parts: {
    btn_com: { kind: 'radio', look: 'topTab', text: '普通', w: 90, h: 38 },
    btn_native: { kind: 'radio', look: 'topTab', text: '先天', at: [96, 0], w: 90, h: 38 },
    txt_career: { kind: 'button', look: 'quiet', at: [340, 2], w: 126, h: 34, text: '职业 ▾' },
    txt_equip: { kind: 'button', look: 'quiet', at: [476, 2], w: 128, h: 34, text: '类别 ▾' },
    list: {
      kind: 'list',
      at: [0, 48],
      w: W,
      h: 376,
      scroll: 'down',
      cell: BlackMarketRender,
      layout: vertical({ gap: 6 }),
      empty: '这一页没有货',
    },
    txt_my: { at: [0, 440], h: 44, valign: 'middle', style: 'strong' },
    btn_left: { at: [216, 444], w: 44, h: 36, look: 'quiet', text: '‹' },
    txt_page: { at: [264, 440], w: 76, h: 44, align: 'center', valign: 'middle' },
    btn_right: { at: [344, 444], w: 44, h: 36, look: 'quiet', text: '›' },
    txt_way: { kind: 'button', look: 'quiet', at: [464, 440], w: 140, h: 44, text: '获取积分' },
  },
});

/** How a page looks that is about to go, and when one that doesn't come is given up. */
const FADED = 0.5;
const PATIENCE = 3000;

/** Equipment for points, page by page. */
export class BlackMarketPanel extends withSkin(UIBase, BlackMarketPanelSkin) {
  page = 1;
  sel1 = 0;
  sel2 = 0;
  equiptype: number = Family.common;
  /** When the pages were asked for that haven't come. */
  private asked: number[] = [];

  protected override myCreated(): void {
    const turn = (by: number) => () => this.ask({ page: this.page + by });
    this.addAutoEventListener(turn(-1), this.btn_left);
    this.addAutoEventListener(turn(1), this.btn_right);
    this.addAutoEventListener(() => this.choose(Family.common), this.btn_com);
    this.addAutoEventListener(() => this.choose(Family.native), this.btn_native);
    this.addAutoEventListener(() => smelting.open(), this.txt_way);
    const { career: own } = gd.player;
    const careers: Option[] = [
      ['全部', 0],
      ...Object.entries(CAREERS).map(([career, name]) => [name, Number(career)] as const),
      [` ${CAREERS[own] ?? ''}`, own],
    ];
    new DropDown(this, this.txt_career, careers, sel1 => this.ask({ sel1, page: 1 }));
    new DropDown(this, this.txt_equip, KINDS, sel2 => this.ask({ sel2, page: 1 }));

    this.hear(gd.paimai, { blackMarket: (data: In<131023>) => this.showPage(data) });
    this.hear(gd.bag, { money: this.showPoints });
    this.followBag(this.list);
  }

  override refr(): void {
    this.ask({ equiptype: Family.common });
    this.showPoints();
    if (!gd.angler.firstBlackHint) return;
    gd.angler.putOut('firstBlackHint');
  }

  private choose(equiptype: number): void {
    if (equiptype !== this.equiptype) this.ask({ equiptype });
    this.showFamily();
  }
  /** Asks for a page after a choice has changed. */
  private ask(change: Partial<Pick<BlackMarketPanel, 'page' | 'sel1' | 'sel2' | 'equiptype'>>): void {
    Object.assign(this, change);
    this.txt_page.text = `${this.page}/${PAGES}`;
    this.btn_left.enabled = this.page > 1;
    this.btn_right.enabled = this.page < PAGES;
    this.showFamily();
    this.asked = [...this.asked.filter(time => clock.now - time < PATIENCE), clock.now];
    this.list.touchChildren = false;
    this.list.alpha = FADED;
    BourseModel.ins().send22(this.equiptype, this.page, this.sel1, this.sel2);
  }
  private showFamily(): void {
    this.btn_com.selected = this.equiptype === Family.common;
    this.btn_native.selected = this.equiptype === Family.native;
  }

  /** Answers don't tell their page: only that to the last question is shown, and until then nothing can be bought. */
  private showPage({ itemList }: In<131023>): void {
    this.asked.shift();
    if (this.asked.length > 0) return;
    this.list.touchChildren = true;
    this.list.alpha = 1;
    const { equiptype, page, sel1, sel2 } = this;
    const entries = present(itemList).map((dat): Entry => ({ equiptype, page, sel1, sel2, dat }));
    this.list.data = entries;
  }
  private showPoints(): void {
    this.txt_my.text = `我的积分：${gd.bag.getCount(POINTS)}`;
  }
}

/** The page in a window of its own. */
export class BlackMarketPop extends TabbedPop {
  protected override readonly tabs: Readonly<Record<number, Tab>> = { 0: { name: '黑市', page: 'BlackMarketPanel' } };
}
