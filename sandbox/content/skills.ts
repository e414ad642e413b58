import type { Content } from './Content';

/** How far a blade reaches: as far from its foe as a great boss stands. */
const BLADE = 3;
const SPELL = 6;

/** career, name, picture, level, power in percent, reach, radius, mana, pause in seconds, effects: [caster, flying, target] */
const SKILLS: [number, string, string, number, number, number, number, number, number, [number, number, number]][] = [
  [1, '断水', 'sword-slice', 1, 130, BLADE, 0, 4, 2, [0, 0, 610]],
  [1, '回风斩', 'whirlwind', 8, 150, BLADE, 2, 10, 6, [334, 0, 610]],
  [1, '裂地', 'heavy-lightning', 20, 230, BLADE, 2, 18, 9, [0, 0, 335]],
  [1, '怒龙吟', 'dragon-breath', 40, 380, BLADE, 3, 40, 20, [334, 0, 335]],
  [2, '火弹', 'fire-ring', 1, 140, 7, 0, 6, 2, [0, 601, 602]],
  [2, '冰刺', 'ice-spear', 8, 170, 7, 1, 12, 5, [0, 0, 603]],
  [2, '惊雷', 'thunder-struck', 20, 250, 7, 2, 24, 9, [0, 0, 604]],
  [2, '流火天降', 'flaming-claw', 40, 400, 7, 3, 50, 20, [334, 0, 602]],
  [3, '符剑', 'lightning-slashes', 1, 130, 6, 0, 5, 2, [0, 605, 610]],
  [3, '清风诀', 'wind-slap', 8, 150, 6, 1, 10, 5, [0, 0, 606]],
  [3, '回春术', 'healing', 16, -220, 6, 0, 20, 8, [334, 0, 607]],
  [3, '万剑归宗', 'sword-spin', 40, 380, 6, 3, 45, 20, [334, 0, 335]],
];

/** Skills that leave a buff: its row, and for how many seconds. */
const LEAVES: Record<string, readonly [number, number]> = { 裂地: [504, 2], 冰刺: [503, 4], 回春术: [502, 8] };

/** How auto-fight uses a skill. */
const Kind = { single: 0, area: 1, great: 2, ownSide: 3, plain: 4 } as const;
const GREAT = 40;

/** What effects look like: a drawing fits its name. */
const EFFECTS: Record<number, string> = {
  334: '护体光环',
  335: '爆裂',
  384: '升级',
  451: '金光闪现',
  500: '采集闪光',
  601: '火弹',
  602: '烈焰',
  603: '冰霜',
  604: '惊雷',
  605: '剑气弹',
  606: '清风',
  607: '回春',
  608: '毒光',
  609: '血阵',
  610: '金光闪现',
};

const lanes = (rise: number[], rest: number[], end: number[]) => ({ startarr: [rise], stoparr: [rest], endarr: [end] });

/**
 * How numbers fly: a plain hit, a word, a combined, a critical, a healing one, and what the own side suffers. Hits stay over who was hit,
 * critical ones higher; own losses fall below the own feet, where few hits come.
 */
const DAMAGE: Record<number, object> = {
  0: { performance: 0, scaling: 130, side: 5, ...lanes([0, -14, 90], [0, -12, 280], [0, -8, 240]) },
  1: { performance: 1, title: 5, offsetY: -110 },
  2: { performance: 2, title: 3 },
  3: { performance: 0, scaling: 150, hierarchy: 1, title: 1, side: 5, ...lanes([0, -58, 120], [0, -12, 480], [0, -8, 240]) },
  4: { performance: 6 },
  5: { performance: 0, ...lanes([0, 150, 90], [0, 4, 280], [0, 8, 240]) },
};

/** Three careers with four skills each, what they look like and how damage numbers fly. */
export function writeSkills(c: Content): void {
  for (const career of [1, 2, 3]) {
    const reach = career === 1 ? BLADE : SPELL;
    const id = c.skill(
      {
        id: 10000 + career,
        name: '普通攻击',
        icon: 'crossed-swords',
        action: 0,
        isshow: 3,
        cls: career,
        releaseType: 1,
        reach,
        kind: Kind.plain,
      },
      { career, level: 1, power: 100, reach, radius: 0, mana: 0, pause: 900 },
    );
    c.row('skills_condition', id, { 1: { effLevelID: id, show: '普通攻击' } });
    c.row('skillEffects', id, career === 1 ? [] : [{ type: 2, effect: career === 2 ? 601 : 605, pos: 1, delaytime: 0, scale: 100 }]);
  }
  for (const [index, [career, name, icon, level, power, reach, radius, mana, pause, looks]] of SKILLS.entries()) {
    const id = 11000 + career * 1000 + (index % 4) * 10 + 1;
    const words = power < 0 ? `为自己恢复攻击力 ${-power}% 的生命` : `造成攻击力 ${power}% 的伤害${radius ? '，波及周围敌人' : ''}`;
    const kind = power < 0 ? Kind.ownSide : level >= GREAT ? Kind.great : radius ? Kind.area : Kind.single;
    c.skill(
      { id, name, icon, index, cls: career, action: career === 1 ? 0 : 1, releaseType: 1, autoset: 3100 + index, reach, kind },
      { career, level, power, reach, radius, mana, pause: pause * 1000, buff: LEAVES[name] },
    );
    const levels = [1, 2, 3, 4, 5].map(step => [
      step,
      { effLevelID: id, level: level + (step - 1) * 10, cd: pause * 1000, mp: mana, show: words },
    ]);
    c.row('skills_condition', id, Object.fromEntries(levels));
    c.row(
      'skillEffects',
      id,
      looks.flatMap((effect, at) => (effect ? [{ type: [0, 2, 1][at], effect, pos: 1, delaytime: 0, scale: 100 }] : [])),
    );
  }
  c.skill(
    { id: 10101, name: '妖击', reach: BLADE, icon: 'flaming-claw', action: 0, isshow: 3, releaseType: 1 },
    { career: 0, level: 1, power: 100, reach: BLADE, radius: 0, mana: 0, pause: 1500 },
  );
  c.row('skills_condition', 10101, { 1: { effLevelID: 10101 } });
  c.row('skillEffects', 10101, []);
  c.rows('buff', {
    501: { id: 501, buffName: '中毒', name: '中毒', icon: 'burning-embers', txt: '每秒损失生命', bufferType: 2, buffeffect: 1 },
    502: { id: 502, buffName: '护体', name: '护体', icon: 'healing', txt: '受到的伤害减少', bufferType: 1, buffeffect: 2 },
    503: { id: 503, buffName: '冻伤', name: '冻伤', icon: 'ice-spear', txt: '步履迟缓', bufferType: 2, buffeffect: 30 },
    504: { id: 504, buffName: '震慑', name: '震慑', icon: 'heavy-lightning', txt: '无法移动', bufferType: 2, buffeffect: 3011 },
  });
  c.row('bufferEffects', 1, [{ effect: 608, x: 0, y: 0, delaytime: 0 }]);
  c.row('bufferEffects', 2, [{ effect: 334, x: 0, y: 0, delaytime: 0 }]);
  c.row('bufferEffects', 3011, [{ effect: 609, x: 0, y: 0, delaytime: 0 }]);

  for (const [id, name] of Object.entries(EFFECTS)) {
    const blendmode = name.includes('弹') && { blendmode: 'add' };
    c.row('effect', Number(id), { name, model: 80000 + Number(id), action: 1, dir: 0, x: 0, y: 0, ...blendmode });
  }
  const plain = { hierarchy: 0, offsetX: 0, offsetY: 0, enlarge: 100, scaling: 100, delay: 0, title: 0, width: 100 };
  for (const [kind, row] of Object.entries(DAMAGE))
    c.row('damage', Number(kind), { ...plain, side: Number(kind), number: Number(kind), ...row });
  c.rows('global', { 100015: { value: '1#4001' }, 990108: { value: '900#900#900' } }); // the creature that a skill calls, and the pause of each career
}
