import type { Content } from '../Content';
import { reward } from '../goods';

/** The gifts for levels among the welfare of the home screen. */
export const LEVEL_GIFTS = 811;
const WELFARE = 8;
const FIRST = 811_000;

/** Level, gift for nothing, price and gift that has it. */
const STEPS: [level: number, free: string, cost: string, goods: string][] = [
  [5, '金创药 20，回春丹 5', '元宝 10', '强化石 20，经验丹 1'],
  [10, '强化石 5，回春丹 10', '元宝 30', '强化石 40，灵羽 5'],
  [20, '灵羽 3，强化石 10', '元宝 60', '灵羽 15，赤晶 3'],
  [30, '赤晶 1，灵羽 5', '元宝 120', '赤晶 10，经验丹 3'],
  [45, '赤晶 3，经验丹 1', '元宝 240', '赤晶 20，龙骨 1'],
  [60, '龙骨 1', '元宝 480', '龙骨 3，赤晶 30'],
];

export function write(c: Content): void {
  const time = { timeType: 1, startTime: 1, overTime: 30, showStartTime: 1, showOverTime: 30 };
  const about = { name: '等级礼包', showType: 200_008, description: '每到一个台阶，先领一份，再以低价买一份。' };
  c.row('activitys', LEVEL_GIFTS, { id: LEVEL_GIFTS, group: WELFARE, index: 21, ...about, ...time });
  const rows = STEPS.flatMap(([level, free, cost, goods], group) => {
    const condition = FIRST + group;
    c.row('conditions', condition, { conditionType: 1, conditionParam: level, txt: `达到${level}级` });
    const gift = { activityId: LEVEL_GIFTS, group, type: 1, name: `${level}`, condition };
    return [
      { id: 2 * group + 1, item: reward(c, free), ...gift },
      { id: 2 * group + 2, item: reward(c, goods), cost: reward(c, cost), ...gift },
    ];
  });
  c.row('packcondition', LEVEL_GIFTS, Object.fromEntries(rows.map(row => [row.id, row])));
}
