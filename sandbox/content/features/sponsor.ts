import { title_type } from '../../../src/core/title_type';
import type { Content } from '../Content';

const CHARM = 2;
/** Price in charms, and what the tier's gift holds. */
const TIERS: [price: number, goods: string][] = [
  [100, '金创药-50;强化石-20'],
  [500, '强化石-50;灵羽-20'],
  [1500, '赤晶-20;经验丹-3'],
  [5000, '龙骨-3;赤晶-40'],
  [12_000, '龙骨-10;山君宝箱-10'],
];
const privilege = (...attributes: number[]): string => attributes.map(id => `${id}#1`).join('|');
/** Privileges of the first tiers. Each page of bosses has an attribute of its own for doubling. */
const PRIVILEGES: [words: string, attributes: string][] = [
  ['可随身打开仓库', privilege(237)],
  ['云商可自动熔炼', privilege(1005)],
  ['首领可双倍挑战', privilege(1017, 1023, 1024, 1025, 1026, 1027, 1081, 1089, 1095, 1108, 1116)],
];
/** Name and model. */
const LADDER: [string, number][] = [
  ['雪狐', 4007],
  ['青蛇', 4004],
  ['水蛟', 4005],
  ['石傀', 4009],
  ['牛王', 4011],
  ['朱雀', 4012],
];
/** Yuan in all, and what they bring. */
const PAID: [money: number, goods: string][] = [
  [6, '强化石-20;金创药-50'],
  [30, '灵羽-20;强化石-50'],
  [100, '赤晶-10;经验丹-1'],
  [300, '赤晶-30;龙骨-1'],
  [1000, '龙骨-5;山君宝箱-5'],
];
/** What the first payment allows as well. */
const RECYCLES = { txt: `充值满${PAID[0]![0]}元，可自动回收`, attribute: privilege(1001) };
/** Wings of the companion, with their models. */
const WINGS: [money: number, name: string, model: number][] = [
  [50, '灵狐之翼', 94001],
  [200, '流云之翼', 94002],
];
const FIRST = 800;
const FIRST_BOX = 92_000;
const GIFTS = 9546;

/** The tiers of the sponsors, which the store sells, and the ladder of auspicious beasts. */
export function write(c: Content): void {
  const box = (id: number, goods: string) => {
    c.row('box', id, { items: goods.replace(/\p{Script=Han}+/gu, name => String(c.id('item', name))) });
    return id;
  };
  for (const [at, [price, goods]] of TIERS.entries()) {
    const level = at + 1;
    const store = FIRST + level;
    const gift = box(FIRST_BOX + level, goods);
    const name = `赞助礼盒${level}`;
    c.item({ name, icon: 'present', quality: level, stack: 9, useType: 3, useParam: String(gift), description: '给赞助者的谢礼。' });
    const limits = { singleLimit: '2#1', remind: 1 };
    c.row('store', store, { id: store, index: store, sellId: GIFTS, itemId: c.id('item', name), price, moneyType: CHARM, ...limits });
    c.row('killVip', level, {
      level,
      store,
      tips1: `激活后获得${name}，<br/>${PRIVILEGES[at]?.[0] ?? (level < TIERS.length ? '并可继续激活下一档' : '各档到此集齐')}。`,
      attribute: PRIVILEGES[at]?.[1],
      text: `${CHARM}#${price}`,
      zsReward: gift,
    });
  }
  for (const [at, [beast, model]] of LADDER.entries()) {
    const level = at + 1;
    const cost = `${c.id('item', '赤晶')}#${level * 5}`;
    const explain = `${beast}应召而来，带来一份厚礼。`;
    const item = box(FIRST_BOX + 100 + level, `强化石-${level * 10};灵羽-${level * 5};龙骨-${level}`);
    c.row('killVip2', level, { level, name: beast, cost, explain, item, model });
  }
  for (const [at, [money, goods]] of PAID.entries()) {
    const id = at + 1;
    const words = at ? { txt: `累计充值满${money}元即可领取` } : RECYCLES;
    c.row('sponsorVip', id, { id, type: 1, money, ...words, zsReward: box(FIRST_BOX + 200 + id, goods) });
  }
  for (const [at, [money, name, model]] of WINGS.entries()) {
    const id = PAID.length + at + 1;
    const title = 501 + at;
    c.row('title', title, { id: title, type: title_type.yxwing, name, roles: 1, weapons: 1, model });
    const txt = `累计充值满${money}元，伙伴即可披上${name}。`;
    c.row('sponsorVip', id, { id, type: 2, money, title, txt, zsReward: box(FIRST_BOX + 200 + id, `灵羽-${money / 10}`) });
  }
}
