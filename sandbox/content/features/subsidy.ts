import type { Content } from '../Content';
import { reward } from '../goods';

/** The group behind the button of subsidised goods, its activities and the store of one. */
const GROUP = 201;
const GOALS = 20_101;
const SHOP = 20_102;
const STORE = 8810;
const JADE = 20;
/** The gift of the platform. */
const GIFT = 50_807;

/** What is counted: levels 1, kills of the day 2, payments of the day 6. */
const TASKS: [counts: number, count: number, words: string, reward: string, more?: object][] = [
  [2, 10, '今日击败 10 只怪物', '强化石 10，金创药 10', { link: '1#547' }],
  [2, 60, '今日击败 60 只怪物', '灵羽 5，回春丹 10', { link: '1#547' }],
  [1, 20, '达到 20 级', '赤晶 3，经验丹 1', { count: 200 }],
  [6, 6, '今日充值 6 元', '赤晶 5，灵羽 10'],
  [6, 68, '今日充值 68 元', '龙骨 1，赤晶 20，经验丹 3，灵羽 30'],
];
/** The tabs of the store, and their goods: what, price, and how often a day (1) or in all (2). */
const TABS: [name: string, goods: [goods: string, price: number, limit: string, hide?: 1][]][] = [
  [
    '每日特惠',
    [
      ['金创药 10', 0, '1#1'],
      ['强化石 20', 60, '1#3'],
      ['灵羽 10', 120, '1#5'],
      ['回春丹 20', 40, '1#2'],
      ['经验丹 1', 80, '1#1'],
    ],
  ],
  [
    '限量珍品',
    [
      ['赤晶 5', 380, '2#10'],
      ['龙骨 1', 880, '2#3'],
      ['山君宝箱 1', 1280, '2#1', 1],
    ],
  ],
];

export function write(c: Content): void {
  const time = { timeType: 1, startTime: 1, overTime: 30, showStartTime: 1, showOverTime: 30, group: GROUP, remind: 1 };
  c.row('activitys', GOALS, { id: GOALS, name: '补贴目标', showType: 34_000, index: 1, description: '做几件小事，领一份补贴。', ...time });
  c.row('activitys', SHOP, { id: SHOP, name: '补贴商铺', showType: 88, index: 2, param: `${STORE}#${JADE}`, ...time });
  const goals = TASKS.map(([type, count, goalShow, given, more], at) => {
    const goal = GOALS * 100 + at;
    c.row('goals', goal, { id: goal, count, type });
    return { id: GOALS, goal, type: 1, index: at, goalShow, showReward: reward(c, given), ...more };
  });
  c.row('activitygoals', GOALS, goals);
  for (const [at, [subtabname, goods]] of TABS.entries())
    for (const [index, [given, price, singleLimit, hide]] of goods.entries()) {
      const id = STORE * 100 + 10 * at + index;
      // Only what is free calls for a look: `red` takes the dot off.
      const offer = {
        itemId: reward(c, given),
        moneyType: JADE,
        price,
        originalPrice: 2 * price,
        singleLimit,
        hide,
        ...(price && { red: 1 }),
      };
      c.row('store', id, { id, sellId: STORE, subtab: at + 1, subtabname, index: id, ...offer });
    }
  c.row('global', GIFT, { value: reward(c, '赤晶 5，灵羽 20，经验丹 1，强化石 50') });
}
