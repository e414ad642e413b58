import type { Content } from '../Content';
import { levels, openAt } from '../steps';

const SERIES = ['预言', '失落', '时光'];
/** What each series protects from in the relic of its name. */
const RESISTANCES = [
  [525, '神圣抗性'],
  [622, '混沌抗性'],
  [674, '天罚抗性'],
] as const;
const SETS = [
  ['狩猎', '火神', '战神'],
  ['月神', '丰饶', '太阳'],
  ['神使', '胜利', '海神'],
];
const PIECES = ['杖', '戒', '镯', '冠', '袍', '履', '带', '链', '环', '珠'];
const BEASTS = ['青龙', '朱雀', '玄武', '白虎'];
const FIRST = { star: 620, selection: 171, soul: 1 };
const GOAL = 57_700;

/** The relics: star equipment, and the divine selection with its tasks and beast souls; the body treasures of an NPC. */
export function write(c: Content): void {
  const [crystal, feather] = ['赤晶', '灵羽'].map(name => c.id('item', name));
  const always = openAt(1);
  const gains = (level: number) => `1#${level * 90}|6#${level * 4}|7#${level * 6}`;

  for (const [at, [id, description]] of RESISTANCES.entries())
    c.row('attribute_score', id, { id, description, type: 1, sort: 30 + at, display: 1, show: 1 });
  for (const [series, sets] of SETS.entries()) {
    const slots = PIECES.map((_, i) => FIRST.star + series * 10 + i);
    for (const [set, name] of sets.entries())
      for (const [i, slot] of slots.entries())
        c.item({
          name: `${name}${PIECES[i]}`,
          slot,
          step: 1 + set,
          useParam: String(set + 1),
          quality: 4 + set,
          stack: 1,
          attributes: `${gains(3 + set)}|${RESISTANCES[series]![0]}#${20 * (set + 1)}`,
          power: 900,
          description: '星宫中人留下的旧物。',
        });
    const first = { subType: slots.join('#'), txt1: sets.join('#'), rank: 1 };
    const suit = (num: number) => ({ num, percentage: `1#${num * 50}`, addattr: num * 500, txt2: '星辉相护，如影随形' });
    c.row(
      'xgsuit',
      series + 1,
      levels(3, level => ({ ...(level === 1 && first), ...suit(level) })),
    );
  }
  c.row('global', 43_002, { value: SERIES.map(name => `${name}#1`).join(';') });
  c.row('global', 43_003, { value: SERIES.map(() => always).join(';') });
  c.row('global', 43_001, { value: '101|102|101' });
  c.row('global', 43_004, { value: '集齐十件可显示外观#集齐十件可显示外观#集齐十件可显示外观' });

  c.row('global', 29_201, { value: ['', ...BEASTS].join('#') });
  c.row('global', 41_801, { value: BEASTS.map(() => always).join('#') });
  for (const [i, beast] of BEASTS.entries()) {
    for (const [at, piece] of PIECES.entries())
      c.item({
        name: `${beast}${piece}`,
        slot: FIRST.selection + i * 10 + at,
        step: i + 1,
        quality: 5,
        stack: 1,
        attributes: gains(5),
        power: 1100,
        description: '神选之人方能佩戴。',
      });
    for (const group of [1, 2, 3]) {
      const id = 10 * (i + 1) + group;
      c.row('goals', GOAL + id, { id: GOAL + id, type: 1, count: 10 * group, goInfo: `击败${beast}的影子`, link: '1#549' });
      c.row('shenxuantask', id, { id, type: i + 1, group, txt: `${beast}在第 ${group} 座祭坛等你。` });
    }
    const soul = c.item({ name: `${beast}魂元`, quality: 5, stack: 999, description: `${beast}倒下之处，常有一缕不散。` });
    const txt = (level: number) => `${beast}庇佑：${level}重魂光护身`;
    const row = (level: number) => ({
      group: i + 1,
      condition: openAt(i * 12),
      cost: `${soul}#${level}`,
      attribute: gains(level),
      txt: txt(level),
    });
    c.row('shenxuanzengfu', i + 1, levels(10, row));
  }

  for (const type of [1, 2])
    for (let level = 0; level <= 10; level++) {
      const step = level < 10 && {
        newId: type * 100 + level + 1,
        condition: always,
        cost: `${type === 1 ? crystal : feather}#${level + 2}`,
      };
      c.row('treasure', type * 100 + level, { attribute: gains(level), ...step });
    }
}
