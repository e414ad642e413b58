import type { Content } from '../Content';
import { reward } from './activities';

/** The group that the button of the home screen opens, and one that only developers look at. */
const OFFERS = 9;
const SHOWN = 99;
/** Numbers of what belongs to a page of packs begin with its activity. */
const FIRST = 9_000_000;
const ALWAYS = 4600;
const GLOW = 46_000;
const BONUS = 46_001;

/** What most pages sell: name, yuan, goods, and what else their row says. */
const PACKS: [name: string, rmb: number, goods: string, more: Record<string, unknown>][] = [
  ['旅人行囊', 6, '新手礼包 1，金创药 20，强化石 10', { time: 1 }],
  ['匠人工箱', 30, '赤晶 5，强化石 50，灵羽 10，回春丹 20', { time: 3, rest: 1, discount: 3 }],
  ['猎手补给', 68, '经验丹 3，回春丹 30，凝神散 30', { time: 9999 }],
  ['龙骨秘匣', 128, '龙骨 1，赤晶 10，灵羽 30，强化石 99，经验丹 2', { time: 2, discount: 5 }],
  ['山君宝藏', 328, '山君宝箱 3，龙骨 2，赤晶 30', { time: 1 }],
];

interface Page {
  /** Kind of the page. */
  page: number;
  name: string;
  description: string;
  group?: number;
  more?: Record<string, unknown>;
  /** How many of the packs it sells, and what all of their rows say. */
  packs?: number;
  each?: Record<string, unknown>;
  /** It sells the same as boxes of the day, the first of which is free. */
  boxes?: boolean;
}

export const PAGES: Page[] = [
  { page: 46, name: '限时礼包', description: '灯下有好货，天亮就收摊。', group: OFFERS },
  { page: 100_015, name: '灯节特卖', description: '满街灯笼都亮着，今晚的价最好。' },
  { page: 4612, name: '新衣上架', description: '穿上看看再买，灯下最见颜色。', more: { param2: '102#301' } },
  { page: 465, name: '日用小铺', description: '出门前要带的，这里都有。', group: OFFERS },
  { page: 466, name: '散装杂货', description: '一样一样挑，买多少都行。' },
  { page: 467, name: '满额有礼', description: '每花满百元，再送一份。', more: { param2: `100#0#${BONUS}` } },
  { page: 51, name: '每日礼匣', description: '第一匣不要钱。', group: OFFERS, boxes: true },
  { page: 4614, name: '百宝箱', description: '一箱一样，越往后越沉。', each: { title: 1 } },
  { page: 4615, name: '珍品橱窗', description: '隔着纸窗也看得见的好东西。', each: { title: 'zc_1', title2: 'zc_2', effect: GLOW } },
  { page: 4616, name: '当日之选', description: '每天只挑一件，挑最好的。', each: { title: 'zc_1', title2: 'zc_2', reward2: '20#600' } },
  { page: 4617, name: '新貌展台', description: '转着看，哪一面都好看。', each: { title: 101, title2: GLOW } },
];

/** The same row in the table of boxes. */
const asBox = ([key, row]: [number, Record<string, unknown>], at: number): [number, Record<string, unknown>] => [
  key,
  { ...row, activityid: row.activityId, name: row.desc, limit: row.time, recharge: at ? row.recharge : 0 },
];

export const activityOf = (page: number): number => FIRST + page;

/** Packs that are paid with vouchers as well as with money, one activity for each kind of page. */
export function write(c: Content): void {
  c.refers('purchase', 'reward', 'item', 'cost');
  c.row('conditions', ALWAYS, { conditionType: 1, conditionParam: 1, txt: '达到1级' });
  c.row('effect', GLOW, { name: '阵金', model: 80620, action: 1, dir: 0, x: 0, y: 0 });
  c.row('box', BONUS, { items: `${c.id('item', '龙骨')}-1;${c.id('item', '赤晶')}-5` });
  const voucher = c.id('item', '代金券');
  let payment = 1000;
  for (const [index, { page, name, description, group = SHOWN, more, packs = PACKS.length, each, boxes }] of PAGES.entries()) {
    const id = activityOf(page);
    const time = { timeType: 1, startTime: 1, overTime: 14, showStartTime: 1, showOverTime: 14 };
    c.row('activitys', id, { id, group, index, name, showType: page, description, ...time, ...more });
    const rows = PACKS.slice(0, packs).map(([desc, rmb, goods, limits], at): [number, Record<string, unknown>] => {
      const recharge = ++payment;
      c.row('recharge', recharge, { id: recharge, rmb, name: desc, cost: `${voucher}#${rmb}` });
      const row: Record<string, unknown> = {
        id: recharge,
        activityId: id,
        index: at + 1,
        desc,
        rmb,
        recharge,
        show: ALWAYS,
        reward: reward(c, goods),
      };
      return [recharge, { ...row, ...limits, ...each }];
    });
    if (boxes) c.row('m_spbox', id, Object.fromEntries(rows.map(asBox)));
    else if (rows.length) c.row('purchase', id, Object.fromEntries(rows));
  }
}
