import { type Blessing, bless, gainsOf, wordsOf } from '../blessing';
import type { Content } from '../Content';
import { levels, openAt } from '../steps';

const MOUNTS = [401, 402];
const FIT = 520;
const RANKS = 40;
/** What a well-fitting mount gives, by percent: for the level of all mounts, and for each one. */
const BONUSES: readonly (readonly [percent: number, attribute: string])[] = [
  [100, '1#600'],
  [200, '1#1200|7#40'],
  [300, '4#40|5#90'],
  [400, '1#2400|6#60'],
  [500, '4#90|5#180'],
];
const BUFFS: readonly (readonly [id: number, name: string, icon: string, blessing: Blessing])[] = [
  [6031, '疾蹄', 'horseshoe', { 生命: 200 }],
  [6032, '灵护', 'magic-shield', { 生命: 600, 防御: 20 }],
  [6033, '裂空', 'wind-slap', { 攻击: 60 }],
  [6034, '焚羽', 'burning-embers', { 攻击: 120 }],
];
/** Forms of the war spirit: name, picture, and whether they are listed before they are had. */
const FORMS: readonly (readonly [name: string, icon: string, show: number])[] = [
  ['踏雪', 'horse-head', 1],
  ['惊雷金睛', 'tiger-head', 1],
  ['覆海', 'sea-turtle', 1],
  ['燃犀', 'dragon-head', 1],
  ['听风', 'fox-head', 1],
];
const ASURA_FORMS: typeof FORMS = [
  ['血翼', 'bat-wing', 1],
  ['鬼面', 'horned-skull', 1],
  ['焚狱', 'burning-embers', 1],
];
const GEAR = ['鞍', '辔', '镫', '铠', '蹄铁', '铃', '旗', '缨'];
const ORNAMENTS = ['灵佩', '灵环', '灵坠', '灵印'];
const GEAR_SLOT = 220;
const ORNAMENT_SLOT = 3101;
const STEPS = 3;
/** Slots of further mounts and forms begin here. */
const FURTHER = 14_000;

/** The mounts and the war spirit: levels, forms, and what they wear. */
export function write(c: Content): void {
  const [bone, crystal, feather] = ['龙骨', '赤晶', '灵羽'].map(name => c.id('item', name));
  for (const table of ['zhanlingup', 'zhanlingtwo', 'zhanhun', 'newhuashen', 'zhanhunqihe', 'zhanhuntupo'])
    c.refers(table, 'cost', 'item', 'cost');
  for (const buff of BUFFS) bless(c, ...buff);

  for (let level = 0; level <= FIT; level++)
    c.row('zhanlingup', level, {
      level,
      condition: openAt(Math.floor(level / 10)),
      title: MOUNTS[Number(level > 100)],
      ...(level && { attribute: `1#${level * 14}|6#${level}|7#${level * 2}` }),
      ...(level >= 50 && { percentage: `1#${level}` }),
      ...(level < FIT && { cost: `${feather}#${1 + Math.floor(level / 20)}` }),
      ...(level >= 100 && { buff: BUFFS[0]![0] }),
    });
  for (let level = 0; level <= RANKS; level++)
    c.row('zhanlingtwo', level, {
      level,
      name: '战灵',
      icon: 'tiger-head',
      condition: openAt(level),
      buff: `${BUFFS[Number(level > 10)]![0]}#1`,
      ...(level && { attribute: `1#${level * 90}|4#${level * 3}|5#${level * 6}` }),
      ...(level < RANKS && { cost: `${crystal}#${1 + level}` }),
    });
  const suits = Object.fromEntries(BONUSES.map(([percent, attribute]) => [percent, { attribute }]));
  for (const mount of [0, ...MOUNTS]) c.row('qihesuit', mount, suits);
  for (const mount of MOUNTS) {
    const fit = (level: number) => ({
      titleid: mount,
      level,
      isshow: 1,
      condition: openAt(1),
      attribute: `1#${level * 20}|12#${level}`,
      ...(level < FIT && { cost: `${feather}#${1 + Math.floor(level / 50)}` }),
    });
    c.row('zhanhunqihe', mount, { 0: fit(0), ...levels(FIT, fit) });
    const broken = (level: number) => ({
      level,
      attribute: level ? `1#${level * 800}|5#${level * 60}|${gainsOf({ 防御: level * 20 })}` : '',
      txt: level ? `破阵：${wordsOf({ 防御: level * 20 })}` : '',
      ...(level < 5 && { cost: `${bone}#${1 + level}` }),
    });
    c.row('zhanhuntupo', mount, { 0: broken(0), ...levels(5, broken) });
  }

  /** Forms, each with the token that wakes it, and their stages. */
  const family = (forms: typeof FORMS, owner: string, table: string, stages: string, useType: number) => {
    for (const [i, [name, icon, show]] of forms.entries()) {
      const type = i + 1;
      const token = { name: `${name}灵契`, icon, quality: 5, stack: 99, useType, useMode: 1, useParam: type };
      const item = c.item({ ...token, description: `唤醒${owner}的「${name}」之形。` });
      c.row(table, type, {
        0: { type, level: 0, name, icon, show, cost: `${item}#1`, attribute: `1#${600 * type}|5#${30 * type}` },
      });
      const stage = (level: number) => ({
        level,
        condition: openAt(level * 4),
        buff: `${BUFFS[1]![0]}#1`,
        attribute: `1#${(level + 1) * 300}|5#${(level + 1) * 16}`,
        ...(level < 12 && { cost: `${bone}#${1 + Math.floor(level / 3)}` }),
        ...(level >= 3 && { buff2: `${BUFFS[level < 8 ? 2 : 3]![0]}#1` }),
      });
      c.row(stages, type, { 0: stage(0), ...levels(12, stage) });
    }
  };
  family(FORMS, '战灵', 'zhanlinghuanhua', 'zhanhun', 410);
  family(ASURA_FORMS, '修罗', 'xiuluohuanhua', 'newhuashen', 411);

  // Each further mount and form has slots of its own.
  const table = (first: number, count: number, owners: number[], from: number) =>
    Array.from({ length: count }, (_, i) => owners.map((_, at) => (at ? from + at * 10 + i : first + i)).join('#')).join('&');
  const forms = [0, ...FORMS.map((_, i) => i + 1)];
  c.rows('global', {
    71101: { value: table(GEAR_SLOT, GEAR.length, MOUNTS, FURTHER) },
    71102: { value: MOUNTS.join('#') },
    71301: { value: table(ORNAMENT_SLOT, ORNAMENTS.length, forms, FURTHER + 100) },
    71302: { value: forms.join('#') },
  });
  let recipe = 7000;
  const series = (names: readonly string[], first: number, type: number, makes: boolean) => {
    for (const [i, name] of names.entries()) {
      const pieces = Array.from({ length: STEPS }, (_, step) =>
        c.item({
          name: `${'青赤金'[step]}${name}`,
          slot: first + i,
          step: step + 1,
          quality: 2 + step,
          stack: 1,
          power: 500 * (step + 1),
          attributes: `1#${300 * (step + 1)}|7#${12 * (step + 1)}`,
          description: '灵气自缝隙间流出。',
        }),
      );
      for (const [step, product] of pieces.entries()) {
        const id = recipe++;
        const cost = step ? `${pieces[step - 1]}#1&${crystal}#${step * 20}` : makes ? `${crystal}#10` : undefined;
        c.row('upgrade', id, { id, type, product: `${product}#1`, ...(cost && { cost }) });
      }
    }
  };
  series(GEAR, GEAR_SLOT, 14, true);
  series(ORNAMENTS, ORNAMENT_SLOT, 15, false);
  for (let tier = 1; tier <= STEPS; tier++)
    c.row('zhanlingSuit1', tier, {
      [tier]: {
        level: tier,
        param: 4,
        attribute1: `1#${tier * 900}|5#${tier * 60}`,
        txt1: `四件灵饰皆到${'青赤金'[tier - 1]}阶时，战灵与你同心。`,
      },
    });
}
