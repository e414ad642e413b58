/*
 * Writes five bounty tasks, each with a goal, a reward box and, where the beast is found on a map,
 * the way to it. The goal and the task share one id, and the box is numbered by the same position.
 * Herds are searched in c.places, so the maps must be filled in before this runs.
 */
import type { Content } from '../Content';

/** Beast, grade, and what it brings. */
const BOUNTIES: [monster: string, star: number, rewards: string][] = [
  ['草丛灰兔', 1, '强化石-5;金创药-10'],
  ['荒野灰狼', 2, '强化石-10;灵羽-2'],
  ['竹林青蛇', 3, '灵羽-5;回春丹-5'],
  ['寒潭水蛟', 4, '赤晶-2;灵羽-8;经验丹-1'],
  ['九尾雪狐', 5, '赤晶-5;龙骨-1;经验丹-1'],
];
const BOUNTY = 3;
const FIRST = 3001;
const TIMES = 3;
const BOX = 300;

/** Bounties on beasts; new ones cost some ingots, and so does an end at once. */
export function write(c: Content): void {
  // Swaps each run of Chinese characters for its item id and leaves the counts and separators
  // alone.
  const numbered = (words: string) => words.replace(/\p{Script=Han}+/gu, name => String(c.id('item', name)));
  c.row('taskparameter', BOUNTY, { num: TIMES, parameter: '3&20#30' });
  for (const [at, [name, star, rewards]] of BOUNTIES.entries()) {
    const id = FIRST + at;
    const monster = c.id('monster', name);
    // The first matching herd in map order wins. Without one, place is undefined and the spread
    // below adds no coordinates.
    const [place] = [...c.places].flatMap(([map, { herds }]) =>
      herds.filter(herd => herd.monster === monster).map(herd => ({ map, ...herd })),
    );
    const way = place && { mapId: `${place.map}`, x: `${place.x}`, y: `${place.y}` };
    c.row('box', BOX + at, { items: numbered(rewards) });
    c.row('goals', id, { id, type: 1, count: 1, param: monster, goInfo: `击败 ${name}`, ...way });
    c.row('task', id, {
      id,
      type: BOUNTY,
      name: `悬赏·${name}`,
      goals: `${id}`,
      star,
      rewards: BOX + at,
      immediately: `20#${star * 20}`,
      nofly: 1,
    });
  }
}
