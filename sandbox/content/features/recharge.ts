import type { Content } from '../Content';

/** Yuan, what it credits, and the gifts of the first payment. */
const TIERS: [rmb: number, yuanbao: number, gifts: string][] = [
  [6, 60, '强化石-10;金创药-20'],
  [30, 300, '灵羽-10;强化石-20'],
  [68, 680, '赤晶-5;经验丹-1'],
  [128, 1280, '赤晶-10;灵羽-30'],
  [198, 1980, '龙骨-1;经验丹-2'],
  [328, 3280, '龙骨-2;赤晶-20'],
  [648, 6480, '龙骨-5;山君宝箱-5'],
  [1000, 10_000, '龙骨-8;山君宝箱-10'],
];
const PACKS: [name: string, price: number, reward: string, limit: number][] = [
  ['每日福利', 0, '金创药#5&强化石#2', 1],
  ['小礼包', 6, '20#60&强化石#20&灵羽#5', 1],
  ['大礼包', 30, '20#300&赤晶#5&经验丹#1', 2],
  ['珍品礼包', 68, '20#680&龙骨#1&赤晶#10', 1],
  ['锻造礼包', 68, '强化石#200&金锤#2&赤晶#15', 1],
  ['山君礼包', 128, '山君宝箱#5&龙骨#1&灵羽#60', 1],
];
/** The rows by which packs are paid follow this one. */
const PACK_PAYMENTS = 970;
/** Special offers: yuan, tokens, and what comes with them each time. */
const OFFERS: [rmb: number, tokens: number, gifts: string][] = [
  [12, 120, '强化石-40;灵羽-10'],
  [68, 750, '赤晶-10;经验丹-2'],
  [198, 2200, '龙骨-2;山君宝箱-2'],
];
const SPECIAL = { type: 16, first: 951 } as const;
const DAILY = 21000;
const ALWAYS = { timeType: 1, startTime: 1, overTime: 9999, showStartTime: 1, showOverTime: 9999 } as const;
const FIRST_BOX = 90_000;
const ALL_PAID = 350012;

/** What is paid for: tiers, which a voucher pays as well as money, and the packs of the day. */
export function write(c: Content): void {
  const numbered = (words: string) => words.replace(/\p{Script=Han}+/gu, name => String(c.id('item', name)));
  const voucher = c.id('item', '代金券');
  for (const [at, [rmb, yuanbao, gifts]] of TIERS.entries()) {
    const box = FIRST_BOX + at;
    c.row('box', box, { items: numbered(gifts) });
    const row = { id: at + 1, index: at, type: 1, rmb, yuanbao, name: `${yuanbao} 灵符`, give: `0#|${box}#` };
    c.row('recharge', at + 1, { ...row, cost: `${voucher}#${rmb}`, cost2: `${voucher}#${rmb}` });
  }
  for (const [at, [rmb, yuanbao, gifts]] of OFFERS.entries()) {
    const [id, box] = [SPECIAL.first + at, FIRST_BOX + TIERS.length + at];
    c.row('box', box, { items: numbered(gifts) });
    const row = { id, index: at, type: SPECIAL.type, rmb, yuanbao, name: `${yuanbao} 代币`, give: `${box}#` };
    c.row('recharge', id, { ...row, cost: `${voucher}#${rmb}` });
  }
  c.row('activitys', DAILY, { id: DAILY, group: 0, name: '每日礼包', showType: 0, ...ALWAYS });
  const rows = PACKS.map(([name, buy, reward, limit], at) => {
    const row = { id: at + 1, index: at, name, buy, zkbuy: buy, reward: numbered(reward), limit, limittype: 0, activityid: DAILY };
    if (!buy) return [row.id, { ...row, recharge: 0 }];
    const recharge = PACK_PAYMENTS + at;
    c.row('recharge', recharge, { id: recharge, rmb: buy, name, cost: `${voucher}#${buy}` });
    return [row.id, { ...row, recharge }];
  });
  c.row('m_spbox', DAILY, Object.fromEntries(rows));
  c.row('global', 422010, { value: numbered('经验丹#1&灵羽#5') });
  c.row('global', 422011, { value: numbered('龙骨#1&赤晶#5') });
  const reward = `${c.id('item', '龙骨')}#3`;
  if (ALL_PAID in c.tables.global!) Object.assign(c.tables.global![ALL_PAID] as object, { value: reward });
  else c.row('global', ALL_PAID, { value: reward });
}
