import type { Content } from '../Content';
import { reward, sale } from '../goods';
import { homeButton } from '../homeButton';

/** The trial of several days among the welfare of the home screen. */
export const TRIAL = 814;
const WELFARE = 8;
const DAYS = 7;
const LEADS = '1#547';

/** The groups of a day, with what each goal counts (levels, kills of the day, logins), and how much of it on the first day and more each day. */
const GROUPS: [name: string, goals: [counts: number, first: number, more: number, words: string, reward: string][]][] = [
  [
    '修行',
    [
      [1, 5, 8, '达到 {0} 级', '经验丹 1，灵羽 2'],
      [3, 1, 1, '累计登录 {0} 天', '回春丹 5，金创药 10'],
      [2, 10, 10, '今日击败 {0} 只怪物', '强化石 5'],
    ],
  ],
  [
    '历练',
    [
      [2, 20, 15, '今日击败 {0} 只怪物', '强化石 10，灵羽 3'],
      [2, 50, 25, '今日击败 {0} 只怪物', '赤晶 1，灵羽 5，回春丹 10'],
      [2, 100, 40, '今日击败 {0} 只怪物', '赤晶 3，经验丹 1，强化石 20'],
    ],
  ],
];
/** What the points bring. */
const POINTS: [points: number, reward: string][] = [
  [30, '灵羽 10'],
  [80, '赤晶 5'],
  [150, '经验丹 3'],
  [240, '龙骨 1'],
  [360, '山君宝箱 2'],
];
/** Gifts of each day, the first for nothing, and packs that are sold only so often. */
const PACKS: [name: string, yuan: number, times: number, isDaily: boolean, goods: string][] = [
  ['每日小礼', 0, 1, true, '金创药 10，回春丹 3'],
  ['修行补给', 6, 2, true, '强化石 20，灵羽 5'],
  ['历练补给', 30, 1, true, '赤晶 3，强化石 50，灵羽 10'],
  ['初试礼包', 68, 1, false, '赤晶 10，经验丹 3，灵羽 20'],
  ['精进礼包', 128, 2, false, '龙骨 1，赤晶 20，经验丹 5'],
  ['大成礼包', 328, 1, false, '龙骨 3，山君宝箱 3，赤晶 50，灵羽 99'],
];

export function write(c: Content): void {
  // The sample zone is seven days old: the last two days of the trial are closed
  const time = { timeType: 1, startTime: 3, overTime: 16, showStartTime: 3, showOverTime: 16 };
  c.row('activitys', TRIAL, { id: TRIAL, group: WELFARE, index: 22, name: '七日试炼', showType: 30_007, description: '', ...time });
  homeButton(c, { id: 483, name: '七日试炼', icon: 'stopwatch', data: '512', from: 20, move2: 1 });
  let index = 0;
  const goalsOf = (day: number, group: number) => {
    const [name, goals] = GROUPS[group - 1]!;
    const rows = goals.map(([type, first, more, words, given]) => {
      const count = first + more * (day - 1);
      const goal = TRIAL * 100 + ++index;
      c.row('goals', goal, { id: goal, count, type });
      const goalShow = words.replace('{0}', String(count));
      const link = type === 2 ? LEADS : '';
      return [index, { activityid: TRIAL, day, group, index, goal, name, goalShow, showReward: reward(c, given), link }];
    });
    return Object.fromEntries(rows);
  };
  const days = Array.from({ length: DAYS }, (_, at) => [at + 1, { 1: goalsOf(at + 1, 1), 2: goalsOf(at + 1, 2) }]);
  c.row('master', TRIAL, Object.fromEntries(days));
  const rewards = POINTS.map(([value1, given], at) => [at + 1, { id: at + 1, index: at, value1, showReward: reward(c, given) }]);
  c.row('mastershow', TRIAL, Object.fromEntries(rewards));
  const packs = PACKS.map(([desc, rmb, times, isDaily, goods], at) => {
    const id = TRIAL * 100 + at;
    return [
      id,
      { id, index: at, desc, rmb, recharge: rmb && sale(c, desc, rmb), reward: reward(c, goods), time: times, rest: Number(isDaily) },
    ];
  });
  c.row('purchase', TRIAL, Object.fromEntries(packs));
}
