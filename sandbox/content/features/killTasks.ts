import type { Content } from '../Content';
import { reward } from '../goods';

const GROUP = 601;
const KILLS = 2;
const TITLE = { id: 60_003, effect: 7011 } as const;
const TASKS = [
  {
    id: 601_001,
    name: '远古遗踪',
    description: '远古的影子散在山野，击散它们，唤醒封存的宝藏。',
    prizes: ['龙骨', '赤晶', '灵羽', '经验丹'],
    first: 5,
  },
  { id: 601_002, name: '归墟之战', description: '归墟之门每夜开合，守门人从不缺席。', prizes: [], first: 20 },
];
const REWARDS = ['强化石 10，回春丹 5', '灵羽 5，经验丹 1', '赤晶 3，灵羽 10', '龙骨 1，赤晶 10，灵羽 20'];

/** Kill tasks of two hunts, each with a page in the window of the dragon that sleeps. */
export function write(c: Content): void {
  for (const { id, name, description, prizes, first } of TASKS) {
    const time = { timeType: 1, startTime: 1, overTime: 9999, showStartTime: 1, showOverTime: 9999 };
    const param = prizes.map(prize => c.id('item', prize)).join('#');
    c.row('activitys', id, { id, group: GROUP, name, showType: 0, description, param, ...time });
    const rows = REWARDS.map((given, at) => {
      const goal = id * 10 + at;
      const count = first * 4 ** at;
      c.row('goals', goal, { id: goal, count, type: KILLS });
      return { id, goal, type: 1, index: at, goalShow: `今日击败 ${count} 只怪物`, showReward: reward(c, given) };
    });
    c.row('activitygoals', id, rows);
  }
  c.row('effect', TITLE.effect, { name: '归墟', model: 87010, action: 1, dir: 0, x: -800, y: -728 });
  c.row('title', TITLE.id, { id: TITLE.id, type: 3, name: '归墟行者', specially: TITLE.effect });
}
