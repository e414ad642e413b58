import { Item } from '../../../../config/item';
import type { ActivityRow, StoreRow } from '../../../../config/rows';
import { splitText } from '../../../../config/split';
import { purchase } from '../../../../core/doors';
import { gd } from '../../../../core/live';
import { ItemRenderer } from '../../../../engine/List';
import { horizontal, tile } from '../../../../engine/layouts';
import { type Part, skin, withSkin } from '../../../../engine/skin';
import { StoreModel } from '../../../../net/modules/StoreModel';
import { flyFrom } from '../../../../ui/flyToBag';
import { showClosed, showPrice } from '../../../../ui/yuanButton';
import { BoxUtil } from '../../../../util/BoxUtil';
import { CommonUtils } from '../../../../util/CommonUtils';
import { Html } from '../../../../util/Html';
import { ActivityPage } from '../../ActivityPage';
import { ALWAYS } from '../../Countdown';
import { enough } from '../../enough';
import { headParts, PAGE } from '../../head';
import { showWords } from '../../packs/showWords';
import { type Tab, TabRender } from '../../TabRender';
import { exchangeState } from './exchangeState';

/** Two lines of cards fill a page. */
export const CARD = { w: 145, h: 167 } as const;
export const exchangeCardParts = {
  txt_name: { at: [6, 3], w: 133, h: 22, align: 'center', valign: 'middle' },
  item: { kind: 'item', at: [42, 26] },
  txt_limit: { at: [4, 87], w: 137, h: 18, size: 13, align: 'center', valign: 'middle' },
  img_money: { at: [38, 105], w: 22, h: 22, touch: false },
  txt_price: { at: [64, 104], w: 78, h: 24, valign: 'middle' },
  btn_buy: { at: [20, 130], w: 105, h: 32, look: 'main' },
} as const satisfies Record<string, Part>;

/** What a store takes for one of its goods. */
export class ActivityMergeStoreRender extends withSkin(
  ItemRenderer<StoreRow>,
  skin('ActivityMergeStoreCardSkin', { frame: 'row', ...CARD, parts: exchangeCardParts }),
) {
  protected override createChildren(): void {
    this.btn_buy.on('tap', () => this.data && this.buy(this.data));
  }

  /** Several pieces are counted first. */
  protected buy(row: StoreRow): void {
    const { most, left } = exchangeState(row);
    if (most === 1 || (left !== -1 && left <= 1)) gd.store.commonBuy(row, 1);
    else purchase.open({ storeId: row.id, initNum: row.count || 1, limitNum: most });
  }

  protected override dataChanged(): void {
    const row = this.data;
    if (!row) return;
    const [goods] = BoxUtil.getItemOrBox(row.itemId);
    this.item.data = goods;
    this.txt_name.text = goods?.config?.[Item.name];
    const price = gd.store.getStoreItemPrice(row);
    this.img_money.source = CommonUtils.getMoneyIcon(row.moneyType);
    this.txt_price.html = enough(Html.costToWan(price), gd.bag.getCount(row.moneyType, true) >= price);
    const { left, words } = exchangeState(row);
    this.txt_limit.html = enough(words, left !== 0);
    if (left === 0) showClosed(this.btn_buy, '已告罄');
    else showPrice(this.btn_buy, '兑 换');
  }
}

/** Up to four currencies stand in the line below the head, the main one last. */
const SLOTS = [494, 384, 274, 164] as const;
const money = (x: number) =>
  ({
    icon: { kind: 'image', at: [x, 100], w: 28, h: 28, touch: false },
    count: { kind: 'label', at: [x + 32, 100], w: 78, h: 28, valign: 'middle' },
  }) as const;
const [first, second, third, fourth] = SLOTS.map(money) as [
  ReturnType<typeof money>,
  ReturnType<typeof money>,
  ReturnType<typeof money>,
  ReturnType<typeof money>,
];

const storePageParts = (cell: NonNullable<Part['cell']>) =>
  ({
    ...headParts,
    img_title: { at: [16, 8], w: 156, h: 36, touch: false },
    scro_tabs: { at: [0, 95], w: 484, h: 43, sideways: true },
    list_tabs: { in: 'scro_tabs', cell: TabRender, layout: horizontal({ gap: 6 }) },
    money1: first.icon,
    count1: first.count,
    money2: second.icon,
    count2: second.count,
    money3: third.icon,
    count3: third.count,
    money4: fourth.icon,
    count4: fourth.count,
    scro_list: { at: [0, 142], w: 604, h: 342 },
    list: { kind: 'list', in: 'scro_list', cell, layout: tile({ columns: 4, gap: 8 }) },
  }) as const;

/** A store that a page shows, and the currencies that it takes. */
export interface PageStore {
  type: number;
  moneys: readonly number[];
  label: string;
}

/** "store#currency#more…" is one store, "store#currency#label|…" are several behind tabs. */
function storesOf({ param }: Pick<ActivityRow, 'param'>): PageStore[] {
  const entries = splitText(param, '|');
  return entries.map(entry => {
    const [type = '', currency = '', ...others] = splitText(entry);
    if (entries.length > 1) return { type: Number(type), moneys: [Number(currency)], label: others[0] ?? '' };
    return { type: Number(type), moneys: [currency, ...others.slice(0, 3)].map(Number), label: '' };
  });
}

/** Stores of an activity, which take its currencies. */
export class ActivityMergeStore extends withSkin(
  ActivityPage,
  skin('ActivityMergeStoreSkin', { ...PAGE, parts: storePageParts(ActivityMergeStoreRender) }),
) {
  protected override readonly timeLook = ALWAYS;
  protected override readonly rules = () => Number(this.actMsg.param3) || undefined;
  private stores: PageStore[] = [];

  private get store(): PageStore | undefined {
    return this.stores[Math.max(0, this.list_tabs.selectedIndex)];
  }

  protected override myCreated(): void {
    this.hear(gd.store, { list: (type: number) => type === this.store?.type && this.showGoods(), row: this.showBought });
    this.hear(gd.bag, {
      items: () => {
        this.showMoney();
        this.showTabHints();
      },
      money: this.showMoney,
    });
    this.followBag(this.list);
    this.listen(this.list_tabs, 'change', () => this.showStore());
  }

  protected override showPage(): void {
    this.stores = storesOf(this.actMsg);
    this.scro_tabs.visible = this.stores.length > 1;
    this.list_tabs.data = this.scro_tabs.visible ? this.stores.map(({ label }, value): Tab => ({ label, value })) : [];
    this.list_tabs.selectedIndex = 0;
    this.showStore();
  }

  /** The goods come with the store's list. */
  private showStore(): void {
    if (!this.store) return;
    StoreModel.ins().send2(this.store.type);
    this.showGoods();
  }

  private showGoods(): void {
    if (!this.store) return;
    this.list.data = gd.store.shownRows(this.store.type);
    this.showMoney();
    this.showTabHints();
  }
  private showTabHints(): void {
    if (!this.scro_tabs.visible) return;
    for (const [at, { type }] of this.stores.entries()) {
      const cell = this.list_tabs.cells[at];
      if (cell) this.updateHint(cell, gd.activity.checkStoreHintByType(type));
    }
  }

  private showMoney(): void {
    const moneys = this.store?.moneys ?? [];
    const slots = [
      [this.money1, this.count1],
      [this.money2, this.count2],
      [this.money3, this.count3],
      [this.money4, this.count4],
    ] as const;
    for (const [at, [icon, count]] of slots.entries()) {
      const itemId = moneys[at];
      icon.source = itemId ? CommonUtils.getMoneyIcon(itemId) : null;
      count.text = itemId ? Html.numToWan(gd.bag.getCount(itemId, true)) : '';
    }
  }

  private showBought(id?: number): void {
    const cell = (this.list.cells as readonly ActivityMergeStoreRender[]).find(one => one.data?.id === id);
    if (cell) flyFrom(cell.item);
    this.showGoods();
  }
}

/** Goods that are locked say why. */
class ActivityMergeStore1Render extends withSkin(
  ActivityMergeStoreRender,
  skin('ActivityMergeStoreRender1Skin', {
    frame: 'row',
    ...CARD,
    parts: {
      ...exchangeCardParts,
      img_lock: { source: 'ui:glass', ...CARD },
      txt_lock: { at: [8, 94], w: 129, h: 48, align: 'center', valign: 'middle', wrap: true, stroke: 1.4 },
    },
  }),
) {
  protected override dataChanged(): void {
    super.dataChanged();
    if (!this.data) return;
    const { open } = exchangeState(this.data);
    this.img_lock.visible = this.txt_lock.visible = !open;
    this.txt_limit.visible = this.img_money.visible = this.txt_price.visible = open;
    this.txt_lock.html = open ? '' : this.data.showText2;
  }
}

/** The same store, whose rows open one after the other. */
export class ActivityMergeStore1 extends withSkin(
  ActivityMergeStore,
  skin('ActivityMergeStore1Skin', { ...PAGE, parts: storePageParts(ActivityMergeStore1Render) }),
) {
  protected override showPage(): void {
    super.showPage();
    this.txt_name.visible = !this.actMsg.picture;
    showWords(this.img_title, this.actMsg.picture, this.actMsg.picture ? this.actMsg.name : undefined);
  }
}

class ActivityMergeStore2Render extends withSkin(
  ActivityMergeStoreRender,
  skin('ActivityMergeStoreRender2Skin', { frame: 'row', ...CARD, parts: exchangeCardParts }),
) {}

/** The same store with plain cards. */
export class ActivityMergeStore2 extends withSkin(
  ActivityMergeStore,
  skin('ActivityMergeStore2Skin', { ...PAGE, parts: storePageParts(ActivityMergeStore2Render) }),
) {}
