import type { Content } from '../Content';

/** Stores of the shop window by the number of their tab, and the tabs that the sample content has goods for. */
const PROP = 3;
const GEM = 31;
const WELFARE = 36;
const MATERIALS = 32;
const GUILD = 35;
const ALLIANCE = 20081;
const SHOWN_TABS = [0, 1, 5, 7];
const LAST_TAB = 21;

const INGOT = 20;
const CHARM = 2;
const COUPON = 2131;
const GUILD_MERIT = 7;
const ALLIANCE_COIN = 222;

/** Goods (a name, or "id#count"), price, and what else the row says. */
type Offer = [goods: string, price: number | string, more?: Record<string, unknown>];
const OFFERS: [store: number, money: number, offers: Offer[]][] = [
  [
    PROP,
    INGOT,
    [
      ['金创药', 6, { remai: 1, count: 10 }],
      ['回春丹', 40, { remai: 2, originalPrice: 50 }],
      ['凝神散', 6, { count: 10 }],
      ['强化石', '20#40#80', { singleLimit: '1#20' }],
      ['灵羽', 60, { singleLimit: '4#50' }],
      ['经验丹', 180, { originalPrice: 300, singleLimit: '1#3', best: 1 }],
      ['赤晶', 90, { showText2: '20级可购', buyCondition: 20 }],
      ['新手礼包', 10, { singleLimit: '2#1', remind: 1 }],
      ['灯油', 3],
      ['狼牙', 5],
      ['藏宝图', 60],
      ['改名卡', 300],
      ['行会改名卡', 500],
    ],
  ],
  [
    GEM,
    CHARM,
    [
      ['龙骨', 880, { singleLimit: '4#1', remind: 1 }],
      ['山君宝箱', 120, { originalPrice: 150 }],
      ['赤晶', 20],
      ['灵羽', 15],
    ],
  ],
  [
    WELFARE,
    COUPON,
    [
      ['新手礼包', 5, { singleLimit: '1#1' }],
      ['回春丹', 1],
    ],
  ],
  [
    MATERIALS,
    INGOT,
    [
      ['强化石', 15, { singleLimit: '4#100' }],
      ['赤晶', 70, { singleLimit: '4#10' }],
    ],
  ],
  [
    GUILD,
    GUILD_MERIT,
    [
      ['强化石', 10],
      ['灵羽', 30, { singleLimit: '1#5' }],
      ['龙骨', 900, { singleLimit: '4#1', showText: '20级可换', buyCondition: 20 }],
    ],
  ],
  [
    ALLIANCE,
    ALLIANCE_COIN,
    [
      ['强化石', 8, { subtab: 1, subtabname: '材料' }],
      ['赤晶', 40, { subtab: 1, subtabname: '材料' }],
      ['龙骨', 600, { subtab: 2, subtabname: '珍宝', singleLimit: '4#1' }],
    ],
  ],
];

/** What the shop sells. The first rows are those by which scrolls and hammers are bought elsewhere. */
export function write(c: Content): void {
  const row = (id: number, sellId: number, moneyType: number, [goods, price, more]: Offer) =>
    c.row('store', id, { id, index: id, sellId, itemId: c.id('item', goods), price, moneyType, ...more });
  row(1, PROP, INGOT, ['随机传送卷', 2, { count: 10 }]);
  row(2, PROP, INGOT, ['回城卷', 2, { count: 10 }]);
  row(3, GEM, CHARM, ['金锤', 200, { singleLimit: '2#5' }]);
  for (const [index, [store, money, offers]] of OFFERS.entries())
    for (const [at, offer] of offers.entries()) row(100 * (index + 1) + at, store, money, offer);

  c.refers('store', 'buyCondition', 'conditions', 'ids');
  const never = 520_001;
  c.row('conditions', never, { conditionType: 1, conditionParam: 9999, txt: '敬请期待' });
  const tabs = Array.from({ length: LAST_TAB + 1 }, (_, tab) => tab).filter(tab => !SHOWN_TABS.includes(tab));
  c.row('open_level', 520, Object.fromEntries(tabs.map(tab => [tab, { conceal: never, openCondition: never, tips: '敬请期待' }])));
}
