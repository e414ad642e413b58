import type { Content, MonsterFacts } from './Content';
import { PIECES, TIERS } from './items';

/** name, level, model, scale in percent, height of the head; the kind of creature follows from the name. */
const WILD: [string, number, number, number, number, Partial<MonsterFacts>][] = [
  ['草丛灰兔', 1, 4001, 100, 62, { drops: { 灯油: 20 } }],
  ['荒野灰狼', 4, 4002, 100, 74, { drops: { 狼牙: 60, 金创药: 15 } }],
  ['引路灯妖', 8, 4003, 100, 80, { fierce: true, drops: { 灯油: 60, 凝神散: 15 } }],
  ['竹林青蛇', 11, 4004, 100, 76, { drops: { 金创药: 25 } }],
  ['寒潭水蛟', 15, 4005, 110, 84, { fierce: true, drops: { 强化石: 25 } }],
  ['石径蛛母', 19, 4006, 110, 66, { fierce: true, drops: { 强化石: 30 } }],
  ['九尾雪狐', 23, 4007, 100, 84, { drops: { 灵羽: 25 } }],
  ['枯藤老树', 26, 4008, 120, 100, { drops: { 强化石: 40 } }],
  ['裂岩石傀', 29, 4009, 120, 92, { drops: { 赤晶: 20 } }],
  ['无面阴将', 34, 4010, 110, 100, { fierce: true, drops: { 赤晶: 30 } }],
  ['断崖牛魔', 38, 4011, 125, 104, { fierce: true, drops: { 赤晶: 35 } }],
  ['离火朱雀', 42, 4012, 120, 110, { drops: { 灵羽: 50 } }],
  ['月沼银狐', 41, 4013, 100, 84, { drops: { 灵羽: 40 } }],
  ['墨沼玄龟', 44, 4014, 110, 70, { drops: { 强化石: 50 } }],
  ['幽泽毒蝎', 47, 4015, 110, 66, { fierce: true, drops: { 赤晶: 30 } }],
  ['断戟残兵', 50, 4016, 110, 100, { fierce: true, drops: { 强化石: 50 } }],
  ['夜啼冥鸟', 53, 4017, 110, 96, { drops: { 灵羽: 50 } }],
  ['引魂灯鬼', 56, 4018, 110, 84, { fierce: true, drops: { 灯油: 60, 赤晶: 30 } }],
  ['流沙土狼', 60, 4019, 115, 80, { drops: { 强化石: 50 } }],
  ['金甲沙蝎', 63, 4020, 120, 70, { fierce: true, drops: { 赤晶: 35 } }],
  ['风蚀石俑', 66, 4021, 120, 96, { drops: { 强化石: 60 } }],
  ['商道骨将', 70, 4022, 115, 104, { fierce: true, drops: { 灯油: 60, 赤晶: 40 } }],
  ['赤漠火鸾', 74, 4023, 120, 110, { drops: { 灵羽: 60 } }],
  ['镇墓铜牛', 77, 4024, 130, 108, { fierce: true, drops: { 赤晶: 45 } }],
  ['天阙白鹤', 81, 4025, 115, 104, { drops: { 灵羽: 60 } }],
  ['云海银蛟', 85, 4026, 120, 88, { fierce: true, drops: { 赤晶: 45 } }],
  ['守门金狮', 89, 4027, 125, 96, { fierce: true, drops: { 强化石: 70 } }],
  ['星宿天兵', 93, 4028, 115, 104, { fierce: true, drops: { 赤晶: 50 } }],
  ['九霄青鸾', 97, 4029, 125, 112, { drops: { 灵羽: 70 } }],
];
export const PLANT = 7;
/** What is gathered, its model, how rich it is. */
const PLANTS: [name: string, model: number, exp: number][] = [
  ['青岚灵草', 4201, 30],
  ['沼心紫莲', 4202, 1200],
  ['沙海蓝晶', 4203, 2400],
  ['云上仙参', 4204, 3600],
];

/** What a beast brings that is as strong as who hunts it. */
export const expOf = (level: number): number => Math.round(18 + 9 * level ** 1.4);

/** A match for a hero of that level who wears what the level offers: it stands for some seconds, and each blow costs a fiftieth of life. */
export const factsOf = (level: number): MonsterFacts => {
  const attack = 5 + 0.75 * level ** 1.5;
  return {
    level,
    hp: Math.round(60 + 4 * level ** 1.75),
    attack: [Math.round(attack * 0.8), Math.round(attack * 1.2)],
    defence: Math.round(1.3 * level),
    exp: expOf(level),
  };
};

/** Many times as strong: it takes a minute or two. */
export const bossFacts = (level: number): MonsterFacts => {
  const { hp, attack, exp, ...facts } = factsOf(level);
  return { ...facts, hp: hp * 20, attack: [Math.round(attack[0] * 1.2), Math.round(attack[1] * 1.2)], exp: exp * 15, fierce: true };
};

/** Now and then somebody leaves a piece of the tier that is worn at its level, for whatever career. */
function gearOf(level: number): Record<string, number> {
  const [tier] = TIERS.findLast(([, , needs]) => needs <= level)!;
  return Object.fromEntries(PIECES.map(({ kind }) => [tier + kind, 1]));
}

export function writeMonsters(c: Content): void {
  for (const [name, level, model, scale, bloodY, { drops, ...facts }] of WILD)
    c.monster({ name, model, head: model, scale, type: 9, bloodY }, { ...factsOf(level), ...facts, drops: { ...drops, ...gearOf(level) } });
  c.monster(
    { name: '赤鬃山君', model: 4101, head: 4101, scale: 180, type: 4, isBoss: 1, bloodY: 116, circle: 609, circleScale: 160 },
    {
      ...bossFacts(30),
      respawn: 60,
      drops: { 山君宝箱: 100, 猎魂令: 100, 流火阔刀: 12, 流火月杖: 12, 流火长剑: 12, 强化石: 100 },
    },
  );
  for (const [name, model, exp] of PLANTS)
    c.monster(
      { name, model, head: model, scale: 100, type: PLANT },
      { ...factsOf(1), attack: [0, 0], exp, respawn: 20, drops: { 赤晶: 30 } },
    );
  const say: [string, string][] = [
    ['引路灯妖', '夜路黑，跟我走……#灯灭之前，别回头。'],
    ['赤鬃山君', '此山，是我的！#小小人类，也敢惊我清梦？'],
  ];
  for (const [name, content] of say) c.row('monstersay', c.id('monster', name), { content, rate: 20 });
}
