/*
 * Writes a welfare activity of twenty kill tasks and the prizes for finishing lines of them.
 * Tasks, rows, columns and the whole board share one table, told apart by type 1 to 4 and numbered
 * by a single running counter. The loops therefore have to stay in this order for the ids to stay
 * put.
 */
import type { Content } from '../Content';
import { reward } from '../goods';
import { Counted } from './activity';

/** The board of tasks among the welfare of the home screen. */
export const BOARD = 810;
const WELFARE = 8;
const FIRST = 81_000;
/** How many monsters each task asks for, beside its kind. */
const STEP = 5;

const TASKS: [text: string, icon: string][] = [
  ['除草', 'rabbit'],
  ['驱狼', 'wolf-head'],
  ['捕蛇', 'snake'],
  ['捉蛛', 'rock-golem'],
  ['收灯', 'lantern'],
  ['伐木', 'bamboo'],
  ['碎石', 'ore'],
  ['猎狐', 'fox'],
  ['夜巡', 'moon'],
  ['护灵', 'ghost'],
  ['采药', 'herbs-bundle'],
  ['炼丹', 'cauldron'],
  ['铸剑', 'anvil-impact'],
  ['登塔', 'pagoda'],
  ['讨伐', 'dragon-head'],
  ['护送', 'horse-head'],
  ['垂钓', 'fishing'],
  ['会友', 'three-friends'],
  ['论剑', 'sword-clash'],
  ['点灯', 'torch'],
];
/**
 * Five rows and four columns fit the twenty entries of TASKS, so the three lists change together.
 */
const ROWS = ['强化石 5', '回春丹 5', '灵羽 3', '赤晶 1', '经验丹 1'];
const COLUMNS = ['灵羽 5', '赤晶 2', '强化石 20', '经验丹 2'];
const ALL = '龙骨 1';

export function write(c: Content): void {
  c.refers('activityline', 'rewards', 'item', 'cost');
  const time = { timeType: 1, startTime: 1, overTime: 30, showStartTime: 1, showOverTime: 30 };
  c.row('activitys', BOARD, {
    id: BOARD,
    group: WELFARE,
    index: 20,
    name: '连线任务',
    showType: 35_033,
    description: '连成一线，便有一份礼。',
    ...time,
  });
  let id = 0;
  // The counter rises before the object is built, so the key and the id field agree. Tasks take 1
  // to 20, rows 21 to 25, columns 26 to 29 and the full board 30.
  const line = (more: object) => c.row('activityline', ++id, { id, activityid: BOARD, ...more });
  for (const [at, [text, icon]] of TASKS.entries()) {
    // Goals are numbered by position from 81000; the third task, 捕蛇, gets 81002 and asks for 15
    // kills.
    const goals = FIRST + at;
    c.row('goals', goals, {
      id: goals,
      type: Counted.kills,
      count: STEP * (at + 1),
      goInfo: `在野外击败 ${STEP * (at + 1)} 只妖物。`,
      link: '1#547',
    });
    line({ type: 1, param: 0, goals: String(goals), icon, text });
  }
  for (const [at, given] of ROWS.entries()) line({ type: 2, param: at + 1, rewards: reward(c, given) });
  for (const [at, given] of COLUMNS.entries()) line({ type: 3, param: at + 1, rewards: reward(c, given) });
  line({ type: 4, param: 0, rewards: reward(c, ALL) });
}
