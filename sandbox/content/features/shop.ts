import type { Content } from '../Content';

/** Stores of the shop window by the number of their tab, and the tabs that the sample content has goods for. */
const PROP = 3;
const GEM = 31;
const WELFARE = 36;
const MATERIALS = 32;
const GUILD = 35;
const ALLIANCE = 20081;
const HUNTERS = 20050;
const CONTESTS = 20078;
const DEMONS = 20063;
const SHOWN_TABS = [0, 1, 5, 7, 13, 15, 17];
const LAST_TAB = 21;

const INGOT = 20;
const CHARM = 2;
const COUPON = 2131;
/** What the store of materials takes. */
export const TICKET = 3022812;
const GUILD_MERIT = 7;
const ALLIANCE_COIN = 222;
const HUNTERS_COIN = 5961;
const CONTESTS_COIN = 820_000_000;
const DEMONS_COIN = 67;

/** Goods (a name, or "id#count"), price, and what else the row says. */
type Offer = [goods: string, price: number | string, more?: Record<string, unknown>];
const OFFERS: [store: number, money: number, offers: Offer[], firstRow?: number][] = [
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
      ['商票', 20],
      ['藏宝图', 60],
      ['改名卡', 300],
      ['行会改名卡', 500],
      ['回城卷', 10, { count: 5 }],
      ['随机传送卷', 10, { count: 5 }],
      ['回城石', 50],
      ['随机传送石', 50],
      ['定点传送符', 30],
      ['聚灵香', 40],
      ['拾宝灵狐', 120],
      ['虚空烙印', 260, { singleLimit: '4#1' }],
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
      ['经验丹', 45, { singleLimit: '1#5' }],
      ['神龙召唤令', 600, { singleLimit: '4#1' }],
      ['称号玉牌', 380, { singleLimit: '2#1' }],
      ['称号灵石', 60],
      ['幻境时砂', 60],
      ['传音号角', 8],
      ['改名卡', 90],
    ],
  ],
  [
    WELFARE,
    COUPON,
    [
      ['新手礼包', 5, { singleLimit: '1#1' }],
      ['回春丹', 1],
      ['金创药', 1, { count: 5 }],
      ['凝神散', 1, { count: 5 }],
      ['强化石', 2, { singleLimit: '1#20' }],
      ['灵羽', 4, { singleLimit: '1#10' }],
      ['经验丹', 12, { singleLimit: '4#3' }],
      ['传音号角', 2],
      ['回城卷', 1, { count: 5 }],
    ],
  ],
  [
    MATERIALS,
    TICKET,
    [
      ['强化石', 1, { singleLimit: '4#100' }],
      ['赤晶', 4, { singleLimit: '4#10' }],
      ['灵羽', 2, { singleLimit: '4#30' }],
      ['金锤', 13, { singleLimit: '4#3' }],
      ['幻境时砂', 6, { singleLimit: '4#5' }],
      ['龙骨', 120, { singleLimit: '4#1' }],
    ],
  ],
  [
    GUILD,
    GUILD_MERIT,
    [
      ['强化石', 10],
      ['灵羽', 30, { singleLimit: '1#5' }],
      ['龙骨', 900, { singleLimit: '4#1', showText: '20级可换', buyCondition: 20 }],
      ['赤晶', 60, { singleLimit: '4#10' }],
      ['经验丹', 80, { singleLimit: '4#3' }],
      ['回春丹', 12],
      ['金锤', 150, { singleLimit: '4#2' }],
      ['行会改名卡', 400],
    ],
  ],
  [
    ALLIANCE,
    ALLIANCE_COIN,
    [
      ['强化石', 8, { subtab: 1, subtabname: '材料' }],
      ['赤晶', 40, { subtab: 1, subtabname: '材料' }],
      ['灵羽', 20, { subtab: 1, subtabname: '材料' }],
      ['金锤', 120, { subtab: 1, subtabname: '材料', singleLimit: '4#2' }],
      ['幻境时砂', 50, { subtab: 1, subtabname: '材料' }],
      ['灯油', 2, { subtab: 1, subtabname: '材料' }],
      ['狼牙', 3, { subtab: 1, subtabname: '材料' }],
      ['龙骨', 600, { subtab: 2, subtabname: '珍宝', singleLimit: '4#1' }],
      ['山君宝箱', 180, { subtab: 2, subtabname: '珍宝', singleLimit: '1#1' }],
      ['神龙召唤令', 450, { subtab: 2, subtabname: '珍宝', singleLimit: '4#1' }],
      ['称号玉牌', 300, { subtab: 2, subtabname: '珍宝', singleLimit: '2#1' }],
      ['经验丹', 60, { subtab: 2, subtabname: '珍宝', singleLimit: '1#3' }],
    ],
  ],
  [
    HUNTERS,
    HUNTERS_COIN,
    [
      ['强化石', 2, { count: 5 }],
      ['灵羽', 8, { singleLimit: '1#10' }],
      ['经验丹', 20, { singleLimit: '1#2' }],
      ['赤晶', 12, { singleLimit: '1#5' }],
      ['金锤', 45, { singleLimit: '4#2' }],
      ['龙骨', 300, { singleLimit: '4#1' }],
      ['回春丹', 3],
      ['山君宝箱', 60, { singleLimit: '2#1', remind: 1 }],
    ],
    1000,
  ],
  [
    CONTESTS,
    CONTESTS_COIN,
    [
      ['赤晶', 5, { singleLimit: '1#10' }],
      ['回春丹', 2],
      ['灵羽', 4, { singleLimit: '1#20' }],
      ['经验丹', 15, { singleLimit: '1#2' }],
      ['称号玉牌', 200, { singleLimit: '2#1' }],
      ['幻境时砂', 20],
      ['金锤', 40, { singleLimit: '4#2' }],
      ['龙骨', 120, { singleLimit: '4#1', remind: 1 }],
    ],
    1100,
  ],
  [
    DEMONS,
    DEMONS_COIN,
    [
      ['强化石', 1, { count: 5 }],
      ['灵羽', 3, { singleLimit: '1#20' }],
      ['赤晶', 6, { singleLimit: '1#10' }],
      ['经验丹', 12, { singleLimit: '1#2' }],
      ['回春丹', 2],
      ['金锤', 30, { singleLimit: '4#2' }],
      ['幻境时砂', 16],
      ['龙骨', 90, { singleLimit: '4#1', remind: 1 }],
    ],
    1200,
  ],
];

/** What the shop sells. The first rows are those by which scrolls and hammers are bought elsewhere. */
export function write(c: Content): void {
  const row = (id: number, sellId: number, moneyType: number, [goods, price, more]: Offer) =>
    c.row('store', id, { id, index: id, sellId, itemId: c.id('item', goods), price, moneyType, ...more });
  row(1, PROP, INGOT, ['随机传送卷', 2, { count: 10 }]);
  row(2, PROP, INGOT, ['回城卷', 2, { count: 10 }]);
  c.rows('global', { 16001: { value: '1' }, 16002: { value: '2' } }); // by which a cruise buys scrolls
  row(3, GEM, CHARM, ['金锤', 200, { singleLimit: '2#5' }]);
  for (const [index, [store, money, offers, first = 100 * (index + 1)]] of OFFERS.entries())
    for (const [at, offer] of offers.entries()) row(first + at, store, money, offer);

  c.refers('store', 'buyCondition', 'conditions', 'ids');
  const never = 520_001;
  c.row('conditions', never, { conditionType: 1, conditionParam: 9999, txt: '敬请期待' });
  const tabs = Array.from({ length: LAST_TAB + 1 }, (_, tab) => tab).filter(tab => !SHOWN_TABS.includes(tab));
  c.row('open_level', 520, Object.fromEntries(tabs.map(tab => [tab, { conceal: never, openCondition: never, tips: '敬请期待' }])));
}
