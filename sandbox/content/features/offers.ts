import type { Content } from '../Content';
import { reward } from './activities';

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

interface Activity {
  id: number;
  name: string;
  description?: string;
  more?: Record<string, unknown>;
  offers: Offer[];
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
  { id: 500_501, name: '雪夜光环', description: '踏雪而行，身后有光。', offers: [also(TREASURE, { effect: GLOW })] },
  { id: 500_502, name: '二选一', offers: [TOOLS, TREASURE] },
  // The first of the chain are rows of the shop.
  { id: 4613, name: '开服连礼', more: { param2: '46100#46101' }, offers: [SUPPLIES, TOOLS, TREASURE] },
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

/** Buttons of the home screen. */
const LINE = 3;
const BUTTONS: [id: number, name: string, icon: string, data: string][] = [
  [480, '夜行特惠', 'lantern', '679#550008'],
  [481, '直购小铺', 'shop', '3016#500016'],
];

/** Offers that stand in windows of their own. */
export function write(c: Content): void {
  const voucher = c.id('item', '代金券');
  let next = FIRST;
  for (const { id, name, description = '', more, offers, limited } of ACTIVITIES) {
    const time = { timeType: 1, startTime: 1, overTime: 9999, showStartTime: 1, showOverTime: 9999 };
    c.row('activitys', id, { id, group: UNLISTED, name, showType: 0, description, ...time, ...more });
    const rows = offers.map(([desc, rmb, goods, { extra = '', drops = '', ...columns } = {}], at) => {
      const key = ++next;
      if (rmb) c.row('recharge', key, { id: key, rmb, name: desc, cost: `${voucher}#${rmb}` });
      const row = { id: key, activityId: id, index: at + 1, desc, rmb, recharge: rmb && key, reward: reward(c, goods), ...columns };
      const besides = { ...(extra ? { extraitem: reward(c, String(extra)) } : {}), ...(drops ? { param: reward(c, String(drops)) } : {}) };
      return [key, { ...(limited ? { rest: 0 } : { time: 1, show: ALWAYS }), ...row, ...besides }];
    });
    c.row(limited ? 'limitgift' : 'purchase', id, Object.fromEntries(rows));
  }
  for (const [id, name, icon, data] of BUTTONS) c.row('activebuttons', id, { id, group: LINE, index: id, name, icon, data, effect: 0 });
}
