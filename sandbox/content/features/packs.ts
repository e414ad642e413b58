import type { Content } from '../Content';
import { reward, sale } from '../goods';

/** Groups that buttons of the home screen open. */
const OFFERS = 9;
const FAIR = 99;
/** Numbers of what belongs to a page of packs begin with its activity. */
const FIRST = 9_000_000;
const ALWAYS = 4600;
/** The kind of goal that counts purchases of packs. */
const PURCHASES = 7;
const GLOW = 46_000;
const INGOT = 20;
const BONUS = 46_001;
const SHOP_ROW = 46_002;
/** The same for charms, as its page asks. */
const WINGS_ROW = 46_003;
/** The payment of a chain, and that of a piece that is lent; the goal of another one has the same number. */
const CHAIN = 900;
const LOAN = 901;
/** What pays for the gift against worries. */
const CAREFREE = 902;
/** The effect of the alliance's box, and its activity, which no group lists. */
const ORDER = 135_099;
const ORDER_BOX = 501_124;
const UNLISTED = 98;
const CONTEST_GIFTS = 324_069;

/** What most pages sell: name, yuan, goods, and what else their row says. */
const PACKS: [name: string, rmb: number, goods: string, more: Record<string, unknown>][] = [
  ['旅人行囊', 6, '新手礼包 1，金创药 20，强化石 10', { time: 1 }],
  ['匠人工箱', 30, '赤晶 5，强化石 50，灵羽 10，回春丹 20', { time: 3, rest: 1, discount: 3 }],
  ['猎手补给', 68, '经验丹 3，回春丹 30，凝神散 30', { time: 9999 }],
  ['龙骨秘匣', 128, '龙骨 1，赤晶 10，灵羽 30，强化石 99，经验丹 2', { time: 2, discount: 5 }],
  ['山君宝藏', 328, '山君宝箱 3，龙骨 2，赤晶 30', { time: 1 }],
];

/** Their limits count for a day; or what was bought counts for good, where all of it together brings something more. */
const DAILY = { rest: 1 };
const FOR_GOOD = { rest: 0 };

interface Page {
  /** Kind of the page. */
  page: number;
  name: string;
  description: string;
  group?: number;
  /** The last day of the zone on which it is there. */
  days?: number;
  more?: Record<string, unknown>;
  /** How many of the packs it sells, and what all of their rows say. */
  packs?: number;
  each?: Record<string, unknown>;
  /** It sells the same as boxes of the day, the first of which is free. */
  boxes?: boolean;
  /** The last pack is all of them together. */
  bundle?: boolean;
  /** What comes with the first of its items. */
  first?: string;
  /** Gifts for buying a pack so many times, and goals that count all purchases. */
  bonuses?: [time: number, reward: string][];
  goals?: [count: number, reward: string][];
}

const GOALS: Page['goals'] = [
  [1, '灵羽 5'],
  [3, '赤晶 5，强化石 20'],
  [5, '经验丹 2'],
  [8, '龙骨 1'],
  [12, '山君宝箱 2，龙骨 1'],
];

/** What the game's own money buys: goods, price, price before, and how often. */
const GOODS: [name: string, goods: string, price: number, before: number, limit: number][] = [
  ['强化石堆', '强化石 20', 120, 200, 3],
  ['灵羽一束', '灵羽 10', 240, 300, 5],
  ['赤晶两枚', '赤晶 2，金创药 10', 180, 180, 2],
  ['经验丹', '经验丹 1，回春丹 5', 160, 240, 9],
  ['龙骨一副', '龙骨 1，赤晶 5，灵羽 5', 880, 1280, 1],
  ['山君宝箱', '山君宝箱 1', 120, 150, 3],
  ['回春丹匣', '回春丹 20', 300, 360, 5],
  ['凝神散包', '凝神散 30', 90, 100, 9],
];
const GOODS_ROW = 46_100;
/** A renewal of the secret shelf costs so much of an item. */
const RENEWAL = '20#50';

/** The same goods in the shop, for the cart and on the secret shelf. */
function writeGoods(c: Content): void {
  const [cart, shelf] = [activityOf(144), activityOf(19_995)];
  const rows = GOODS.map(([name, goods, price, before, limit], at) => {
    const id = GOODS_ROW + at;
    const row = { id, index: at + 1, itemId: reward(c, goods), moneyType: INGOT, price, originalPrice: before };
    c.row('store', id, { ...row, sellId: GOODS_ROW, red: 1, showText: name, singleLimit: `1#${limit}`, newdiscount: 1 + (at % 8) });
    c.row('mysterious', id, {
      id,
      index: at + 1,
      activityid: shelf,
      goods: reward(c, goods),
      price: `${INGOT}#${price}`,
      singleLimit: `2#${limit}`,
      display: at % 2 ? at : 0,
      discount: 1 + (at % 8),
      buytimes: at % 3 ? 0 : 99,
    });
    return [id, { ...row, limit }];
  });
  c.row('trolley', cart, Object.fromEntries(rows));
}

export const PAGES: Page[] = [
  { page: 46, name: '限时礼包', description: '灯下有好货，天亮就收摊。', group: OFFERS },
  { page: 100_015, name: '灯节特卖', description: '满街灯笼都亮着，今晚的价最好。' },
  { page: 4612, name: '新衣上架', description: '穿上看看再买，灯下最见颜色。', more: { param2: '102#301' } },
  { page: 465, name: '日用小铺', description: '出门前要带的，这里都有。', group: OFFERS },
  { page: 466, name: '散装杂货', description: '一样一样挑，买多少都行。' },
  { page: 467, name: '满额有礼', description: '每花满百元，再送一份。', more: { param2: `100#0#${BONUS}` } },
  { page: 51, name: '每日礼匣', description: '第一匣不要钱。', group: OFFERS, boxes: true },
  {
    page: 21_001,
    name: '零元购',
    description: '全部买齐，大礼白送。',
    boxes: true,
    each: { effect: GLOW, buy: 1, time: 1, ...FOR_GOOD },
    more: { param: '20#6000', param2: GLOW },
  },
  { page: 30_002, name: '步步有礼', description: '每买一件，路就亮一盏灯。', first: '雪夜行衣匣 1', each: { group: 1 }, goals: GOALS },
  { page: 31_000, name: '一件一礼', description: '每样只卖一件，买得多另有谢礼。', each: { time: 1, ...FOR_GOOD }, goals: GOALS },
  {
    page: 35_016,
    name: '回头有礼',
    description: '买过的再买，另有谢礼。',
    group: OFFERS,
    each: { time: 9, ...FOR_GOOD },
    bonuses: [
      [1, '灵羽 3'],
      [3, '赤晶 5'],
      [5, '龙骨 1'],
    ],
  },
  { page: 35_019, name: '全买有礼', description: '一样不落，另有大礼。', each: FOR_GOOD, more: { param: BONUS } },
  { page: 350_191, name: '件件实惠', description: '每一样都比平日便宜。', each: FOR_GOOD, more: { param: BONUS } },
  { page: 35_023, name: '根骨奇礼', description: '凑齐一套，大礼自来。', each: { effect: GLOW, ...FOR_GOOD }, more: { param: BONUS } },
  { page: 2003, name: '神装助力', description: '借来的刀也能砍柴。', more: { param: BONUS }, packs: 0 },
  { page: 30_000, name: '寻宝匣', description: '点亮一次，天天开出好东西。', packs: 0, days: 9999 }, // a box opens for a week
  { page: 4603, name: '迎财神', description: '财神只来一次，带足好礼。', packs: 2 },
  {
    page: 4605,
    name: '财神座',
    description: '点亮财神灯，当场有进账。',
    packs: 2,
    each: { reward2: '20#888' },
    more: { param2: '20#888' },
  },
  { page: 10_009, name: '独一份', description: '只此一份，买过就没有了。', packs: 1, more: { param3: GLOW } },
  { page: 1_010_100, name: '神器特惠', description: '平日舍不得，今日正好。', packs: 0, more: { param: SHOP_ROW } },
  { page: 461, name: '超值好礼', description: '翻一翻，总有一页合心意。', packs: 4, each: { model: 1 } },
  {
    page: 2001,
    name: '无忧礼包',
    description: '带上它，出门少操心。',
    packs: 0,
    more: { param: `901001|0#${BONUS}#${BONUS}#${CAREFREE}#328` },
  },
  { page: 100_009, name: '羽翼礼包', description: '风起时，正好试翼。', packs: 0, more: { param: `${WINGS_ROW}#${GLOW}` } },
  { page: 100_017, name: '随心礼', description: '想花多少，就挑哪一份。', goals: GOALS },
  {
    page: 464,
    name: '打包带走',
    description: '一件件挑，或一次拿全。',
    group: OFFERS,
    bundle: true,
    each: { time: 1, rest: 0 },
    more: { param3: '20#600' },
  },
  { page: 4604, name: '成套更省', description: '买一件，或整套一起买。', packs: 4, bundle: true },
  { page: 35_017, name: '每日限定', description: '买够次数，另送一样。', each: DAILY, bonuses: [[1, '灵羽 3']] },
  { page: 200_009, name: '连环礼', description: '拿了这一份，才有下一份。', group: OFFERS, packs: 0, more: { param: BONUS } },
  {
    page: 1,
    name: '特惠礼包',
    description: '铺子里挑出来的，元宝就能买。',
    packs: 0,
    more: { param: GOODS.map((_, at) => GOODS_ROW + at).join('&') },
  },
  {
    page: 50,
    name: '回收特惠',
    description: '收了旧物，换点新货。',
    packs: 0,
    more: { param: GOODS.map((_, at) => GOODS_ROW + at).join('&') },
  },
  { page: 144, name: '满减购物车', description: '一起结算更便宜。', packs: 0, more: { param2: '500#50' } },
  {
    page: 19_995,
    name: '神秘商铺',
    description: '货架常换，看见就别错过。',
    packs: 0,
    more: { param: `50|7200|${RENEWAL}`, param2: `2#${ALWAYS}&3#${ALWAYS}` },
  },
  { page: 4614, name: '百宝箱', description: '一箱一样，越往后越沉。', each: { title: 1 } },
  { page: 4615, name: '珍品橱窗', description: '隔着纸窗也看得见的好东西。', each: { title: 'zc_1', title2: 'zc_2', effect: GLOW } },
  {
    page: 4616,
    name: '当日之选',
    description: '每天只挑一件，挑最好的。',
    each: { title: 'zc_1', title2: 'zc_2', reward2: '20#600', ...DAILY },
  },
  { page: 4617, name: '新貌展台', description: '转着看，哪一面都好看。', each: { title: 101, title2: GLOW } },
];

/** The same row in the table of boxes. The first one is free. */
function asBox(c: Content, [key, row]: [number, Record<string, unknown>], at: number): [number, Record<string, unknown>] {
  if (!at) delete c.tables.recharge![key];
  return [key, { ...row, activityid: row.activityId, name: row.desc, limit: row.time, recharge: at ? row.recharge : 0 }];
}

function goalRow(c: Content, id: number, index: number, count: number, given: string) {
  const goal = 10 * id + index;
  c.row('goals', goal, { id: goal, count, type: PURCHASES, goInfo: `累计购买 ${count} 次` });
  return { id, goal, type: 1, index, goalShow: `购买 ${count} 次`, showReward: reward(c, given) };
}

export const activityOf = (page: number): number => FIRST + page;

/** Pieces that are lent for money, for items and for a goal. */
function writeRental(c: Content): void {
  const id = activityOf(2003);
  c.row('recharge', LOAN, { id: LOAN, rmb: 6, name: '流火阔刀', cost: `${c.id('item', '代金券')}#6` });
  c.row('goals', LOAN, { id: LOAN, count: 60, type: 1 });
  const piece = (index: number, item: string, text: string, price: Record<string, unknown>) => [
    index,
    { id, index, itemId: `${c.id('item', item)}#1`, showText: item, text, ...price },
  ];
  const rows = [
    piece(1, '流火阔刀', '六元到手，终身可用', { recharge: LOAN }),
    piece(2, '流火战甲', '元宝也可以换', { price: '20#888' }),
    piece(3, '沧浪阔刀', '达到 60 级，免费领取', { goalsid: LOAN, link: '1#549' }),
    piece(4, '青岚阔刀', '开服第三天开放', { price: '20#2888' }),
  ];
  c.row('rental', id, Object.fromEntries(rows));
}

/** A box in three steps that is activated and then opened every day. */
function writeBox(c: Content): void {
  const steps = [
    [18, '赤晶 5，灵羽 10', '强化石 10，金创药 10，灯油 5，狼牙 10'],
    [68, '龙骨 1，赤晶 10', '强化石 20，灵羽 3，经验丹 1，灯油 10'],
    [128, '龙骨 2，山君宝箱 1', '赤晶 2，灵羽 5，经验丹 2，强化石 30'],
  ] as const;
  const rows = (name: string) =>
    steps.map(([rmb, now, daily], at) => [
      at + 1,
      { rechargeId: sale(c, `${at + 1}阶${name}`, rmb), showReward: reward(c, now), dayReward: reward(c, daily) },
    ]);
  c.row('treasurebox', activityOf(30_000), Object.fromEntries(rows('寻宝匣')));
  // The alliance has one of its own, in the window of its war.
  const time = { timeType: 1, startTime: 1, overTime: 9999, showStartTime: 1, showOverTime: 9999 };
  c.row('activitys', ORDER_BOX, {
    id: ORDER_BOX,
    group: UNLISTED,
    name: '战盟秘令',
    showType: 0,
    param3: '持令期间，每天可领战盟补给',
    ...time,
  });
  c.row('treasurebox', ORDER_BOX, Object.fromEntries(rows('秘令')));
  // So have the contests between servers.
  const gifts = { name: '争霸礼包', description: '为争霸者备下的好礼。', param: GOODS.map((_, at) => GOODS_ROW + at).join('&') };
  c.row('activitys', CONTEST_GIFTS, { id: CONTEST_GIFTS, group: UNLISTED, showType: 1, ...gifts, ...time });
}

/** Packs of which each opens the next: free ones, some for ingots, and one for money. */
function writeChain(c: Content): void {
  c.row('recharge', CHAIN, { id: CHAIN, rmb: 6, name: '连环礼', cost: `${c.id('item', '代金券')}#6` });
  const activityId = activityOf(200_009);
  const steps: [string, Record<string, unknown>][] = [
    ['金创药 10，强化石 5', {}],
    ['灵羽 3，回春丹 5', { cost: '20#30' }],
    ['赤晶 2，强化石 20', { cost: '20#88' }],
    ['经验丹 1', {}],
    ['龙骨 1，赤晶 5', { recharge: CHAIN }],
    ['山君宝箱 1', {}],
  ];
  const rows = steps.map(([goods, price], at) => {
    const id = at + 1;
    return [id, { id, activityId, fId: at, num: 1, item: reward(c, goods), ...price }];
  });
  c.row('pack', activityId, Object.fromEntries(rows));
}

/** Packs that are paid with vouchers as well as with money, one activity for each kind of page. */
export function write(c: Content): void {
  c.refers('purchase', 'reward', 'item', 'cost');
  c.row('conditions', ALWAYS, { conditionType: 1, conditionParam: 1, txt: '达到1级' });
  for (const id of [GLOW, ORDER]) c.row('effect', id, { name: '阵金', model: 80620, action: 1, dir: 0, x: 0, y: 0 });
  c.row('box', BONUS, { items: `${c.id('item', '龙骨')}-1;${c.id('item', '赤晶')}-5` });
  const voucher = c.id('item', '代金券');
  let payment = 1000;
  const goods = {
    itemId: `${c.id('item', '龙骨')}#1`,
    moneyType: 20,
    price: 680,
    originalPrice: 1280,
    singleLimit: '2#5',
    showText: '龙骨',
  };
  c.row('store', SHOP_ROW, { id: SHOP_ROW, sellId: 0, ...goods });
  c.row('store', WINGS_ROW, { id: WINGS_ROW, sellId: 0, ...goods, moneyType: 2 });
  c.row('recharge', CAREFREE, { id: CAREFREE, rmb: 68, name: '无忧礼包', cost: `${voucher}#68` });
  writeRental(c);
  writeGoods(c);
  writeChain(c);
  writeBox(c);
  for (const [
    index,
    { page, name, description, group = FAIR, days = 14, more, packs = PACKS.length, each, boxes, bundle, first, bonuses = [], goals = [] },
  ] of PAGES.entries()) {
    const id = activityOf(page);
    const time = { timeType: 1, startTime: 1, overTime: days, showStartTime: 1, showOverTime: days };
    c.row('activitys', id, { id, group, index, name, showType: page, description, ...time, ...more });
    const rows = PACKS.slice(0, packs).map(([desc, rmb, goods, limits], at): [number, Record<string, unknown>] => {
      const recharge = ++payment;
      c.row('recharge', recharge, { id: recharge, rmb, name: desc, cost: `${voucher}#${rmb}` });
      const row: Record<string, unknown> = {
        id: recharge,
        activityId: id,
        index: bundle ? 1 + Number(at === packs - 1) : at + 1,
        desc,
        rmb,
        recharge,
        show: ALWAYS,
        reward: reward(c, first ? `${first}，${goods}` : goods),
      };
      return [recharge, { ...row, ...limits, ...each }];
    });
    const gifts = bonuses.map(([time, given]) => ({ activityId: id, time, reward: reward(c, given) }));
    if (gifts.length)
      c.row('purchaseReward', id, Object.fromEntries(rows.map(([purchase]) => [purchase, gifts.map(gift => ({ ...gift, purchase }))])));
    if (goals.length)
      c.row(
        'activitygoals',
        id,
        goals.map(([count, given], at) => goalRow(c, id, at, count, given)),
      );
    if (boxes) c.row('m_spbox', id, Object.fromEntries(rows.map((row, at) => asBox(c, row, at))));
    else if (rows.length) c.row('purchase', id, Object.fromEntries(rows));
  }
}
