import type { Content } from '../Content';
import { reward } from '../goods';
import { closedTabs } from '../steps';

/** What the zone counts, how much of it, its words, what it brings, a few words about it. */
type Goal = [type: number, count: number, words: string, reward: string, note?: string];
const LINES: [name: string, story: string, reward: string, openAt: number, goals: Goal[]][] = [
  [
    '灯下故人',
    '青岚镇的灯，每到三更便会自己亮起一盏。镇长说，那是有人要回来了。<br>你提着灯，走进了雾里。',
    '赤晶 5，经验丹 2',
    0,
    [
      [4, 1, '签到一次', '金创药 10', '点一盏灯，告诉它你来过'],
      [2, 5, '今日击败怪物', '强化石 5，回春丹 2', '雾里有东西在学人说话'],
      [1, 10, '角色达到10级', '灵羽 5', '让镇上的人记住你的名字'],
    ],
  ],
  [
    '听松问路',
    '守谷人从不睡觉。他说松涛里藏着一句话，听懂的人都没有回来。',
    '龙骨 1',
    10,
    [
      [1, 20, '角色达到20级', '赤晶 2'],
      [2, 60, '今日击败怪物', '强化石 20，灵羽 5'],
    ],
  ],
  ['寒潭旧约', '潭水每百年清一次，照见的都是旧人。', '龙骨 2，山君宝箱 2', 40, [[1, 45, '角色达到45级', '赤晶 10']]],
];

const STAGES: [name: string, attributes: string, cost: string, goals: Goal[]][] = [
  [
    '凡尘',
    '1#500|4#10|5#20',
    '灵羽 10',
    [
      [1, 10, '角色达到10级', '强化石 10'],
      [4, 1, '今日签到', '灵羽 5'],
      [2, 10, '今日击败怪物', '金创药 20'],
      [3, 1, '登录天数', '经验丹 1'],
    ],
  ],
  [
    '化羽',
    '1#1500|4#30|5#60|6#20',
    '赤晶 10',
    [
      [1, 25, '角色达到25级', '强化石 30'],
      [4, 1, '今日签到', '灵羽 10'],
      [2, 50, '今日击败怪物', '回春丹 10'],
      [3, 2, '登录天数', '经验丹 2'],
    ],
  ],
  ['登仙', '1#4000|4#80|5#160|6#50|7#90', '', []],
];
const ROADS = 577;
const LINK = '2#1002';

/** The story in lines of goals, and the ascension. */
export function write(c: Content): void {
  let next = 577_800;
  const goal = ([type, count, goInfo]: Goal): number => {
    c.row('goals', next, { id: next, type, count, goInfo, link: type === 4 ? '1#536#8' : LINK });
    return next++;
  };
  for (const [at, [storyName, storyTxt, storyReward, openAt, goals]] of LINES.entries())
    c.row('storyline', at + 1, {
      id: at + 1,
      storyName,
      storyTxt,
      storyReward: reward(c, storyReward),
      openCondition: openAt || '',
      goals: goals.map(goal).join('|'),
      goalReward: goals.map(([, , , goods]) => reward(c, goods)).join('|'),
      goalTxT: goals.map(([, , , , note = '']) => note).join('|'),
    });
  for (const [at, [title, attribute, cost, goals]] of STAGES.entries())
    c.row('feisheng', at + 1, {
      title: `word/${title}`,
      attribute,
      cost: reward(c, cost),
      small: at + 1,
      // Everybody begins with the first: over the heads it would tell nothing.
      headshow: at ? `${title}#16040064` : '',
      goals: goals.map(goal).join('|'),
      reward: goals.map(([, , , goods]) => reward(c, goods)).join('|'),
    });
  c.refers('storyline', 'openCondition', 'conditions', 'ids');
  c.refers('feisheng', 'cost', 'item', 'cost');
  c.row('open_level', ROADS, closedTabs([4]));
}
