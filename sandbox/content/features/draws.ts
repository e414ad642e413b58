import type { Content } from '../Content';

/** Groups of activities, each with a button on the home screen. */
const WHEELS = 52;
const HUNTS = 69;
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
  /** Things that a hunt can find. */
  hunt?: number;
  more?: Record<string, unknown>;
}

const DRAWS: Draw[] = [
  {
    id: 5201,
    name: '幸运转盘',
    showType: 100_004,
    description: '每真实充值 10 元得一次抽奖机会。十样奖品抽完为止，可随时换一盘。',
    prizes: 10,
  },
  {
    id: 5202,
    name: '欢乐砸蛋',
    showType: 100_007,
    description: '每颗蛋里都有一样奖品，越往后砸得越重。',
    prizes: 10,
    cost: draw => `金锤#${draw}|灵符#${20 * draw}`,
  },
  {
    id: 5203,
    name: '限时寻宝',
    showType: 172,
    description: '寻到的宝物先存进仓库。',
    hunt: 18,
    more: { param2: '金锤|灵符', param3: '1#10#100|20#200#2000' },
  },
];

const QUESTIONS: [id: number, text: string][] = [
  [123, '这一次需要消耗 {0} 灵符，继续吗？'],
  [222, '离开本层后，剩下的宝匣不再保留，继续吗？'],
  [223, '本层的宝物已经找到，还要继续开启吗？'],
  [226, '确定消耗 {0} 吗？'],
];
const WORDS: Record<number, string> = {
  477: '每天有两次抽奖机会：任意充值得一次，累计充值 100 元再得一次。',
  1372: '每次扭蛋都会得到一样奖品。大奖可以自选，抽中之前随时能换。',
  6044: '转盘会给出灵符，次数用完后可以充值获得。',
  7801: '今晚抽出 {0} 位锦鲤',
  7802: '奖券越多，中奖的机会越大。',
  7901: '每次许愿得到本层的一样奖品，集齐后登上更高的一层。',
  7907: '每天抽出 {0} 位锦鲤，名单在开奖后公布。',
  9601: '每次寻宝都会增加幸运值，幸运值满时必得大奖。',
  9701: '砸得越多，奖池里剩下的越好。',
  9801: '每十次抽取必得一张稀有卡牌。',
  50015: '每层藏着自选的宝物，找到后可以进入下一层。',
};

export function write(c: Content): void {
  const numbered = (words: string) => words.replace(/\p{Script=Han}+/gu, name => String(c.id('item', name)));
  c.refers('fuliwheel', 'item', 'item', 'cost');
  c.refers('xunbaoAct', 'itemid', 'item', 'id');
  for (const [index, { id, name, showType, description, prizes = 0, cost, hunt = 0, more }] of DRAWS.entries()) {
    const time = { timeType: 1, startTime: 1, overTime: LAST_DAY, showStartTime: 1, showOverTime: LAST_DAY };
    const cells = Object.fromEntries(
      Object.entries(more ?? {}).map(([column, value]) => [column, typeof value === 'string' ? numbered(value) : value]),
    );
    c.row('activitys', id, { id, group: hunt ? HUNTS : WHEELS, index, name, showType, description, remind: 1, ...time, ...cells });
    const wheel = POOL.slice(0, prizes).map((item, at) => {
      const draw = at + 1;
      return [draw, { index: draw, number: draw, item: numbered(item), cost: cost && numbered(cost(draw)) }];
    });
    if (prizes) c.row('fuliwheel', id, Object.fromEntries(wheel));
    const finds = [...POOL]
      .reverse()
      .slice(0, hunt)
      .map((item, at) => {
        const [itemid, itemNum] = numbered(item).split('#').map(Number);
        return [at + 1, { index: at, itemid, itemNum }];
      });
    if (hunt) c.row('xunbaoAct', id, Object.fromEntries(finds));
  }
  for (const [id, text] of QUESTIONS) c.row('tipsBox', id, { id, title: '提示', text, buttons: '取 消#确 定', select: '不再询问' });
  c.rows('lang', WORDS);
}
