import type { Content } from '../Content';
import { sale } from '../goods';
import { homeButton } from '../homeButton';
import { Counted } from './activity';

/** Groups of activities, each with a button on the home screen. */
const WHEELS = 52;
const WONDERS = 83;
const HUNTS = 69;
const LAST_DAY = 30;

/** Prizes, the common ones first. */
const POOL = [
  ...['金创药#20', '强化石#5', '灵羽#3', '回春丹#10', '赤晶#1', '强化石#20', '经验丹#1', '灵羽#10', '赤晶#5', '龙骨#1'],
  ...['凝神散#10', '金锤#1', '强化石#50', '经验丹#3', '山君宝箱#1', '赤晶#10', '灵羽#30', '代金券#10', '龙骨#3', '山君宝箱#3'],
];
/** The best of them. */
const BEST = ['龙骨#1', '赤晶#10', '山君宝箱#1', '灵羽#30', '经验丹#3', '龙骨#3', '山君宝箱#3', '代金券#10', '赤晶#20'];
/** What hunts take: hammers, else talismans. */
const HUNT = { param2: '金锤|灵符', param3: '1#10#100|20#200#2000' };
const CAPSULES = 35_009;
/** The set of pictures of the balls, and the setting that tells what their rewards may be. */
const BALLS = 6911;
/** What goals of draws count. */
const DRAWS_MADE = 11;

interface Draw {
  id: number;
  group: number;
  name: string;
  showType: number;
  description?: string;
  /** Prizes, and in how many sets they come one after the other; without sets they are always there. What each further draw costs. */
  prizes?: number;
  turns?: number;
  cost?: (draw: number) => string;
  /** Things that a hunt can find. */
  hunt?: number;
  /** Numbers of draws that bring a reward. */
  goals?: number[];
  /** Columns of the activity; names of items become their numbers. */
  more?: Record<string, unknown>;
  /** Writes rows of other tables, and adds columns. */
  tables?: (c: Content, id: number) => Record<string, unknown> | undefined;
}

const PAID = '每真实充值 10 元得一次抽奖机会。十样奖品抽完为止，可随时换一盘。';
const rising = (draw: number): string => `金锤#${draw}|灵符#${20 * draw}`;
const hammers = (draw: number): string => `金锤#${draw}`;

const numbered = (c: Content, words: string) => words.replace(/\p{Script=Han}+/gu, name => String(c.id('item', name)));
/** A box of prizes. */
function box(c: Content, id: number, goods: readonly string[]): number {
  c.row('box', id, { items: goods.map(one => numbered(c, one).replace('#', '-')).join(';') });
  return id;
}
const steps = (count: number, each: number): number[] => Array.from({ length: count }, (_, at) => each * (at + 1));

/** What a draw takes on each floor, and the great prizes of which one is chosen. */
function floors(table: 'activityfloor' | 'activityfloor2', column: 'boxid' | 'reward') {
  return (c: Content, id: number) => {
    const prices = [1, 2, 3, 4].map(floor => ({ id: floor, activityid: id, floor, turn: 1, cost: numbered(c, `灵符#${10 * floor}`) }));
    const great = BEST.map((prize, at) => {
      return { id: 11 + at, activityid: id, floor: 0, type: 2, num: 3, [column]: box(c, id * 100 + at, [prize]) };
    });
    c.row(table, id, Object.fromEntries([...prices, ...great].map(row => [row.id, row])));
    return undefined;
  };
}

/** Great prizes that come one by one as the luck fills. */
function luck(c: Content, activityId: number): Record<string, unknown> {
  const rows = BEST.map((prize, at) => {
    const id = (activityId % 10) * 100 + at + 1;
    return [id, { id, activityId, boxid: numbered(c, prize), max: 50 * (at + 1), sort: at }];
  });
  c.tables.dajiangxunbao ??= {};
  Object.assign((c.tables.dajiangxunbao[1] ??= {}) as object, Object.fromEntries(rows));
  return { param: numbered(c, '灵羽#2&赤晶#1&强化石#10&回春丹#5&经验丹#1') };
}

const DRAWS: Draw[] = [
  { id: 5201, group: WHEELS, name: '幸运转盘', showType: 100_004, description: PAID, prizes: 10 },
  {
    id: 5211,
    group: WHEELS,
    name: '灵符转盘',
    showType: 100_006,
    prizes: 8,
    description: '每次抽奖消耗灵符，转到什么就得什么。',
    more: { param: '灵符#10' },
  },
  { id: 5212, group: WHEELS, name: '灵符大转盘', showType: 45, more: { link: '520' } },
  {
    id: 5213,
    group: WHEELS,
    name: '每日抽奖',
    showType: 406,
    prizes: 20,
    turns: 1,
    more: { timeText: 477 },
    description: '每天两次机会：任意充值得一次，累计充值 100 元再得一次。',
  },
  {
    id: 5214,
    group: WHEELS,
    name: '时装抽奖',
    showType: 100_019,
    prizes: 20,
    cost: draw => `灵符#${10 * draw}`,
    description: '每天第一次免费，之后越抽越少。',
    more: { param2: '201#101#301#0' },
  },
  { id: 5215, group: WHEELS, name: '积分抽奖', showType: 100_011, description: PAID, prizes: 10, more: { param3: 3, link: '520' } },
  { id: 5216, group: WHEELS, name: '金秋抽奖', showType: 100_013, description: PAID, prizes: 10, more: { param3: 3, link: '520' } },
  { id: 5217, group: WHEELS, name: '幸运宝盘', showType: 100_018, description: PAID, prizes: 10, more: { param3: 3, link: '520' } },
  {
    id: 5218,
    group: WHEELS,
    name: '寻宝转盘',
    showType: 36_000,
    prizes: 8,
    turns: 2,
    goals: steps(16, 1),
    tables: c => ({ param: c.id('item', '金锤') }),
  },
  {
    id: 5219,
    group: WHEELS,
    name: '暴击转盘',
    showType: 30_011,
    goals: steps(6, 3),
    tables: (c, id) => ({ param: `${box(c, id, POOL.slice(0, 10))}#20#${sale(c, '暴击转盘', 6)}` }),
  },
  {
    id: 5220,
    group: WHEELS,
    name: '暴击礼包',
    showType: 2002,
    goals: steps(6, 3),
    tables: (c, id) => ({ param: `${box(c, id, POOL.slice(0, 10))}#${sale(c, '暴击礼包', 8)}#20` }),
  },
  {
    id: 5221,
    group: WHEELS,
    name: '翻倍转盘',
    showType: 720,
    description: '买下一档，转出几倍，奖励就翻几倍。',
    tables(c, id) {
      const tiers = [6, 30, 98].map((rmb, at) => {
        const prizes = box(c, 10 * id + at, POOL.slice(4 * at, 4 * at + 4));
        const rows = steps(10, 1).map(multiple => ({ box: prizes, multiple }));
        return { rows, payment: sale(c, '翻倍转盘', rmb) };
      });
      c.row('activityCrtgift', id, Object.fromEntries(tiers.map(({ rows }, at) => [at + 1, rows])));
      return { param: tiers.map(({ payment }) => payment).join('#') };
    },
  },
  {
    id: 5202,
    group: WONDERS,
    name: '欢乐砸蛋',
    showType: 100_007,
    prizes: 10,
    cost: rising,
    description: '每颗蛋里都有一样奖品，越往后砸得越重。',
  },
  {
    id: 5231,
    group: WONDERS,
    name: '砸金蛋',
    showType: 100_005,
    prizes: 12,
    cost: rising,
    more: { param2: '每砸一次，奖池里的奖品就少一样。' },
  },
  {
    id: 5232,
    group: WONDERS,
    name: '幸运宝锤',
    showType: 100_012,
    prizes: 10,
    cost: hammers,
    description: '充值送来的宝锤，砸开一颗颗好运。',
    more: { param2: `0#${WHEELS}#5201` },
  },
  {
    id: 5233,
    group: WONDERS,
    name: '雷霆转盘',
    showType: 100_010,
    prizes: 12,
    cost: hammers,
    description: '雷光停在哪里，哪里的奖品就是你的。',
  },
  {
    id: 5234,
    group: WONDERS,
    name: '翻牌有礼',
    showType: 1_000_070,
    prizes: 10,
    cost: hammers,
    description: '每张牌下都有一样奖品，越往后翻得越贵。',
  },
  {
    id: 5235,
    group: WONDERS,
    name: '扭蛋机',
    showType: CAPSULES,
    prizes: 10,
    cost: draw => `灵符#${10 * draw}`,
    more: { param: '龙骨#3&山君宝箱#5&赤晶#2' },
  },
  {
    id: 5236,
    group: WONDERS,
    name: '观星台',
    showType: 30_008,
    description: '每买一次，点亮一颗星。',
    tables(c, id) {
      const reward = numbered(c, '山君宝箱#1&赤晶#5&灵羽#20');
      c.row('purchase', id, { 1: { id, activityid: id, rmb: 6, time: 9, rest: 2, recharge: sale(c, '观星台', 6), reward } });
      const stars = [...'角亢氐房心尾箕斗牛'].map((star, at) => `${at + 1}#${star}宿`).join('&');
      return { param: `0|${numbered(c, '龙骨#5')}|21|${stars}` };
    },
  },
  {
    id: 5237,
    group: WONDERS,
    name: '锦鲤抽奖',
    showType: 35_022,
    more: { param: '0#1200', param2: '500' },
    tables(c, id) {
      const goals = steps(3, 10).map((count, at) => {
        const goalsid = id * 100 + at;
        c.row('goals', goalsid, { id: goalsid, type: Counted.killsToday, count, goInfo: `今日击败 ${count} 只怪物`, link: '1#549' });
        return { type: 1, id: at + 1, activityid: id, goalsid, reward2: numbered(c, `灵羽#${at + 1}&强化石#5`) };
      });
      const pack = { type: 2, id: 9, rechargeid: sale(c, '锦鲤礼包', 6), time: 3, reward2: numbered(c, '赤晶#3&经验丹#1&灵羽#10') };
      c.row('brocadedcarp', id, [...goals, pack, { type: 3, id: 10, reward2: numbered(c, '龙骨#10') }]);
      return undefined;
    },
  },
  {
    id: 5238,
    group: WONDERS,
    name: '圣殿宝匣',
    showType: 27_000,
    more: { param2: '5#灵符#10' },
    tables(c, id) {
      const rows = [1, 2].flatMap(type => BEST.map((item, at) => ({ id: 20 * type + at, activityid: id, type, item: numbered(c, item) })));
      c.row('activitycard', id, Object.fromEntries(rows.map(row => [row.id, row])));
      return undefined;
    },
  },
  { id: 5239, group: WONDERS, name: '圣殿翻牌', showType: 27_001, tables: floors('activityfloor', 'boxid') },
  {
    id: 5240,
    group: WONDERS,
    name: '许愿树',
    showType: 35_024,
    more: { activityType: 35_023 },
    tables: floors('activityfloor2', 'reward'),
  },
  {
    id: 5241,
    group: WONDERS,
    name: '心愿灵树',
    showType: 35_026,
    more: { activityType: 35_023 },
    tables: floors('activityfloor2', 'reward'),
  },
  {
    id: 5242,
    group: WONDERS,
    name: '炼器塔',
    showType: 610,
    more: { param: '30' },
    tables(c, id) {
      const rows = BEST.slice(0, 6).map((rewards, at) => {
        const row = { id: at + 1, line: 100 * (at + 1), rewards: numbered(c, rewards), activitys: id };
        return [at + 1, { ...row, cost: numbered(c, '赤晶#1'), txt: '炉火不灭，福泽自来。' }];
      });
      c.row('lianqi', id, { 1: Object.fromEntries(rows) });
      return undefined;
    },
  },
  {
    id: 5243,
    group: WONDERS,
    name: '仙灵抽卡',
    showType: 30_003,
    more: { param: '灵符#50' },
  },
  {
    id: 5203,
    group: HUNTS,
    name: '限时寻宝',
    showType: 172,
    hunt: 18,
    more: HUNT,
    description: '寻到的宝物先存进仓库。',
  },
  {
    id: 6901,
    group: HUNTS,
    name: '龙珠寻宝',
    showType: 167,
    hunt: 12,
    more: { ...HUNT, activityType: 2, picture: '2', param: BALLS },
    description: '寻宝点亮龙珠，每亮一颗都有好礼。',
    tables(c) {
      c.row('activitys', BALLS, { id: BALLS, group: 0, name: '龙珠目标', showType: 0, picture: BALLS });
      const chances = [8250, 1600, 150].map((chance, at) => `${chance}#${box(c, 69_110 + at, POOL.slice(6 * at, 6 * at + 6))}`);
      c.row('global', BALLS, { value: chances.join('&') });
      for (const [at, count] of [10, 20, 40, 60, 100, 150, 200].entries())
        c.row('goals', 691_100 + at, { id: 691_100 + at, type: DRAWS_MADE, count });
      return undefined;
    },
  },
  {
    id: 6902,
    group: HUNTS,
    name: '幸运寻宝',
    showType: 167,
    more: { ...HUNT, activityType: 5 },
    tables: luck,
    description: '每次寻宝都会增加幸运值，幸运值满时必得大奖。',
  },
  {
    id: 6903,
    group: HUNTS,
    name: '幸运宝藏',
    showType: 1671,
    more: { ...HUNT, activityType: 5 },
    tables: luck,
    description: '每次寻宝都会增加幸运值，幸运值满时必得大奖。',
  },
  {
    id: 6904,
    group: HUNTS,
    name: '水晶寻宝',
    showType: 169,
    hunt: 12,
    more: { ...HUNT, activityType: 2, param: '40#龙骨' },
    description: '每次寻宝，水晶球都更满一分。',
  },
  {
    id: 6905,
    group: HUNTS,
    name: '秘境寻宝',
    showType: 173,
    hunt: 18,
    more: HUNT,
    description: '三样至宝，等有缘人。',
  },
  {
    id: 6906,
    group: HUNTS,
    name: '琴殿寻宝',
    showType: 174,
    hunt: 12,
    more: { ...HUNT, activityType: 25_000, param: 9601 },
    description: '琴声起处，宝物自来。',
  },
];

/** The activity of a draw, by its name. */
export const drawOf = (name: string): number => DRAWS.find(draw => draw.name === name)!.id;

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

/** How likely the prizes of a draw are: the common ones, the rare ones and the best. */
function writeChances(c: Content, id: number): void {
  const groups = [POOL.slice(0, 6), POOL.slice(6, 12), BEST.slice(0, 4)].map(goods => goods.map(one => numbered(c, one)).join('&'));
  const chance = ['82#5', '16#0', '1#5'];
  c.row('activitychance', id, Object.fromEntries(groups.map((item, at) => [at, { sort: at + 1, item, chance: chance[at] }])));
}

function writeDraw(c: Content, index: number, draw: Draw): void {
  const { id, group, name, showType, description, prizes = 0, turns, cost, hunt = 0, goals, more, tables } = draw;
  const time = { timeType: 1, startTime: 1, overTime: LAST_DAY, showStartTime: 1, showOverTime: LAST_DAY };
  const cells = Object.fromEntries(
    Object.entries(more ?? {}).map(([column, value]) => [column, isGoods(value) ? numbered(c, value) : value]),
  );
  c.row('activitys', id, { id, group, index, name, showType, description, remind: 1, ...time, ...cells, ...tables?.(c, id) });
  writeChances(c, id);
  const wheel = Array.from({ length: prizes * (turns ?? 1) }, (_, at) => {
    const [number, turn] = [(at % prizes) + 1, Math.floor(at / prizes) + 1];
    // The first capsule holds what the player has chosen.
    const item = showType === CAPSULES && !at ? undefined : numbered(c, POOL[(at + turn - 1) % POOL.length]!);
    return [at + 1, { index: at + 1, number, item, turn: turns && turn, cost: cost && numbered(c, cost(at + 1)) }];
  });
  if (prizes) c.row('fuliwheel', id, Object.fromEntries(wheel));
  const finds = [...POOL]
    .reverse()
    .slice(0, hunt)
    .map((item, at) => {
      const [itemid, itemNum] = numbered(c, item).split('#').map(Number);
      return [at + 1, { index: at, itemid, itemNum }];
    });
  if (hunt) c.row('xunbaoAct', id, Object.fromEntries(finds));
  const rows = goals?.map((count, at) => {
    const goal = id * 100 + at;
    c.row('goals', goal, { id: goal, type: DRAWS_MADE, count });
    return { id, goal, type: 1, index: at, turn: 1, goalShow: String(count), showReward: numbered(c, BEST[at % BEST.length]!) };
  });
  if (rows) c.row('activitygoals', id, rows);
}
/** Columns that name items with their counts, "金锤#1|灵符#20"; others are sentences. */
const isGoods = (value: unknown): value is string => typeof value === 'string' && !value.includes('。');

export function write(c: Content): void {
  c.refers('fuliwheel', 'item', 'item', 'cost');
  c.refers('xunbaoAct', 'itemid', 'item', 'id');
  for (const [index, draw] of DRAWS.entries()) writeDraw(c, index, draw);
  homeButton(c, { id: 530, name: '盛世狂欢', icon: 'firework-rocket', data: `536#${WONDERS}`, from: 22, move2: 1 });
  for (const [id, text] of QUESTIONS) c.row('tipsBox', id, { id, title: '提示', text, buttons: '取 消#确 定', select: '不再询问' });
  c.rows('lang', WORDS);
  c.row('global', 1, { value: '96#300' }); // room for 300 finds in the warehouse of the hunts
}
