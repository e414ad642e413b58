import type { Content } from '../Content';
import { reward } from '../goods';
import { Counted } from './activity';
import { EVENTS, eventOf } from './events';

const MORNING = 9 * 60;
const EVENING = 20 * 60;
const HOUR = 60;
const BOX = 46_020;
const LAST_DAY = 30;
const time = { timeType: 1, startTime: 1, overTime: LAST_DAY, showStartTime: 1, showOverTime: LAST_DAY };

/** Points that open boxes, and the days with their tasks: what they count (1 levels, 3 logins, 13 kills) and how much of it. */
const MILESTONES: [points: number, goods: string][] = [
  [50, '强化石 10'],
  [100, '灵羽 5'],
  [200, '赤晶 3'],
  [400, '龙骨 1'],
];
const TASKS: [day: number, counts: number, needed: number, words: string, goods: string][] = [
  [1, 3, 1, '登录游戏', '金创药 20'],
  [1, 13, 10, '击败 10 只怪物', '强化石 10'],
  [1, 1, 20, '达到 20 级', '灵羽 2'],
  [2, 3, 2, '累计登录 2 天', '回春丹 20'],
  [2, 13, 50, '击败 50 只怪物', '赤晶 1'],
];
const FIRST_GOAL = 46_700;

/** Events that are open at their own time of the day, and the festival of the moon. */
export function write(c: Content): void {
  const add = (page: number, row: Record<string, unknown>) => {
    const id = eventOf(page);
    c.row('activitys', id, { id, group: EVENTS, index: page, showType: page, ...time, ...row });
    return id;
  };
  add(993, {
    name: '晨昏有礼',
    description: '早晚各一份，过时不候。',
    param: `${MORNING}#${MORNING + HOUR}&${EVENING}#${EVENING + HOUR}`,
    param2: `${BOX}#${BOX + 1}`,
  });
  add(1111, {
    name: '攻沙将至',
    description: '最后一天的夜里，城门大开。',
    param: `0&${BOX + 1}`,
    param2: `${EVENING}#${EVENING + HOUR}`,
    link: '1#549',
  });
  const moon = add(19_834, { name: '月满青岚', description: '做任务，攒积分，开月饼匣。' });
  const maxPoint = MILESTONES.at(-1)![0];
  const milestones = MILESTONES.map(([parame, goods], at) => {
    const goal = FIRST_GOAL + at;
    c.row('goals', goal, { id: goal, type: Counted.kills, count: parame });
    c.row('midautumn', at + 1, { activityId: moon, goal, parame, maxPoint, reward: reward(c, goods) });
    return { id: moon, goal, type: 1, index: at, showReward: reward(c, goods) };
  });
  const tasks = TASKS.map(([turn, type, count, goalShow, goods], at) => {
    const goal = FIRST_GOAL + 50 + at;
    c.row('goals', goal, { id: goal, type, count, link: '1#549' });
    return { id: moon, goal, type: 2, index: at, turn, goalShow, showReward: reward(c, goods) };
  });
  c.row('activitygoals', moon, [...milestones, ...tasks]);
}
