import type { Content } from '../Content';

/** Missions by their list: 1 of the treasure hunt, 2 of the guild. What to do, how often, the rewards, and from which level on. */
const MISSIONS: Readonly<Record<1 | 2, [what: string, count: number, goods: string, from: number][]>> = {
  1: [
    ['击败 20 只妖物', 20, '强化石 5，经验丹 1', 1],
    ['击败 100 只妖物', 100, '赤晶 2，灵羽 3', 1],
    ['击败 500 只妖物', 500, '龙骨 1，赤晶 5', 1],
  ],
  2: [
    ['为行会击败 50 只妖物', 50, '灵羽 5', 1],
    ['为行会击败 300 只妖物', 300, '赤晶 8，强化石 20', 20],
  ],
};
const WORDS = { 6046: '寻宝途中，顺手除妖。完成后可在此领取奖励。', 6047: '行会张榜，会众共担。完成后可在此领取奖励。' };
const FIRST = 561_000;

export function write(c: Content): void {
  c.refers('mission', 'boxid', 'item', 'cost');
  for (const [id, text] of Object.entries(WORDS)) c.row('lang', Number(id), text);
  for (const [type, missions] of Object.entries(MISSIONS)) {
    const rows = missions.map(([goInfo, count, goods, level], at) => {
      const id = FIRST + 100 * Number(type) + at;
      c.row('goals', id, { id, count, type: 1, goInfo });
      c.row('conditions', id, { conditionType: 1, conditionParam: level, txt: `达到${level}级` });
      const boxid = goods
        .split('，')
        .map(part => part.split(' '))
        .map(([name, number]) => `${c.id('item', name!)}#${number}`)
        .join('&');
      return [at + 1, { goals: id, boxid, showcondition: id }];
    });
    c.row('mission', Number(type), Object.fromEntries(rows));
  }
}
