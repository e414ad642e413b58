import type { Content } from '../Content';
import { reward } from '../goods';

/** Currencies of the exchange stores: id, name, picture, where it comes from. */
const MONEY: [id: number, name: string, icon: string, description: string][] = [
  [116, '声望点', 'round-star', '完成日常与周常任务所得，可在声望兑换处使用。'],
  [117, '军需令', 'drum', '军中发放的凭证。'],
  [118, '秘宝符', 'key', '能换到寻常难见的东西。'],
];
/** What the zone counts, by its number there; how much of it, its words, and the reputation that it brings. */
type Task = [counts: number, count: number, words: string, points: number, link: string];
const DAILY: Task[] = [
  [4, 1, '完成每日签到', 20, '1#825#8'],
  [2, 10, '击败任意怪物', 40, '2#1002'],
  [2, 50, '击败任意怪物', 60, '2#1002'],
  [2, 200, '击败任意怪物', 100, '2#1002'],
  [1, 20, '角色等级达到20级', 30, '1#577'],
];
const WEEKLY: Task[] = [
  [3, 3, '累计登录天数', 150, '1#825#8'],
  [2, 500, '一日之内击败怪物', 300, '2#1002'],
  [1, 40, '角色等级达到40级', 200, '1#577'],
];
const STORES: Record<number, [goods: string, price: number, more?: object][]> = {
  20077: [
    ['强化石 10', 20, { singleLimit: '1#5' }],
    ['灵羽 5', 60, { singleLimit: '4#10' }],
    ['经验丹 1', 40],
    ['龙骨 1', 800, { singleLimit: '6#1' }],
    ['山君宝箱 1', 200, { buyCondition: 20 }],
  ],
  20080: [
    ['金创药 20', 10],
    ['回春丹 10', 30, { singleLimit: '1#3' }],
  ],
  20085: [['赤晶 10', 50, { singleLimit: '4#2' }]],
};
const FIRST_GOAL = 334_100;
const FIRST_OFFER = 334_100;

/** Tasks that bring reputation, and what it buys. */
export function write(c: Content): void {
  for (const [id, name, icon, description] of MONEY) c.item({ id, name, icon, description, bigType: 1, quality: 4, stack: 999_999 });
  c.row('global', 431033, { value: '10' });
  for (const [at, [type, count, goInfo, points, link]] of [...DAILY, ...WEEKLY].entries()) {
    const goal = FIRST_GOAL + at;
    const group = at < DAILY.length ? 1 : 2;
    c.row('goals', goal, { id: goal, type, count, goInfo, link });
    c.row('taskNiuMa', at + 1, { id: at + 1, group, goalID: goal, color: at + 1, index: at, reward: points, limit: 1 });
  }
  let offer = FIRST_OFFER;
  for (const [at, [store, offers]] of Object.entries(STORES).entries())
    for (const [goods, price, more] of offers) {
      const row = { id: offer, index: offer, sellId: Number(store), itemId: reward(c, goods), price, moneyType: MONEY[at]![0], ...more };
      c.row('store', offer++, row);
    }
}
