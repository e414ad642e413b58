import type { Content } from '../Content';
import { reward } from '../goods';

const INGOT = 20;
/** Tiers of the nobles: yuan in all, name, gift, and a pack with its price. */
const NOBLES: [money: number, name: string, gift: string, pack: string, price: number][] = [
  [6, '乡绅', '金创药 20，强化石 10', '强化石 30', 100],
  [30, '男爵', '灵羽 10，强化石 20', '灵羽 20', 300],
  [100, '子爵', '赤晶 5，经验丹 1', '赤晶 10', 500],
  [300, '伯爵', '赤晶 15，经验丹 3', '经验丹 5', 900],
  [1000, '侯爵', '龙骨 2，赤晶 30', '龙骨 1', 1500],
  [3000, '公爵', '龙骨 6，山君宝箱 5', '龙骨 3', 3800],
];
const WHEEL = ['强化石 10', '灵羽 5', '金创药 30', '赤晶 3', '回春丹 10', '经验丹 1', '强化石 30', '龙骨 1', '灵羽 20', '山君宝箱 1'];
/** Yuan before and after the discount. */
const MEMBERS: [rmb: number, pay: number, goods: string][] = [
  [12, 6, '强化石 20，金创药 30'],
  [60, 30, '灵羽 20，赤晶 5，经验丹 1'],
  [136, 68, '赤晶 20，经验丹 3，回春丹 30'],
];
/** Rows by which packs for members and an offer of the ancient store are paid. */
const PAYMENTS = { members: 981, hoard: 985, power: 986 } as const;
/** Offers of the ancient store: 0 free, 1 for a currency, 2 for money. */
const HOARD: [name: string, sellId: number, more: Record<string, unknown>][] = [
  ['山神馈赠', 0, {}],
  ['灵羽秘匣', 1, { txtprice: `${INGOT}#300`, price: `${INGOT}#120`, discount: 4 }],
  ['赤晶矿脉', 1, { txtprice: `${INGOT}#500`, price: `${INGOT}#350`, discount: 7 }],
  ['古龙遗骨', 2, { txtrecharge: 60, recharge: PAYMENTS.hoard, discount: 5 }],
  ['丹炉余火', 1, { txtprice: `${INGOT}#900`, price: `${INGOT}#450`, discount: 5 }],
  ['石中石', 0, {}],
];
/** What everybody gets for nothing. */
const FREE = ['金创药 30，强化石 10', '灵羽 5，回春丹 10', '经验丹 1，赤晶 2'];
const FIRST_FREE = 920;
const PACKS = { store: 9577, first: 840 };

/** What payments add up to, and what the vault yields. */
export function write(c: Content): void {
  const [price, feather] = [c.id('item', '强化石'), c.id('item', '灵羽')];
  for (const [at, [money, name, gift, pack, cost]] of NOBLES.entries()) {
    const store = PACKS.first + at;
    c.row('store', store, {
      id: store,
      index: at,
      sellId: PACKS.store,
      itemId: reward(c, pack),
      price: cost,
      moneyType: INGOT,
      singleLimit: '2#1',
    });
    c.row('viptired', at + 1, { level: at + 1, money, name, explain: `累充${money}元，即可获封${name}。`, reward: reward(c, gift), store });
  }
  c.row('vipturn', 1, Object.fromEntries(WHEEL.map((item, at) => [at, { id: at + 1, index: at, item: reward(c, item) }])));
  c.row('global', 137003, { value: '30' });
  c.row('global', 137004, { value: '累计充值越多，转盘转得越多。<br><br>每件奖品只会中一次，十件中完换新盘。' });
  const payment = (id: number, rmb: number, name: string) =>
    c.row('recharge', id, { id, rmb, name, cost: `${c.id('item', '代金券')}#${rmb}` });
  payment(PAYMENTS.hoard, 30, '古龙遗骨');
  payment(PAYMENTS.power, 30, '聚宝之力');
  for (const [at, [rmb, payrmb, goods]] of MEMBERS.entries()) {
    const recharge = PAYMENTS.members + at;
    payment(recharge, payrmb, `会员${at + 1}级礼包`);
    c.row('vipfuli', at + 1, { level: at + 1, recharge, time: 1, reward: reward(c, goods), rmb, payrmb });
  }
  for (const [at, row] of Object.values(c.tables.killVip ?? {}).entries())
    Object.assign(row as object, { explain: `会员${at + 1}级的专属礼包，每级只能买一次。<br>等级越高，折扣越大。@` });

  const free = FREE.map((_, at) => FIRST_FREE + at).join('#');
  for (const [at, goods] of FREE.entries())
    c.row('box', FIRST_FREE + at, { items: reward(c, goods).replaceAll('#', '-').replaceAll('&', ';') });
  c.row('global', 135319, { value: free });
  c.row('global', 135310, { value: free });
  for (const [at, [name, sellId, more]] of HOARD.entries()) c.row('storeshanggu', at + 1, { name, sellId, ...more });
  c.row('global', 135503, { value: `${price}#5` });
  for (let level = 0; level <= 20; level++)
    c.row('jubao', level, {
      attribute: level ? `1#${level * 120}|4#${level * 4}|5#${level * 8}` : '1#0',
      ...(level && { upgrade: `${feather}#${level * 2}` }),
    });
  c.row('global', 135311, { value: `1|${INGOT}#20;20|${INGOT}#60;40|${INGOT}#150` });
  c.row('global', 135312, { value: '5' });
  c.row('global', 135314, { value: `${PAYMENTS.power}#10` });
  c.row('lang', 6039, '聚宝盆每日能聚来几回钱财，等级越高的人聚得越多。<br>激活聚宝之力，次数更多，也不必等待。');
}
