import type { Content } from '../Content';
import { reward } from '../goods';
import { homeButton } from '../homeButton';

type Kills = [monster: string, count: number][];
/** Kinds of goals in their order: name, level from which on they are listed, whom to hunt, and what it pays. */
const KINDS: [type: number, name: string, level: number, kills: Kills, goods: string][] = [
  [1, '初试锋芒', 1, [['草丛灰兔', 10]], '强化石 10，金创药 20'],
  [
    2,
    '山野猎手',
    10,
    [
      ['荒野灰狼', 20],
      ['竹林青蛇', 20],
    ],
    '灵羽 5，强化石 20',
  ],
  [
    3,
    '踏遍青山',
    20,
    [
      ['断崖牛魔', 1],
      ['荒野灰狼', 50],
      ['竹林青蛇', 50],
      ['九尾雪狐', 10],
    ],
    '赤晶 3，灵羽 10',
  ],
  [
    11,
    '首领之敌',
    40,
    [
      ['离火朱雀', 3],
      ['寒潭水蛟', 3],
    ],
    '龙骨 1，赤晶 10',
  ],
];
const FIRST_GOAL = 108_100;
const FIRST_GATE = 108_100;
const GOAL = 1;
/** Where the page of the dial leads who has no turn left: more of them come with beasts and bosses. */
const TURNS = { activity: 71, group: 1, goals: [20, 100, 300], each: '灵羽 5，强化石 10' } as const;
/** What is counted for it: the beasts of the day. */
const BEASTS = 2;

/** Goals of kills, kind after kind. */
export function write(c: Content): void {
  let goal = FIRST_GOAL;
  for (const [type, typeName, level, kills, goods] of KINDS) {
    const monsters = kills.map(([monster]) => c.id('monster', monster));
    const goals = kills.map(([monster, count], at) => {
      c.row('goals', goal, { id: goal, type: GOAL, count, param: monsters[at], goInfo: `击败 ${monster}`, link: '1#549#0' });
      return goal++;
    });
    const condition = FIRST_GATE + type;
    c.row('conditions', condition, { conditionType: 1, conditionParam: level, txt: `达到${level}级` });
    c.row('xsGoals', type, {
      type,
      typeName,
      condition,
      goal: goals.join('#'),
      monsterId: monsters.join('#'),
      monster: monsters.join('|'),
      tips: kills.map(([monster]) => monster).join('&'),
      reward: reward(c, goods),
    });
  }
  const { activity, group, goals, each } = TURNS;
  const time = { timeType: 1, startTime: 1, overTime: 365, showStartTime: 1, showOverTime: 365 };
  c.row('activitys', activity, {
    id: activity,
    group,
    name: '今日讨伐',
    showType: 34_000,
    description: '打得越多，转得越多。',
    remind: 1,
    ...time,
  });
  c.row(
    'activitygoals',
    activity,
    goals.map((count, index) => {
      c.row('goals', ++goal, { id: goal, type: BEASTS, count });
      return { id: activity, goal, type: 1, index, goalShow: `今日击败 ${count} 只怪物`, showReward: reward(c, each), link: '1#547' };
    }),
  );
  c.row('xuanShang', 1, {
    id: 1,
    typeName: '青岚二害',
    monsterId: ['断崖牛魔', '离火朱雀'].map(name => c.id('monster', name)).join('&'),
    reward: reward(c, '龙骨 1，灵羽 10'),
  });
  homeButton(c, { id: 3050, name: '讨伐', icon: 'on-target', data: '3050', from: 10, move2: 1 });
}
