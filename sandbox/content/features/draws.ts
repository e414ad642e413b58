import type { Content } from '../Content';

/** The button of the home screen that opens the draws, and their group of activities. */
const GROUP = 52;
const LAST_DAY = 9999;

/** Prizes, the common ones first. */
const POOL = [
  ...['金创药#20', '强化石#5', '灵羽#3', '回春丹#10', '赤晶#1', '强化石#20', '经验丹#1', '灵羽#10', '赤晶#5', '龙骨#1'],
  ...['凝神散#10', '金锤#1', '强化石#50', '经验丹#3', '山君宝箱#1', '赤晶#10', '灵羽#30', '代金券#10', '龙骨#3', '山君宝箱#3'],
];

interface Draw {
  id: number;
  name: string;
  showType: number;
  description?: string;
  /** Prizes on the wheel; what each further draw costs. */
  prizes?: number;
  cost?: (draw: number) => string;
  more?: Record<string, unknown>;
}

const DRAWS: Draw[] = [
  {
    id: 5201,
    name: '幸运转盘',
    showType: 100_004,
    description: '每真实充值 10 元得一次抽奖机会。十样奖品抽完为止，可随时换一盘。',
    prizes: 10,
    cost: draw => `金锤#${draw}`,
  },
];

export function write(c: Content): void {
  const numbered = (words: string) => words.replace(/\p{Script=Han}+/gu, name => String(c.id('item', name)));
  c.refers('fuliwheel', 'item', 'item', 'cost');
  c.refers('fuliwheel', 'cost', 'item', 'cost');
  for (const [index, { id, name, showType, description, prizes = 0, cost, more }] of DRAWS.entries()) {
    const time = { timeType: 1, startTime: 1, overTime: LAST_DAY, showStartTime: 1, showOverTime: LAST_DAY };
    const cells = Object.fromEntries(
      Object.entries(more ?? {}).map(([column, value]) => [column, typeof value === 'string' ? numbered(value) : value]),
    );
    c.row('activitys', id, { id, group: GROUP, index, name, showType, description, remind: 1, ...time, ...cells });
    const wheel = POOL.slice(0, prizes).map((item, at) => {
      const draw = at + 1;
      return [draw, { index: draw, number: draw, item: numbered(item), cost: cost && numbered(cost(draw)) }];
    });
    if (prizes) c.row('fuliwheel', id, Object.fromEntries(wheel));
  }
}
