import type { Content } from '../Content';
import { reward } from '../goods';
import { homeButton } from '../homeButton';

const TORCH = 811_001;
const FIRST = 81_100;
/** Passes whose levels ask for goals, and goals that count fights on the ladder. */
const GOAL_PASS = 165;
const FIGHTS = 10;
const UNLISTED = 98;
const YUAN = 68;

/** Fights, goods, and whether they are for whoever has lit the torch. */
const GOALS: [fights: number, goods: string, paid?: true][] = [
  [1, '强化石 10，灵羽 2'],
  [5, '赤晶 2，灵羽 5'],
  [10, '赤晶 5，经验丹 1'],
  [15, '龙骨 1，赤晶 10', true],
  [30, '山君宝箱 1，龙骨 2，灵羽 30', true],
  [50, '山君宝箱 3，龙骨 5，赤晶 50', true],
];

/** Goals for whoever fights on the ladder between servers. */
export function write(c: Content): void {
  const time = { timeType: 1, startTime: 1, overTime: 9999, showStartTime: 1, showOverTime: 9999 };
  c.row('recharge', TORCH, { id: TORCH, rmb: YUAN, name: '点燃火炬', cost: `${c.id('item', '代金券')}#${YUAN}` });
  c.row('activitys', TORCH, { id: TORCH, group: UNLISTED, name: '火炬目标', showType: GOAL_PASS, param: TORCH, ...time });
  for (const [at, [count, goods, isPaid]] of GOALS.entries()) {
    const id = FIRST + at;
    c.row('goals', id, { id, count, type: FIGHTS, goInfo: `参与 ${count} 场争霸` });
    c.row('milin', id, { id, activityid: TORCH, index: at + 1, goal: id, [isPaid ? 'reward2' : 'reward']: reward(c, goods) });
  }
  homeButton(c, { id: 811, name: '火炬目标', icon: 'torch', data: `811#${TORCH}`, from: 50, move2: 1 });
}
