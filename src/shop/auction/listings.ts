import { Item } from '../../config/item';
import { lists, named, setting, texts } from '../../config/setting';
import { cm, gd } from '../../core/live';
import type { Button } from '../../engine/Button';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { BourseModel } from '../../net/modules/BourseModel';
import { DropDown } from '../../ui/DropDown';
import { followWorn } from '../../ui/item/wornPieces';
import { SideTab } from '../../ui/SideTab';
import { UIBase } from '../../ui/UIBase';
import { Logic } from '../../util/Logic';
import { guildSaleRecords } from '../doors';
import { PaimaiWideRow, PaimaiWorldRender, ROW_WIDTH } from './ListingRow';
import { PaimaiRadio } from './PaimaiData';
import { buyoutOf, endOf, type PaimaiProduct } from './terms';

/** The place of the pages below their tabs. */
export const SUB_PAGE = { w: 744, h: 434 } as const;
/** Under which condition the auction house has a filter for a kind of goods: 1 to 3 for the careers, 7 equipment, 8 items, 9 all others. */
const filters = setting(33902, lists('&', named('kind#condition', texts())));

/** Money and categories stand to the left of the lists. */
const X = 128;

const listParts = {
  scro_list: { at: [X, 0], w: ROW_WIDTH, h: SUB_PAGE.h },
  list: { kind: 'list', in: 'scro_list', cell: PaimaiWorldRender, layout: vertical({ gap: 6 }), empty: '眼下没有拍品' },
} as const;

/** A list of auctions; that of the player's own bids has the whole width, above his money. */
const bidParts = {
  scro_list: { ...listParts.scro_list, at: [0, 0], w: SUB_PAGE.w, h: SUB_PAGE.h - 40 },
  list: { ...listParts.list, cell: PaimaiWideRow },
} as const;

/** What the player has bid on. */
export class PaimaiMyDoingPop extends withSkin(UIBase, skin('PaimaiMyDoingPopSkin', { ...SUB_PAGE, parts: bidParts })) {
  protected override myCreated(): void {
    this.eachSecond(() => {
      for (const cell of this.list.cells as PaimaiWorldRender[]) cell.tick();
    });
    this.hear(gd.paimai, { lists: this.showList });
    followWorn(this, this.list);
  }

  override refr(): void {
    this.ask();
  }
  protected ask(): void {
    this.list.data = [];
    BourseModel.ins().send1(gd.paimai.selectTab, 0, 0);
  }

  protected products(): PaimaiProduct[] {
    return gd.paimai.paimaiListData ?? [];
  }
  protected showList(): void {
    const products = this.products();
    this.list.data = products;
  }
}

const SORT = { h: 32, look: 'quiet' } as const;
const HEADS = { time: '剩余时间', now: '当前价', once: '一口价' } as const;
const PaimaiWorldPopSkin = skin('PaimaiWorldPopSkin', {
  ...SUB_PAGE,
  parts: {
    ...listParts,
    scro_list: { at: [X, 40], w: ROW_WIDTH, h: SUB_PAGE.h - 40 },
    list_select: { at: [0, 0], cell: SideTab, layout: vertical({ gap: 6 }) },
    group_time: { ...SORT, kind: 'button', at: [X, 0], w: 112, text: HEADS.time },
    group_now: { ...SORT, kind: 'button', at: [X + 118, 0], w: 96, text: HEADS.now },
    group_once: { ...SORT, kind: 'button', at: [X + 220, 0], w: 96, text: HEADS.once },
    btn_career: { ...SORT, at: [X + 322, 0], w: 92, text: '职业 ▾' },
    btn_rank: { ...SORT, at: [X + 420, 0], w: 92, text: '阶数 ▾' },
    btn_record: { ...SORT, at: [X + 518, 0], w: 98, text: '行会记录' },
  },
});

const CAREERS = [
  ['全部', 0],
  ['战士', 1],
  ['法师', 2],
  ['道士', 3],
] as const;
const STEPS = [['全部', 0], ...[1, 2, 3, 4, 5, 6, 7].map(step => [`${step}阶`, step] as const)] as const;

/** Categories beside "all" and the player's own career: equipment, items, and the rest. */
const KINDS: Readonly<Record<number, { title: string; bigTypes: readonly number[] }>> = {
  7: { title: '装备', bigTypes: [2] },
  8: { title: '道具', bigTypes: [3] },
  9: { title: '其他', bigTypes: [1, 4, 5, 6, 7, 8, 9, 10, 11] },
};

/** The categories that the player may see; each can wait for a condition. */
function categories(): number[] {
  const isOpen = (value: number) => filters().every(([kind, condition]) => Number(kind) !== value || Logic.checkCondition(condition));
  return [0, ...[gd.player.career, 7, 8, 9].filter(isOpen)];
}

type Order = (one: PaimaiProduct, other: PaimaiProduct) => number;
const byEnd: Order = (one, other) => endOf(one) - endOf(other);
export const ORDERS = {
  time: byEnd,
  now: (one, other) => one.curBiddingPrice - other.curBiddingPrice,
  once: (one, other) => buyoutOf(one) - buyoutOf(other),
} satisfies Record<string, Order>;

/** Sorts up or down; among equals what ends earlier always comes first. */
export const sorted = (products: readonly PaimaiProduct[], order: keyof typeof ORDERS, sign: number): PaimaiProduct[] =>
  [...products].sort((one, other) => sign * ORDERS[order](one, other) || byEnd(one, other));

/** What is up for auction, for the world, the guild and two further lists. */
export class PaimaiWorldPop extends withSkin(PaimaiMyDoingPop, PaimaiWorldPopSkin) {
  private category = 0;
  private order?: { by: keyof typeof ORDERS; sign: number };
  private readonly next = { time: 1, now: 1, once: 1 };

  protected override myCreated(): void {
    super.myCreated();
    const { paimai } = gd;
    for (const [by, button] of this.heads) this.addAutoEventListener(() => this.sortBy(by), button);
    this.group_time.enabled = paimai.selectTab === PaimaiRadio.WORLD;
    this.btn_record.visible = paimai.selectTab === PaimaiRadio.UNION;
    this.addAutoEventListener(() => guildSaleRecords.open(), this.btn_record);
    const careers = new DropDown(this, this.btn_career, CAREERS, career => {
      paimai.curCareer = career;
      this.ask();
    });
    if (paimai.curCareer) careers.show(paimai.curCareer);
    const steps = new DropDown(this, this.btn_rank, STEPS, step => {
      paimai.curRank = step ? String(step) : '';
      this.ask();
    });
    if (paimai.curRank) steps.show(Number(paimai.curRank));
    const values = categories();
    this.list_select.data = values.map(value => ({ title: value ? (KINDS[value]?.title ?? Logic.getCareerName(value)) : '全部' }));
    this.list_select.selectedIndex = 0;
    this.listen(this.list_select, 'change', () => {
      this.category = values[this.list_select.selectedIndex] ?? 0;
      this.showList();
    });
  }

  private get heads(): [keyof typeof ORDERS, Button][] {
    return [
      ['time', this.group_time],
      ['now', this.group_now],
      ['once', this.group_once],
    ];
  }

  protected override ask(): void {
    const { selectTab, curCareer, curRank } = gd.paimai;
    this.list.data = [];
    BourseModel.ins().send1(selectTab, curCareer, Number(curRank));
  }

  protected override products(): PaimaiProduct[] {
    const { order } = this;
    const shown = super.products().filter(product => this.isShown(product));
    return order ? sorted(shown, order.by, order.sign) : shown;
  }
  private isShown({ itemBean }: PaimaiProduct): boolean {
    const row = cm.item[itemBean?.itemId ?? 0];
    const { curCareer, curRank } = gd.paimai;
    const { category } = this;
    const isKind =
      !category || (KINDS[category] ? KINDS[category].bigTypes.includes(row?.[Item.bigType] ?? 0) : row?.[Item.career] === category);
    const isCareer = !curCareer || !row?.[Item.career] || row[Item.career] === curCareer;
    return isKind && isCareer && (!curRank || row?.[Item.step] === Number(curRank));
  }

  private sortBy(by: keyof typeof ORDERS): void {
    this.order = { by, sign: this.next[by] };
    for (const [head, button] of this.heads) button.label = HEADS[head] + (head === by ? (this.next[by] > 0 ? ' ▴' : ' ▾') : '');
    this.next[by] *= -1;
    this.showList();
    this.scro_list.scrollV = 0;
  }
}
