import type { Content } from '../Content';

/** Stores of the shop window by the number of their tab, and the tabs that the sample content has goods for. */
const PROP = 3;
const GEM = 31;
const WELFARE = 36;
const SHOWN_TABS = [0, 1, 5];
const LAST_TAB = 21;

const INGOT = 20;
const CHARM = 2;
const COUPON = 2131;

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
  const never = 9520;
  c.row('conditions', never, { conditionType: 1, conditionParam: 9999, txt: '敬请期待' });
  const tabs = Array.from({ length: LAST_TAB + 1 }, (_, tab) => tab).filter(tab => !SHOWN_TABS.includes(tab));
  c.row('open_level', 520, Object.fromEntries(tabs.map(tab => [tab, { conceal: never, openCondition: never, tips: '敬请期待' }])));
}
