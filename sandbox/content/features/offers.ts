import type { Content } from '../Content';
import { reward } from '../goods';
import { homeButton } from '../homeButton';

/** The look on the stage of some offers. */
const GLOW = 46_000;
/** Packs and payments of these activities are numbered from here. */
const FIRST = 3000;
const ALWAYS = 4600;
/** From level 80 on. */
const GROWN = 40_101;
/** Nothing lists these activities: their windows are opened by buttons. */
const UNLISTED = 98;

/** What is offered: name, yuan (0: for ingots), goods, and what else its row says. */
type Offer = [name: string, rmb: number, goods: string, more?: Record<string, unknown>];
const also = ([name, rmb, goods]: Offer, more: Offer[3]): Offer => [name, rmb, goods, more];

const SUPPLIES: Offer = ['行路补给', 6, '金创药 20，回春丹 10，强化石 10'];
const TOOLS: Offer = ['匠人工箱', 30, '赤晶 5，强化石 50，灵羽 10'];
const TREASURE: Offer = ['山君宝藏', 98, '山君宝箱 3，龙骨 2，赤晶 20，经验丹 2'];

/** A chain that begins in the shop: what it sells for charms, each once. */
const CHAIN = {
  activity: 4613,
  row: 50_820,
  store: 112,
  charm: 2,
  goods: [
    ['开门小礼', 30, '强化石 20，金创药 20'],
    ['登堂小礼', 60, '灵羽 10，回春丹 20'],
  ],
} as const;

interface Activity {
  id: number;
  name: string;
  description?: string;
  more?: Record<string, unknown>;
  offers?: Offer[];
  group?: number;
  /** Hundredths of a yuan that bring a reward, in all (8) or in a day (9). */
  counts?: 8 | 9;
  sums?: [sum: number, goods: string][];
  /** The server offers one of them to each player, instead of selling all. */
  limited?: boolean;
}

export const ACTIVITIES: Activity[] = [
  {
    id: 550_008,
    name: '夜行特惠',
    limited: true,
    offers: [['夜行特惠', 30, '山君宝箱 2，龙骨 1，赤晶 5', { limit: 3, description: '灯下试衣，天亮收摊。' }]],
  },
  {
    id: 570_001,
    name: '贵客专礼',
    limited: true,
    offers: [
      [
        '贵客专礼',
        0,
        '龙骨 2，赤晶 10，经验丹 2',
        { buy: '20#680', limit: 3, effects: GLOW, param: ALWAYS, description: '贵客才有的一份心意' },
      ],
    ],
  },
  {
    id: 500_604,
    name: '秘境之礼',
    limited: true,
    offers: [
      [
        '秘境之礼',
        68,
        '山君宝箱 2，龙骨 1，赤晶 10',
        { limit: 2, description: '秘境首领另有掉落&带上它，再入秘境。', drops: '龙骨 1，经验丹 1，灵羽 5' },
      ],
    ],
  },
  {
    id: 501_127,
    name: '远海行装',
    limited: true,
    offers: [['远海行装', 30, '回春丹 50，凝神散 50，赤晶 5', { limit: 3, extra: '龙骨 1', extraday: 3600 }]],
  },
  {
    id: 500_396,
    name: '神殿之礼',
    more: { activityType: 997 },
    offers: [also(SUPPLIES, { extra: '龙骨 1', extraday: 1800 }), also(TOOLS, { time: 2 }), TREASURE],
  },
  { id: 580_001, name: '封魔之礼', offers: [also(TOOLS, { time: 3, rest: 1 })] },
  { id: 500_500, name: '王者特权', more: { param2: GLOW }, offers: [TREASURE] },
  { id: 900_568, name: '唤龙行装', offers: [SUPPLIES, TOOLS] },
  { id: 500_501, name: '雪夜光环', description: '踏雪而行，身后有光。', offers: [also(TREASURE, { effect: GLOW })] },
  { id: 500_502, name: '二选一', offers: [also(TOOLS, { rest: 2 }), also(TREASURE, { rest: 2 })] },
  // The first of the chain are rows of the shop.
  {
    id: CHAIN.activity,
    name: '开服连礼',
    more: { param2: CHAIN.goods.map((_, at) => CHAIN.row + at).join('#') },
    offers: [SUPPLIES, TOOLS, TREASURE],
  },
  {
    id: 500_617,
    name: '羽翼成长礼',
    offers: [
      also(SUPPLIES, { model: 1 }),
      also(TOOLS, { model: 1 }),
      also(TREASURE, { model: 1 }),
      also(TOOLS, { model: 2 }),
      also(TREASURE, { model: 2 }),
    ],
  },
  { id: 230_001, name: '限时好礼', more: { param: 7200, conditions: GROWN }, offers: [TREASURE, SUPPLIES, TOOLS] },
  {
    id: 500_016,
    name: '直购小铺',
    offers: [
      also(SUPPLIES, { group2: 1, time: 3, rest: 1 }),
      also(TOOLS, { group2: 1, discount: 5 }),
      also(TOOLS, { group2: 2, discount: 8 }),
      also(TREASURE, { group2: 3, time: 9999 }),
      also(TREASURE, { group2: 4, time: 2, discount: 3 }),
    ],
  },
];

/** Activities that reward payments; the home screen opens those of the first two by itself. */
const SUMS: Activity[] = [
  {
    id: 550,
    name: '限时惊喜',
    more: { conditions: GROWN },
    counts: 8,
    sums: [
      [600, '金创药 20，强化石 10'],
      [3000, '赤晶 5，灵羽 10，回春丹 20'],
      [9800, '山君宝箱 2，龙骨 1，经验丹 2'],
    ],
  },
  {
    id: 568_001,
    name: '超值好礼',
    group: 568,
    more: { conditions: GROWN },
    counts: 8,
    sums: [
      [10_000, '赤晶 10，灵羽 20，强化石 50'],
      [100_000, '龙骨 2，经验丹 5，山君宝箱 2'],
      [500_000, '龙骨 5，赤晶 50，山君宝箱 5'],
      [1_000_000, '龙骨 10，赤晶 99，山君宝箱 10'],
      [2_000_000, '龙骨 20，赤晶 99，经验丹 50'],
      [3_000_000, '龙骨 30，赤晶 99，山君宝箱 50'],
    ],
  },
  {
    id: 17_021,
    name: '每日累充',
    counts: 9,
    sums: [
      [1200, '金创药 30，回春丹 10'],
      [3600, '赤晶 3，灵羽 10'],
      [6000, '经验丹 2，强化石 50'],
      [20_000, '龙骨 1，赤晶 10，山君宝箱 1'],
    ],
  },
];

/** A privilege that is activated each day: its price rises on the third day. */
const PRIVILEGE = 500_641;
const PRIVILEGE_BOX = 46_010;
/** What each activation counts towards. */
const ACTIVATIONS = ['灵羽 2', '强化石 20', '赤晶 1', '回春丹 20', '经验丹 1', '龙骨 1', '赤晶 5', '山君宝箱 1'];

/** The dragon's card, and the chest that payments open. */
const DRAGON = { card: 160, payment: 119_301, showcase: 424_002, each: 424_003 } as const;

function writePrivilege(c: Content, voucher: number): void {
  const time = { timeType: 1, startTime: 1, overTime: 30, showStartTime: 1, showOverTime: 30 };
  const param = `1#6#0#${PRIVILEGE_BOX}&3#30#0#${PRIVILEGE_BOX + 1}`;
  const row = {
    id: PRIVILEGE,
    group: UNLISTED,
    name: '每日特权',
    showType: 641,
    param,
    param2: PRIVILEGE,
    description: '每天点一次灯，天天都有进账。',
  };
  c.row('activitys', PRIVILEGE, { ...row, ...time });
  c.row('recharge', PRIVILEGE, { id: PRIVILEGE, rmb: 6, name: '每日特权', cost: `${voucher}#6` });
  for (const [at, goods] of ['强化石-20;灵羽-5;回春丹-10', '赤晶-5;灵羽-20;经验丹-1'].entries())
    c.row('box', PRIVILEGE_BOX + at, { items: goods.replace(/\p{Script=Han}+/gu, name => String(c.id('item', name))) });
  const goals = ACTIVATIONS.map((goods, at) => {
    const goal = 100 * PRIVILEGE + at;
    c.row('goals', goal, { id: goal, count: at + 1, type: 11 });
    return { id: PRIVILEGE, goal, type: 1, index: at, goalShow: `累计激活 ${at + 1} 次`, showReward: reward(c, goods) };
  });
  c.row('activitygoals', PRIVILEGE, goals);
}

function writeDragon(c: Content, voucher: number): void {
  const rewards = {
    // The same as the card of a month, which it is.
    reward: reward(c, '赤晶 5，灵羽 20'),
    dailyreward: reward(c, '龙骨 1，赤晶 5，元宝 196'),
  };
  c.row('monthCard', DRAGON.card, { id: DRAGON.card, txt: '持有秘令，每天可领一份龙息之礼。', model: GLOW, ...rewards });
  c.row('recharge', DRAGON.payment, { id: DRAGON.payment, rmb: 98, name: '神龙秘令', cost: `${voucher}#98` });
  c.row('global', DRAGON.each, { value: '100' });
  const shown = '龙骨 3，赤晶 20，山君宝箱 2，灵羽 50，经验丹 5，强化石 99，回春丹 50，凝神散 50，金创药 99，新手礼包 1';
  c.row('global', DRAGON.showcase, { value: reward(c, shown) });
}

/** Rebates on all payments: from which sum on, and yuan a day. */
const REBATES: [sum: number, money: number][] = [
  [0, 1],
  [100, 3],
  [500, 8],
  [1000, 15],
];
/** What a voucher is worth. */
const YUAN = 46_004;

/** What notices say and lead to. */
function writeNotices(c: Content): void {
  // A higher step brings what it has more than the one before.
  for (const [at, [tired, money]] of REBATES.entries()) {
    const [item, item2] = [money, money - (REBATES[at - 1]?.[1] ?? 0)].map(count => reward(c, `代金券 ${count}`));
    c.row('forlifeRebate', at + 1, { id: at + 1, tired, money, item, item2, item3: item });
  }
  c.row('recharge', YUAN, { id: YUAN, rmb: 1, name: '红包', cost: reward(c, '代金券 1') });
  c.row('lang', 6065, '累计真实充值达到一档，每天都能领取这一档的红包。<br>达到更高一档时，已过去的天数会一并补发。');
  c.row('global', 99_001, { value: '0#0#546' });
  c.row('global', 38_601, { value: 1800 });
  c.row('global', 38_602, { value: '前往长明巷#2104&前往灯市#2201' });
  c.row('global', 38_603, { value: '无面灯主已经现世，{0}后离去。' });
  c.row('global', 50_801, { value: reward(c, '赤晶 5，灵羽 20，经验丹 1，强化石 50') }); // the same as 50807: one gift in two windows
  const goods: [name: string, price: number, goods: string][] = [
    ['行路补给', 6, '金创药 20，回春丹 10'],
    ['匠人工箱', 30, '赤晶 5，强化石 50'],
    ['山君宝藏', 98, '山君宝箱 3，龙骨 2'],
    ['灵羽一束', 12, '灵羽 20'],
  ];
  c.row('global', 50_804, { value: goods.map(([, , given]) => reward(c, given)).join('|') });
  for (const [at, [showText, price, given]] of goods.entries()) {
    const id = 50_810 + at;
    c.row('store', id, {
      id,
      sellId: 111,
      index: at,
      showText,
      itemId: reward(c, given),
      moneyType: c.id('item', '代金券'),
      price,
      singleLimit: '4#1',
    });
  }
}

function writeChain(c: Content): void {
  for (const [at, [showText, price, given]] of CHAIN.goods.entries()) {
    const id = CHAIN.row + at;
    const row = { id, sellId: CHAIN.store, index: at, showText, itemId: reward(c, given), moneyType: CHAIN.charm, price };
    c.row('store', id, { ...row, singleLimit: '4#1' });
  }
}

/** Assistants by activity: their payments, which pages of bosses name, tier, yuan, what they do, and what comes with them. */
const ASSISTANTS: Record<number, [payment: number, tier: number, rmb: number, txt: string, goods: string][]> = {
  550205: [[66_001, 1, 30, '个人首领奖励每日增至12次。', '赤晶 5，灵羽 10，回春丹 20']],
  4618: [
    [66_004, 1, 30, '自动巡航三处地图，<br>海域奖励每日增至12次。', '赤晶 5，灵羽 10'],
    [66_005, 2, 68, '再多七处巡航地图。', '龙骨 1，赤晶 10'],
  ],
};
const BUNDLE = 66_009;

function writeAssistants(c: Content, voucher: number): void {
  for (const [id, tiers] of Object.entries(ASSISTANTS)) {
    const rows = tiers.map(([recharge, ai, rmb, txt, goods]) => {
      c.row('recharge', recharge, { id: recharge, rmb, name: 'AI助手', cost: `${voucher}#${rmb}` });
      return [recharge, { id: Number(id), recharge, ai, txt, money: 2 * rmb, day2: 3, effects: GLOW, zsReward: reward(c, goods) }];
    });
    c.row('activityai', id, Object.fromEntries(rows));
    const time = { timeType: 1, startTime: 1, overTime: 9999, showStartTime: 1, showOverTime: 9999 };
    c.row('activitys', id, { id: Number(id), group: UNLISTED, name: 'AI助手', showType: 0, param: BUNDLE, ...time });
  }
  c.row('recharge', BUNDLE, { id: BUNDLE, rmb: 88, name: 'AI助手', cost: `${voucher}#88` });
}

/** Offers that stand in windows of their own. */
export function write(c: Content): void {
  const voucher = c.id('item', '代金券');
  let next = FIRST;
  writePrivilege(c, voucher);
  writeDragon(c, voucher);
  writeNotices(c);
  writeAssistants(c, voucher);
  writeChain(c);
  for (const { id, name, description = '', group = UNLISTED, more, offers = [], limited, counts, sums = [] } of [...ACTIVITIES, ...SUMS]) {
    const time = { timeType: 1, startTime: 1, overTime: 9999, showStartTime: 1, showOverTime: 9999 };
    c.row('activitys', id, { id, group, name, showType: 0, description, ...time, ...more });
    const rows = offers.map(([desc, rmb, goods, { extra = '', drops = '', ...columns } = {}], at) => {
      const key = ++next;
      if (rmb) c.row('recharge', key, { id: key, rmb, name: desc, cost: `${voucher}#${rmb}` });
      const row = { id: key, activityId: id, index: at + 1, desc, rmb, recharge: rmb && key, reward: reward(c, goods), ...columns };
      const besides = { ...(extra ? { extraitem: reward(c, String(extra)) } : {}), ...(drops ? { param: reward(c, String(drops)) } : {}) };
      return [key, { ...(limited ? { rest: 0 } : { time: 1, show: ALWAYS }), ...row, ...besides }];
    });
    if (rows.length) c.row(limited ? 'limitgift' : 'purchase', id, Object.fromEntries(rows));
    const goals = sums.map(([goal, goods], index) => {
      c.row('goals', goal, { id: goal, count: goal, type: counts });
      return { id, goal, type: 1, index, showReward: reward(c, goods) };
    });
    if (goals.length) c.row('activitygoals', id, goals);
  }
  homeButton(c, { id: 481, name: '直购小铺', icon: 'shop', data: '3016#500016', from: 22, move2: 1 });
}
