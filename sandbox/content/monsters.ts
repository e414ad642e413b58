import type { Content, MonsterFacts } from './Content';

/** name, level, model, scale in percent, height of the head; the kind of creature follows from the name. */
const WILD: [string, number, number, number, number, Partial<MonsterFacts>][] = [
  ['草丛灰兔', 1, 4001, 100, 62, { drops: { 灯油: 20 } }],
  ['荒野灰狼', 4, 4002, 100, 74, { drops: { 狼牙: 60, 金创药: 15 } }],
  ['引路灯妖', 8, 4003, 100, 80, { fierce: true, drops: { 灯油: 60, 凝神散: 15 } }],
  ['竹林青蛇', 12, 4004, 100, 76, { drops: { 金创药: 25 } }],
  ['寒潭水蛟', 16, 4005, 110, 84, { fierce: true, drops: { 强化石: 25 } }],
  ['石径蛛母', 20, 4006, 110, 66, { fierce: true, drops: { 强化石: 30 } }],
  ['九尾雪狐', 25, 4007, 100, 84, { drops: { 灵羽: 25 } }],
  ['枯藤老树', 30, 4008, 120, 100, { drops: { 强化石: 40 } }],
  ['裂岩石傀', 35, 4009, 120, 92, { drops: { 赤晶: 20 } }],
  ['无面阴将', 40, 4010, 110, 100, { fierce: true, drops: { 赤晶: 30 } }],
  ['断崖牛魔', 46, 4011, 125, 104, { fierce: true, drops: { 赤晶: 35 } }],
  ['离火朱雀', 52, 4012, 120, 110, { drops: { 灵羽: 50 } }],
];

/** Life, attack, defence and reward follow from the level alone. */
const factsOf = (level: number): MonsterFacts => ({
  level,
  hp: Math.round(60 + 14 * level ** 1.45),
  attack: [Math.round(4 + 1.3 * level), Math.round(7 + 2.1 * level)],
  defence: Math.round(1.3 * level),
  exp: Math.round(18 + 9 * level ** 1.4),
});

export function writeMonsters(c: Content): void {
  for (const [name, level, model, scale, bloodY, facts] of WILD) {
    c.monster({ name, model, head: model, scale, type: 9, bloodY }, { ...factsOf(level), ...facts });
  }
  const king = factsOf(30);
  c.monster(
    { name: '赤鬃山君', model: 4101, head: 4101, scale: 180, type: 4, isBoss: 1, bloodY: 146, circle: 609, circleScale: 160 },
    {
      ...king,
      hp: king.hp * 14,
      attack: [140, 220],
      exp: king.exp * 20,
      fierce: true,
      respawn: 60,
      drops: { 山君宝箱: 100, 猎魂令: 100, 流火阔刀: 12, 流火月杖: 12, 流火长剑: 12, 强化石: 100 },
    },
  );
  c.monster(
    { name: '青岚灵草', model: 4201, head: 4201, scale: 100, type: 7, gather: 1 },
    { ...factsOf(1), attack: [0, 0], exp: 30, respawn: 20, drops: { 赤晶: 30 } },
  );
  const say: [string, string][] = [
    ['引路灯妖', '夜路黑，跟我走……#灯灭之前，别回头。'],
    ['赤鬃山君', '此山，是我的！#小小人类，也敢惊我清梦？'],
  ];
  for (const [name, content] of say) c.row('monstersay', c.id('monster', name), { content, rate: 20 });
}
