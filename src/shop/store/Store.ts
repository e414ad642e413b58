import { Item } from '../../config/item';
import { numbers, setting } from '../../config/setting';
import { Capability } from '../../core/Capability';
import { storePage } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import { horizontal, tile, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { BagModel } from '../../net/modules/BagModel';
import { tellsAbout } from '../../ui/item/itemTip';
import { CommonUtils } from '../../util/CommonUtils';
import { Html } from '../../util/Html';
import { StoreType } from '../storeTypes';
import { StoreHotItemRender } from './StoreHotItemRender';
import type { Offer } from './StoreItemRender';
import { StoreShelf, shelfParts } from './StoreShelf';
import { UnionStoreItemRender } from './UnionStoreItemRender';

declare module '../../config/rows' {
  interface StoreRow {
    /** Rank among the best rows of its store, from 1. */
    remai?: number;
  }
}

const MATERIAL = 3022812;
const GUILD_MONEY = 7;
const CHIVALRY = 3024353;
const ARENA_TOKEN = 69;
/** Stores with currencies of their own: the first place, and the third where it shows one. */
const PURSES: Record<number, readonly [first: number, third?: number]> = {
  [StoreType.Store_RYZC]: [13],
  [StoreType.Store_Hanghui]: [GUILD_MONEY],
  [StoreType.Store_ShiGuang]: [2131],
  [StoreType.Store_TianMo]: [13],
  [StoreType.Store_JunGong]: [13],
  [StoreType.Store_JingJi]: [64, 65],
  [StoreType.Store_BingHun]: [39],
  [StoreType.Store_XiangMo]: [5961],
  [StoreType.Store_JueZhan]: [2219],
  [StoreType.Store_QunXing]: [2267],
  [StoreType.Store_MoShen]: [67, 6293],
  [StoreType.Store_YiJi]: [43800099, 6291],
  [StoreType.Store_LiLian]: [6285],
  [StoreType.Store_ShiLuo]: [43803099, 9291],
  [StoreType.Store_SGYJ]: [43806099, 9292],
  [StoreType.Store_FuZhan]: [820000000],
};
const USUAL = [20, 2] as const;
/** From this server day on the demon god's store shows its second currency. */
const SECOND_DEMON_DAY = 120;
/** Currencies of which the zone tells how much was spent. */
/** Kinds of money of which the shops ask how much a player has spent: some goods are for those who have spent enough. */
const counted = setting(146001, numbers());
const MOST_HOT = 3;

const coin = { w: 90, h: 30, in: 'grp_coin' } as const;
const ground = { kind: 'image', source: 'ui:inset', w: 90, h: 30 } as const;
const icon = { kind: 'image', at: [5, 4], w: 22, h: 22 } as const;
const count = { at: [28, 0], w: 56, h: 30, align: 'right', valign: 'middle', color: '#F4EAD3' } as const;
const purse = { in: 'grp_purse', layout: horizontal({ gap: 4 }) } as const;

const StorePopSkin = skin('StorePopSkin', {
  w: 604,
  h: 436,
  parts: {
    grp_goods: { in: 'scroll', w: 604, layout: vertical({ gap: 8 }) },
    hotList: { kind: 'list', in: 'grp_goods', cell: StoreHotItemRender, layout: tile({ columns: 3, columnWidth: 196, rowHeight: 98 }) },
    ...shelfParts,
    storeList: { ...shelfParts.storeList, in: 'grp_goods' },
    grp_purse: { at: [0, 398], h: 30, layout: horizontal({ gap: 4 }) },
    grp_coin: purse,
    grp_money0: coin,
    money_bg0: { ...ground, in: 'grp_money0' },
    moneyImg0: { ...icon, in: 'grp_money0' },
    txt_money0: { ...count, in: 'grp_money0' },
    grp_money1: coin,
    money_bg1: { ...ground, in: 'grp_money1' },
    moneyImg1: { ...icon, in: 'grp_money1' },
    txt_money1: { ...count, in: 'grp_money1' },
    grp_money2: coin,
    money_bg2: { ...ground, in: 'grp_money2' },
    moneyImg2: { ...icon, in: 'grp_money2' },
    txt_money2: { ...count, in: 'grp_money2' },
    grp_money3: coin,
    money_bg3: { ...ground, in: 'grp_money3' },
    moneyImg3: { ...icon, in: 'grp_money3' },
    txt_money3: { ...count, in: 'grp_money3' },
    grp_money4: coin,
    money_bg4: { ...ground, in: 'grp_money4' },
    moneyImg4: { ...icon, in: 'grp_money4' },
    txt_money4: { ...count, in: 'grp_money4' },
    grp_UnionCoin: purse,
    img_union: { in: 'grp_UnionCoin', w: 22, h: 22 },
    txt_union: { in: 'grp_UnionCoin', color: '#F4EAD3' },
    grp_xy: purse,
    img_money_xy: { in: 'grp_xy', w: 22, h: 22 },
    txt_money_xy: { in: 'grp_xy', color: '#F4EAD3' },
    grp_xuelong: purse,
    img_material: { in: 'grp_xuelong', w: 22, h: 22 },
    txt_material: { in: 'grp_xuelong', color: '#F4EAD3' },
    btn_get0: { in: 'grp_xuelong', look: 'next', h: 36 },
  },
});

/** The page of most stores: up to three best rows above the others, and below them what the player can pay with. */
export class Store extends withSkin(StoreShelf, StorePopSkin) {
  /** The store's own currencies. */
  moneyList: readonly number[] = [];

  protected override myCreated(): void {
    super.myCreated();
    this.listen(this.hotList, 'itemTap', ({ item, cell }) => this.tapped(item, cell));
    this.addAutoEventListener(() => CommonUtils.quickGetItem(MATERIAL), this.btn_get0);
    for (const [at, { image }] of this.coins.entries()) if (at !== 3) tellsAbout(image, () => this.currencies()[at]!);
    tellsAbout(this.img_money_xy, CHIVALRY);
    // What was just paid may open another row.
    this.hear(gd.store, { row: bought => void (bought && this.askSpent()) });
  }

  protected override followPrices(): void {
    this.followBag(this.storeList, this.hotList);
  }

  /** The store that the page is opened for. */
  protected get asked(): number {
    return storePage.toldTo(this)[0] || StoreType.Store_Prop;
  }

  override refr(): void {
    this.storeType = this.asked;
    const { storeType: type } = this;
    if (type === StoreType.Store_Hanghui) {
      this.storeList.renderer = UnionStoreItemRender;
      this.btn_cz.label = '获 取';
    }
    this.btn_cz.visible = type !== StoreType.Store_Limit && !js_gameVars.banshu;
    this.btn_get0.label = `获取${cm.item[MATERIAL]?.[Item.name] ?? ''}`;
    this.grp_xuelong.visible = type === StoreType.Store_Limit;
    this.grp_UnionCoin.visible = type === StoreType.Store_Union;
    this.grp_xy.visible = type === StoreType.Store_XiaYi;
    const hasOwnPlace = this.grp_xuelong.visible || this.grp_xy.visible || (this.grp_UnionCoin.visible && !Capability.mobileUI);
    this.grp_coin.visible = !hasOwnPlace;
    super.refr();
    this.askSpent();
  }

  /** Some rows open only to who has spent enough. */
  protected askSpent(): void {
    const own = this.moneyList.find(money => counted().includes(money));
    if (own) BagModel.ins().send71(own);
  }

  private get coins() {
    return [
      { place: this.grp_money0, image: this.moneyImg0, label: this.txt_money0 },
      { place: this.grp_money1, image: this.moneyImg1, label: this.txt_money1 },
      { place: this.grp_money2, image: this.moneyImg2, label: this.txt_money2 },
      { place: this.grp_money3, image: this.moneyImg3, label: this.txt_money3 },
      { place: this.grp_money4, image: this.moneyImg4, label: this.txt_money4 },
    ];
  }

  /** The currency of each place; 0 hides it. */
  protected currencies(): number[] {
    const { storeType } = this;
    const [first, third = 0] = PURSES[storeType] ?? USUAL;
    const isEarly = storeType === StoreType.Store_MoShen && gd.serv.openDay < SECOND_DEMON_DAY;
    const sellsForTokens = storeType === StoreType.Store_JingJi && this.offers().some(({ cfg }) => cfg.moneyType === ARENA_TOKEN);
    return [first, MATERIAL, isEarly ? 0 : third, GUILD_MONEY, sellsForTokens ? ARENA_TOKEN : 0];
  }

  protected override showMoney(): void {
    const held = (money: number) => Html.numToWan(gd.bag.getCount(money, true));
    const currencies = this.currencies();
    for (const [at, { place, image, label }] of this.coins.entries()) {
      const money = currencies[at]!;
      place.visible = money > 0;
      if (!money) continue;
      image.source = CommonUtils.getMoneyIcon(money);
      label.text = held(money);
    }
    this.moneyList = PURSES[this.storeType]?.map(Number) ?? [];
    for (const [image, label, money] of [
      [this.img_union, this.txt_union, GUILD_MONEY],
      [this.img_money_xy, this.txt_money_xy, CHIVALRY],
      [this.img_material, this.txt_material, MATERIAL],
    ] as const) {
      image.source = CommonUtils.getMoneyIcon(money);
      label.text = held(money);
    }
  }

  /** The three best rows stand above, further ones before the others. */
  protected override place(offers: Offer[]): void {
    const hot = offers.filter(({ cfg }) => (cfg.remai ?? 0) > 0).sort((one, other) => one.cfg.remai! - other.cfg.remai!);
    this.hotList.data = hot.slice(0, MOST_HOT);
    this.hotList.visible = hot.length > 0;
    super.place([...hot.slice(MOST_HOT), ...offers.filter(offer => !hot.includes(offer))]);
    this.showMoney();
  }

  protected override choose(offer: Offer | null): void {
    super.choose(offer);
    this.hotList.selectedItem = offer ?? undefined;
  }

  /** The guild's store has a button that tells how to come by its money, and the store of materials has none. */
  protected override get buttonBuys(): boolean {
    return this.storeType !== StoreType.Store_Hanghui && this.storeType !== StoreType.Store_Limit;
  }
  protected override pressed(): void {
    if (this.buttonBuys) this.buy();
    else CommonUtils.quickGetItem(GUILD_MONEY);
  }
}
