import type { Content } from '../Content';
import { hollow } from '../lords';

const NEST = 10;
const LEAVES = 97;
const DAYS = 86_400;
/** Numbers of the first map and of its first creature; each nest has two creatures. */
const First = { map: 1121, monster: 2701 } as const;
const SIZE = 34;
/** So many levels above a nest nobody needs to fight there. */
const OUTGROWN = 40;

/** Name, level, its small creatures and the mother of them all. */
const NESTS: [string, number, string, string][] = [
  ['荒狼巢', 1, '巢中幼狼', '荒巢狼母'],
  ['灯妖巢', 8, '巢中灯妖', '千灯妖母'],
  ['青蛇巢', 14, '巢中青蛇', '盘巢蛇母'],
  ['蛛母巢', 22, '巢中幼蛛', '织月蛛母'],
  ['雪狐巢', 30, '巢中雪狐', '九命狐母'],
  ['石傀巢', 38, '巢中石傀', '裂地石傀'],
  ['牛魔巢', 46, '巢中小魔', '撼山牛魔'],
];

/** The nests: two waves each, and what they pay. */
export function write(c: Content): void {
  const held = (...goods: [string, number][]) => goods.map(([name, count]) => `${c.id('item', name)}#${count}`).join('&');
  for (const [at, [name, level, small, mother]] of NESTS.entries()) {
    const id = First.map + at;
    const life = Math.round(50 + 26 * level ** 1.55);
    const strong = { level, attack: [4 + level, 8 + 2 * level] as [number, number], defence: level, exp: 20 + 9 * level, fierce: true };
    // Nobody comes back before the run is over.
    c.monster(
      { id: First.monster + 2 * at, name: small, model: 4701 + 2 * at, head: 4701 + 2 * at, scale: 90, type: 9, bloodY: 74 },
      { ...strong, hp: life, respawn: DAYS },
    );
    c.monster(
      {
        id: First.monster + 2 * at + 1,
        name: mother,
        model: 4702 + 2 * at,
        head: 4702 + 2 * at,
        scale: 150,
        type: 4,
        isBoss: 1,
        bloodY: 120,
      },
      { ...strong, hp: 5 * life, respawn: DAYS },
    );
    c.map(
      { id, name, img: id, cls: LEAVES, safe: 0, duplicate: 1, night: 1, showText: `推荐${level}级` },
      { ground: hollow(SIZE), start: [SIZE / 2, SIZE - 8], npcs: [], herds: [] },
    );
    c.row('conditions', id, { conditionType: 1, conditionParam: level + OUTGROWN, txt: `${level + OUTGROWN}级可扫荡` });
    c.row('duplicate', id, {
      sweepCondition: id,
      id,
      mapId: id,
      duplicateType: NEST,
      totalTime: 600,
      sequence: at + 1,
      monsterId: First.monster + 2 * at + 1,
      showText: `第${at + 1}层　1-4人`,
      showRewards: held(['强化石', 2 + at], ['经验丹', 1 + at], ['灵羽', 1 + at]),
    });
    c.row('nestReward', id, {
      1: { singleReward: held(['赤晶', 2 * (at + 1)], ['龙骨', 1]), description: `通关${name}`, startTime: 1, overTime: 9999 },
    });
  }
  const ranks = Array.from(
    { length: 10 },
    (_, at) => [at + 1, { id: at + 1, reward: held(['赤晶', 20 - 2 * at], ['灵羽', 10 - at]) }] as const,
  );
  c.rows('shouchaorewardrank', Object.fromEntries(ranks));
  c.rows('lang', { 6056: '每座巢穴首次通关，各领一份奖励。', 6057: '按通关层数与用时排名，每晚以邮件发放奖励。' });
  c.row('global', 17406, { value: '0#20' });
}
