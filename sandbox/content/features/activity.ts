import type { Content } from '../Content';
import { reward } from '../goods';

/** Groups of activities, by the button of the home screen that opens them. */
const WELFARE = 8;
const RACES = 1;
const LAST_DAY = 9999;

/** Kinds of goals that the zone counts: who is told of a number without a day or a week keeps what he has reached. */
export const Counted = {
  level: 1,
  killsToday: 2,
  logins: 3,
  signIn: 4,
  payments: 5,
  paidToday: 6,
  maySign: 12,
  kills: 13,
  killsOfWeek: 15,
  loginsOfWeek: 16,
  /** Payments whose reward waits. */
  unrewarded: 17,
} as const;

export interface Activity {
  id: number;
  group: number;
  name: string;
  showType: number;
  /** Server days on which it runs; without an end for most. */
  days?: number;
  description: string;
  more?: Record<string, unknown>;
  /** What is counted, and for each goal how much of it, its words and its reward. */
  counts?: number;
  goals?: [count: number, words: string, reward: string, more?: Record<string, unknown>][];
}

const ACTIVITIES: Activity[] = [
  {
    id: 801,
    group: WELFARE,
    name: '每日签到',
    showType: 99,
    description: '每天点一盏灯，灯下都有礼。',
    counts: Counted.maySign, // its dot shines until one has signed
    goals: [[1, '签到', '']],
  },
  {
    id: 802,
    group: WELFARE,
    name: '每日目标',
    showType: 34_000,
    description: '完成目标领取奖励，每天零点重新计算。',
    counts: Counted.killsToday,
    goals: [
      [1, '击败 1 只怪物', '金创药 10'],
      [10, '击败 10 只怪物', '强化石 5，回春丹 3'],
      [30, '击败 30 只怪物', '强化石 10，灵羽 2，经验丹 1'],
      [100, '击败 100 只怪物', '赤晶 2，灵羽 5，经验丹 2，回春丹 10'],
    ],
  },
  {
    id: 803,
    group: WELFARE,
    name: '登录豪礼',
    showType: 19_824,
    description: '累计登录，天天有礼。',
    counts: Counted.logins,
    goals: [
      [1, '累计登录 1 天', '新手礼包 1，金创药 20'],
      [2, '累计登录 2 天', '灵羽 5，回春丹 10'],
      [3, '累计登录 3 天', '赤晶 3，经验丹 2'],
      [4, '累计登录 4 天', '回春丹 20，强化石 20'],
      [5, '累计登录 5 天', '山君宝箱 1，强化石 30'],
      [6, '累计登录 6 天', '经验丹 5，灵羽 10'],
      [7, '累计登录 7 天', '龙骨 1，赤晶 10，灵羽 20'],
    ],
  },
  {
    id: 1_010_101,
    group: WELFARE,
    name: '累充豪礼',
    showType: 19_827,
    description: '充值越多，灯越亮。每一轮都从头计算。',
    counts: Counted.payments,
    goals: [
      [6, '6', '强化石 10，回春丹 5', { turn: 1 }],
      [30, '30', '灵羽 10，经验丹 1', { turn: 1 }],
      [98, '98', '赤晶 5，灵羽 20', { turn: 1 }],
      [328, '328', '龙骨 1，赤晶 20', { turn: 1 }],
    ],
  },
  {
    id: 804,
    group: WELFARE,
    name: '今日充值',
    showType: 220,
    days: 30,
    description: '当日充值达到档位即可领取，每天零点重置。',
    counts: Counted.paidToday,
    goals: [
      [6, '今日充值 6 元', '强化石 5，回春丹 3', { gear: 30 }],
      [12, '今日充值 12 元', '灵羽 3', { gear: 30 }],
      [30, '今日充值 30 元', '赤晶 3，灵羽 10，经验丹 1', { gear: 30, type: 2 }],
      [68, '今日充值 68 元', '赤晶 3，强化石 20', { gear: 98 }],
      [98, '今日充值 98 元', '龙骨 1，赤晶 10，灵羽 20', { gear: 98, type: 2 }],
    ],
  },
  {
    id: 101,
    group: RACES,
    name: '等级竞技',
    showType: 2,
    days: 14,
    description: '前面的灯先被点亮：名额有限，先到先得。',
    more: { link: '549' },
    counts: Counted.level,
    goals: [
      [2, '达到 2 级', '金创药 20，强化石 5'],
      [10, '达到 10 级', '强化石 20，经验丹 1', { count: 500 }],
      [30, '达到 30 级', '灵羽 10，赤晶 2', { count: 100 }],
      [60, '达到 60 级', '龙骨 1，赤晶 10', { count: 20 }],
    ],
  },
  {
    id: 102,
    group: RACES,
    name: '等级冲榜',
    showType: 3,
    days: 14,
    description: '活动结束时，按等级排名发放奖励。',
    more: { activityType: 430, link: '549' },
  },
  {
    id: 103,
    group: RACES,
    name: '降妖竞赛',
    showType: 35_000,
    days: 14,
    description: '守住青岚镇，妖越少，灯越亮。',
    counts: Counted.kills,
    goals: [
      [5, '击败 5 只怪物', '回春丹 5'],
      [50, '击败 50 只怪物', '强化石 10，经验丹 1'],
      [200, '击败 200 只怪物', '赤晶 5，灵羽 10'],
    ],
  },
  {
    id: 104,
    group: RACES,
    name: '守灯竞技',
    showType: 26,
    days: 60,
    description: '守灯的日子还长，早到的人先领赏。',
    counts: Counted.logins,
    goals: [
      [1, '累计登录 1 天', '回春丹 10'],
      [7, '累计登录 7 天', '灵羽 20，赤晶 3', { count: 300 }],
      [30, '累计登录 30 天', '龙骨 2，赤晶 20', { count: 50 }],
    ],
  },
  {
    id: 105,
    group: RACES,
    name: '长明冲榜',
    showType: 27,
    days: 60,
    description: '六十天后，按等级排名发放奖励。',
    more: { activityType: 430, link: '549' },
  },
];

/** A festival pays for each day with a login. */
const FESTIVAL: Activity = {
  id: 812,
  group: WELFARE,
  name: '灯节签到',
  showType: 100_016,
  days: 30,
  description: '灯节十日，一日一礼。',
  counts: Counted.logins,
  goals: [
    '金创药 10',
    '回春丹 5',
    '强化石 10',
    '灵羽 3',
    '经验丹 1',
    '强化石 20',
    '赤晶 2',
    '灵羽 8',
    '经验丹 2',
    '龙骨 1，赤晶 5，灵羽 20',
  ].map((given, at) => [at + 1, `第${at + 1}天`, given, { index: at + 1 }]),
};
/** Goals in stages, each called like its hunt. */
const HUNTS = ['山脚', '山腰', '山顶'];
const GREAT_BOX = 81_301;
const STAGES: Activity = {
  id: 813,
  group: WELFARE,
  name: '除妖三程',
  showType: 19_829,
  days: 30,
  description: '走完一程，才见得到下一程。',
  more: { param: HUNTS.map((_, stage) => `${stage + 1}#${GREAT_BOX + stage}`).join('&') },
  counts: Counted.kills,
  goals: HUNTS.flatMap((pranm, stage) =>
    [5, 15, 25].map((count): NonNullable<Activity['goals']>[number] => {
      const kills = count + 30 * stage;
      return [kills, `击败 ${kills} 只怪物`, `强化石 ${kills}，灵羽 ${stage + 1}`, { pranm, type: stage + 1 }];
    }),
  ),
};
/** Tasks of the week, which lead to where they are done. */
const weekly = (id: number, name: string, description: string, counts: number, goals: NonNullable<Activity['goals']>): Activity => ({
  id,
  group: 200,
  name,
  showType: 100,
  description,
  counts,
  goals: goals.map(([count, words, given]) => [count, words, given, { link: '1#547' }]),
});
const WEEKLY = [
  weekly(20_001, '除妖历练', '每周之内，四处走走，替山里清静几天。', Counted.killsOfWeek, [
    [5, '击败 5 只怪物', '强化石 10'],
    [40, '击败 40 只怪物', '灵羽 5，回春丹 10'],
    [150, '击败 150 只怪物', '赤晶 3，经验丹 1'],
    [400, '击败 400 只怪物', '龙骨 1，赤晶 10，灵羽 30'],
  ]),
  weekly(20_002, '勤勉历练', '一周之内常来常往，灯火不灭。', Counted.loginsOfWeek, [
    [1, '登录 1 天', '金创药 20'],
    [3, '累计登录 3 天', '灵羽 5，强化石 20'],
    [5, '累计登录 5 天', '赤晶 5，经验丹 2'],
  ]),
];
ACTIVITIES.push(FESTIVAL, STAGES, ...WEEKLY);

/** Places of the ranking, what they bring, and which level each needs. */
export const RANKS: readonly [start: number, end: number, reward: string, level: number][] = [
  [1, 1, '龙骨 2，赤晶 20，灵羽 50', 60],
  [2, 2, '龙骨 1，赤晶 15，灵羽 30', 50],
  [3, 3, '赤晶 10，灵羽 20', 40],
  [4, 50, '灵羽 10，强化石 30', 20],
];

/** Days of the sign-in, and what the sum of them brings. */
const SIGN_IN = ['金创药 10', '强化石 5', '回春丹 5', '灵羽 2', '经验丹 1', '强化石 10', '赤晶 1'];
const SIGN_IN_DAYS = 28;
const SUMS: [day: number, reward: string][] = [
  [1, '新手礼包 1'],
  [7, '灵羽 10，经验丹 2'],
  [14, '赤晶 5，强化石 30'],
  [28, '龙骨 1，山君宝箱 2'],
];

/** Activities with goals, in the order of their tabs. */
export function writeActivities(c: Content, activities: readonly Activity[]): void {
  for (const [index, { id, group, name, showType, days = LAST_DAY, description, more, counts, goals = [] }] of activities.entries()) {
    const time = { timeType: 1, startTime: 1, overTime: days, showStartTime: 1, showOverTime: days };
    c.row('activitys', id, { id, group, index, name, showType, description, remind: 1, ...time, ...more });
    const rows = goals.map(([count, words, given, limits], at) => {
      const goal = id * 100 + at;
      c.row('goals', goal, {
        id: goal,
        count,
        type: counts,
        param: limits?.gear as number | undefined,
        link: limits?.link as string | undefined,
      });
      return { id, goal, type: 1, index: at, goalShow: words, showReward: reward(c, given), ...limits };
    });
    if (rows.length) c.row('activitygoals', id, rows);
  }
}

export function write(c: Content): void {
  c.refers('activitygoals', 'goal', 'goals', 'id');
  c.refers('activitygoals', 'showReward', 'item', 'cost');
  c.refers('activityranks', 'showReward', 'item', 'cost');
  c.refers('qiandao', 'reward', 'item', 'cost');
  c.refers('qiandaoLeiji', 'reward', 'item', 'cost');
  writeActivities(c, ACTIVITIES);
  const ranks = RANKS.map(([start, end, given, level], index) => {
    return { start, end, index: index + 1, showReward: reward(c, given), rankNeedDesc: `需达到 ${level} 级` };
  });
  for (const race of [102, 105]) c.row('activityranks', race, ranks);
  for (const stage of HUNTS.keys()) c.row('box', GREAT_BOX + stage, { items: `${c.id('item', '龙骨')}-${stage + 1}` });
  for (let id = 1; id <= SIGN_IN_DAYS; id++) c.row('qiandao', id, { id, round: 1, reward: reward(c, SIGN_IN[(id - 1) % SIGN_IN.length]) });
  for (const [index, [day, given]] of SUMS.entries())
    c.row('qiandaoLeiji', index + 1, { id: index + 1, round: 1, day, reward: reward(c, given) });
}
