import { hubPage } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { type RadioButton, RadioGroup } from '../../engine/Button';
import { ItemRenderer } from '../../engine/List';
import { horizontal, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { type Tab, WidePop } from '../../ui/TabbedPop';
import { UIBase } from '../../ui/UIBase';
import { CommonUtils } from '../../util/CommonUtils';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { auctionTips, blackMarket, crossAuction } from '../doors';
import { PaimaiAllBaiTanPop } from '../stalls/PaimaiAllBaiTanPop';
import { PaimaiMyBaiTanPop } from '../stalls/PaimaiMyBaiTanPop';
import { PaimaiMyDoingPop, PaimaiWorldPop, SUB_PAGE } from './listings';
import { PaimaiRadio } from './PaimaiData';
import { PaimaiMyPutOnPop } from './PaimaiMyPutOnPop';
import { PaimaiRecordPop } from './records';
import { auctionMoney } from './terms';

const AUCTIONS = 591;

const PaimaiCoinRenderSkin = skin('PaimaiCoinRenderSkin', {
  w: 110,
  h: 34,
  parts: {
    img_icon: { at: [0, 5], w: 24, h: 24 },
    txt_count: { at: [30, 0], w: 78, h: 34, valign: 'middle' },
  },
});

/** What the player has of a currency. */
class PaimaiCoinRender extends withSkin(ItemRenderer<number>, PaimaiCoinRenderSkin) {
  protected override dataChanged(): void {
    if (!this.data) return;
    this.img_icon.source = CommonUtils.getMoneyIcon(this.data);
    this.txt_count.text = Html.numToWan(gd.bag.getCount(this.data));
  }
}

/** Where the player's money stands in a column beside the lists. */
const COINS_Y = 372;
/** A tab by its value: its list, its page, and whether the player's money is shown beside it. */
const SUB_TABS: Readonly<Record<number, { kind: number; Page: new () => UIBase; money?: boolean }>> = {
  0: { kind: PaimaiRadio.WORLD, Page: PaimaiWorldPop, money: true },
  1: { kind: PaimaiRadio.UNION, Page: PaimaiWorldPop, money: true },
  2: { kind: PaimaiRadio.MyJingpai, Page: PaimaiMyDoingPop, money: true },
  3: { kind: PaimaiRadio.MyPuton, Page: PaimaiMyPutOnPop },
  4: { kind: PaimaiRadio.Record, Page: PaimaiRecordPop },
  5: { kind: PaimaiRadio.TRX, Page: PaimaiWorldPop, money: true },
  6: { kind: PaimaiRadio.LF, Page: PaimaiWorldPop, money: true },
  7: { kind: PaimaiRadio.All_BaiTan, Page: PaimaiAllBaiTanPop },
  8: { kind: PaimaiRadio.My_BaiTan, Page: PaimaiMyBaiTanPop },
};
/** Which of them each tab of the window has, in their order. */
const SHOWN = [
  [7, 8, 1],
  [0, 1, 5, 6, 2, 3, 4],
] as const;
/** The number under which the open-level table holds them. */
const GATES = 100 * AUCTIONS + 1;

const tab = (value: number, text: string) => ({ kind: 'radio', look: 'topTab', text, value, w: 80, h: 38 }) as const;
const PaimaiSkin = skin('PaimaiSkin', {
  w: SUB_PAGE.w,
  h: 480,
  parts: {
    grp_tabs: { w: 580, h: 38, layout: horizontal({ gap: 4 }) },
    btn_allBaiTan: tab(7, '逛摊位'),
    btn_myBaiTan: tab(8, '我的摊'),
    btn_world: tab(0, '世界'),
    btn_zm: tab(1, '行会'),
    btn_trx: tab(5, '珍品'),
    btn_lf: tab(6, '灵符'),
    btn_my: tab(2, '我的竞拍'),
    btn_shangjia: tab(3, '上架'),
    btn_record: tab(4, '记录'),
    btn_market: { at: [SUB_PAGE.w - 100, 0], w: 100, h: 38, text: '黑市', look: 'next' },
    coinList: { kind: 'list', at: [8, COINS_Y], cell: PaimaiCoinRender, layout: vertical({ gap: 0 }) },
    group_page: { at: [0, 46], ...SUB_PAGE },
  },
});

/** One side of the auction house: its lists, behind a row of tabs. */
export class Paimai extends withSkin(UIBase, PaimaiSkin) {
  private sub: UIBase | null = null;
  private readonly group = new RadioGroup();

  private get tabs(): readonly RadioButton[] {
    const { btn_allBaiTan, btn_myBaiTan, btn_world, btn_zm, btn_trx, btn_lf, btn_my, btn_shangjia, btn_record } = this;
    return [btn_allBaiTan, btn_myBaiTan, btn_world, btn_zm, btn_trx, btn_lf, btn_my, btn_shangjia, btn_record];
  }

  protected override myCreated(): void {
    const shown: readonly number[] = SHOWN[gd.paimai.paimaiOrJishou] ?? [];
    for (const radio of this.tabs) {
      const value = Number(radio.value);
      if (!shown.includes(value) || !Logic.checkShowPageBtn(GATES, value)) continue;
      radio.group = this.group;
      this.grp_tabs.addChild(radio);
    }
    for (const radio of this.tabs) if (radio.parent !== this.grp_tabs) radio.dispose();
    this.group.on('change', radio => this.select(Number(radio.value)));
    this.addAutoEventListener(() => blackMarket.open(), this.btn_market);
    this.coinList.data = auctionMoney().filter(id => cm.item[id]);

    this.hear(gd.bag, { items: () => this.coinList.redraw() });
  }

  override refr(): void {
    const [, , wanted] = hubPage.toldTo(this);
    const values = this.grp_tabs.children.map(radio => Number((radio as RadioButton).value));
    const first = wanted && values.includes(wanted) ? wanted : values[0];
    if (first === undefined) return;
    this.group.selectedValue = first;
    this.select(first);
  }

  private select(value: number): void {
    const { kind, Page, money = false } = SUB_TABS[value]!;
    this.endPage();
    gd.paimai.selectTab = kind;
    this.coinList.visible = money;
    const isLine = Page === PaimaiMyDoingPop;
    this.coinList.layout = isLine ? horizontal({ gap: 12 }) : vertical({ gap: 0 });
    this.coinList.y = isLine ? SUB_PAGE.h + 14 : COINS_Y;
    this.sub = this.group_page.addChild(new Page());
    this.sub.show(this.opd);
  }
  private endPage(): void {
    this.sub?.removeSelf();
    this.sub?.hide();
    this.sub?.preDis();
    this.sub = null;
  }

  override dispose(): void {
    this.endPage();
    super.dispose();
  }
}

/** The auction house and the stalls. */
export class PaimaiPop extends WidePop {
  protected override readonly tabs: Readonly<Record<number, Tab>> = {
    0: { name: '摆摊', page: 'Paimai' },
    1: { name: '寄售', page: 'Paimai' },
  };

  protected override myCreated(): void {
    super.myCreated();
    gd.paimai.paimaiOrJishou = 0;
    crossAuction.close();
    if (gd.paimai.costBackData.length) auctionTips.open();
  }
  protected override onRadioSelected(value: number): void {
    gd.paimai.paimaiOrJishou = value;
    super.onRadioSelected(value);
  }
}

/** Only the side where goods are put up. */
export class JishouPop extends PaimaiPop {
  protected override readonly tabs: Readonly<Record<number, Tab>> = { 1: { name: '寄售', page: 'Paimai' } };
}
