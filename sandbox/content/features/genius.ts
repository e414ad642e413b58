import type { Content } from '../Content';
import { openAt } from '../steps';

const NAMES = '启明 分岔 左锋 断岳 中正 右翼 回风 定心 归一 听雨 观潮 守拙 藏锋 逐月 合道 无涯'.split(' ');
/** What must be learned before each node. */
const BEFORE = [[], [1], [2], [3], [2], [2], [6], [5], [4, 8], [9], [10], [9], [9], [13], [11], [15]];
const ICONS = [
  ...['sun', 'direction-signs', 'sword-slice', 'mountains', 'scales', 'feathered-wing', 'whirlwind', 'hearts'],
  ...['yin-yang', 'drop', 'big-wave', 'magic-shield', 'ancient-sword', 'moon', 'lotus', 'polar-star'],
];
const TOP = 5;
const LEVELS = 20;
const EXPERIENCE = 8001;
const BOOK = 93_500;

/** What a node says in words. */
const gainsOf = (attack: number): string => `4#${attack}|5#${attack}|1#${attack * 20}`;

/** The sixteen talents and the levels that bring their points; the armour of the warrior soul. */
export function write(c: Content): void {
  c.item({ id: EXPERIENCE, name: '天赋经验', icon: 'star-swirl', quality: 3, stack: 9999, description: '化作光点，落在掌心。' });
  for (const cls of [1, 2, 3])
    for (const [i, name] of NAMES.entries())
      for (let level = 0; level <= (i === 15 ? 1 : TOP); level++) {
        const group = i + 1;
        const idOf = (node: number, at: number) => cls * 10_000 + node * 100 + at;
        const before = BEFORE[i]!.map(node => idOf(node, 1));
        c.row('talentIds', idOf(group, level), {
          cls,
          group,
          level,
          name,
          icon: ICONS[i]!,
          cost: 1 + Math.floor(i / 5),
          ...(level > 0 && { tips: `攻击提升${level * (i + 1)}，生命提升${level * (i + 1) * 20}`, attribute: gainsOf(level * (i + 1)) }),
          ...(before.length && {
            condition: before.join('&'),
            levelUpCondition: `需要先学会${BEFORE[i]!.map(node => NAMES[node - 1]).join('、')}`,
          }),
        });
      }
  for (let level = 0; level <= LEVELS; level++)
    c.row('talentLevel', level, {
      ...(level < LEVELS && { upgrade: 5 + level * 3 }),
      attribute: level ? `1#${level * 80}|4#${level * 2}|5#${level * 4}` : '',
    });
  const book = c.item({ name: '无涯残卷', icon: 'secret-book', quality: 5, stack: 1, description: '写满了一个人的一生。' });
  c.row('store', BOOK, { id: BOOK, sellId: BOOK, itemId: `${book}#1`, price: 800, moneyType: 20 });
  c.rows('global', {
    196001: { value: String(openAt(1)) },
    196002: { value: '99901#99902|99901#99902|99901#99902' },
    196003: { value: [BOOK, BOOK, BOOK].join('#') },
  });

  const crystal = c.id('item', '赤晶');
  for (const [i, part] of '神剑 神甲 斗盔 斗肩 斗甲 斗臂 斗腰 斗腿 斗靴 斗印'.split(' ').entries()) {
    const slot = 3081 + i;
    c.item({
      name: `武魂${part}`,
      slot,
      quality: 4,
      step: 1 + (i % 2),
      stack: 1,
      power: 700,
      attributes: `1#${180 + i * 20}|4#${4 + i}|5#${8 + i}`,
      description: '魂火铸成，触手微凉。',
    });
    const row = (level: number) => ({
      type: 12,
      condition: Array.from({ length: 10 }, () => openAt(level)).join('#'),
      cost: `${crystal}#${level}`,
      attribute: `1#${level * 70}|5#${level * 4}`,
    });
    c.row('strengthen', slot, Object.fromEntries(Array.from({ length: 20 }, (_, at) => [at + 1, row(at + 1)])));
  }
}
