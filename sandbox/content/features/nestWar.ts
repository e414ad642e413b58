import type { Content } from '../Content';
import { homeButton } from '../homeButton';

/** The kinds of forges: name, how many there are, points a minute, what a minute brings, and who may take one. */
const KINDS: [name: string, count: number, points: number, goods: [string, number], asks: string][] = [
  ['聚灵炉', 8, 1, ['灵羽', 1], '人人可占'],
  ['淬火炉', 8, 2, ['强化石', 1], '人人可占'],
  ['寒玉炉', 6, 3, ['强化石', 2], '60级以上可占'],
  ['流火炉', 6, 4, ['赤晶', 1], '60级以上可占'],
  ['沧浪鼎', 4, 6, ['赤晶', 1], '70级以上可占'],
  ['青岚鼎', 4, 8, ['赤晶', 2], '70级以上可占'],
  ['九霄鼎', 2, 12, ['赤晶', 3], '80级以上可占'],
  ['天工炉', 1, 20, ['龙骨', 1], '80级以上，行会会长优先'],
];
const HOURS_HELD = 2;

/** The war for the forges: what they yield, and what points pay. */
export function write(c: Content): void {
  const goods = (...list: [string, number][]) => list.map(([name, count]) => `${c.id('item', name)}#${count}`).join('&');
  for (const [at, [, count, jifen, reward, txt]] of KINDS.entries()) {
    const type = at + 1;
    const nest = (number: number) => ({ id: 100 * type + number, type, jifen, reward: goods(reward), maxTime: 3600 * HOURS_HELD, txt });
    c.row('mochao', type, Object.fromEntries(Array.from({ length: count }, (_, number) => [100 * type + number + 1, nest(number + 1)])));
  }
  const scores = [100, 300, 600, 1000, 2000, 4000].map((point, at) => ({
    type: 1,
    point,
    reward: goods(['赤晶', 2 * at + 2], ['魔神晶', 10 * at + 10]),
  }));
  const guilds = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10].map(point => ({
    type: 2,
    point,
    reward: goods(['龙骨', Math.max(1, 5 - point)], ['赤晶', 33 - 3 * point]),
  }));
  c.rows('mochaojifen', Object.fromEntries([...scores, ...guilds].map((row, at) => [at + 1, { id: at + 1, ...row }])));
  c.rows('global', {
    44101: { value: '20#0' },
    44103: { value: goods(['元宝', 50]) },
    44104: { value: goods(['元宝', 80]) },
    44106: { value: KINDS.map(([name], at) => `${at + 1}#${name}`).join('|') },
  });
  const ask = { title: '提示', buttons: '取 消#确 定' };
  c.rows('tipsBox', {
    1043: { ...ask, text: '是否消耗1次占领次数，占领该炼器？', select: '今日不再提示' },
    1044: { ...ask, text: '是否消耗1次抢夺次数，抢夺该炼器？{0}', select: '今日不再提示' },
    1045: { ...ask, text: '挑战成功，炼器归你所有！' },
    1046: { ...ask, text: '挑战失败，请提升实力后再来。' },
  });
  c.row(
    'lang',
    1701,
    '周六、周日10:00至22:00可争夺炼器。\n每位玩家同时只能占有一座，占领期间每分钟产出积分与材料。\n刚占领的炼器有保护时间，期间不能被抢夺。\n本周积分可领取奖励，行会按积分总和排名。',
  );
  homeButton(c, { id: 412, index: 86, name: '炼器争夺', icon: 'cauldron', data: '412', from: 45, move2: 1 });
}
