import type { Content } from '../Content';

/** The fish of the pond: name, silhouette, quality, and what one brings when it is sold. */
const FISH: [string, string, number, number][] = [
  ['青鲫', 'crucian', 1, 8],
  ['泥鳅', 'loach', 2, 12],
  ['锦鲤', 'carp', 3, 20],
  ['墨鳞鲤', 'carp', 4, 35],
  ['金背鲫', 'crucian', 5, 60],
];
export const FIRST_FISH = 32_401;
const LEVELS = 5;
const SECONDS_PER_FISH = 20;
const KILLS = 2;
const LEVEL = 1;

/** The pond and what swims in it. */
export function write(c: Content): void {
  for (const [at, [name, icon, quality, price]] of FISH.entries())
    c.item({ id: FIRST_FISH + at, name, icon, quality, recycle: `6#${price}` });
  for (let level = 1; level <= LEVELS; level++) {
    const goals = [FIRST_FISH + 10 * level, FIRST_FISH + 10 * level + 1];
    c.rows('goals', {
      [goals[0]!]: { id: goals[0]!, type: KILLS, count: 5 * level, goInfo: `今日击败${5 * level}只怪物`, link: '1#549' },
      [goals[1]!]: { id: goals[1]!, type: LEVEL, count: 5 * level, goInfo: `达到${5 * level}级` },
    });
    c.row('fish', level, {
      storageLimit: 4 * level,
      ...(level > 1 && { cost: `${c.id('item', '灵羽')}#${2 * level}`, attribute: `1#${level * 120}|4#${level * 6}|5#${level * 9}` }),
      preview: FISH.slice(0, level)
        .map(([name]) => `${c.id('item', name)}#1`)
        .join('&'),
      goals: goals.join('#'),
    });
  }
  c.row('global', 143_001, { value: SECONDS_PER_FISH });
}
