import type { Content } from '../Content';
import { PIECES, TIERS } from '../items';
import { PLANT } from '../monsters';
import { STORY, type Step } from '../story';
import { DAY_FIELDS } from './dayFields';

/** Types of goals: the client knows that of beasts, the zone all others. */
export const Goal = { kill: 1, strengthen: 1001, climb: 1002, sign: 1003, boxes: 1004, match: 1005, wear: 1006 } as const;

/** What a step may ask for beside beasts and plants: what the player reads, and what leads there. */
const DEEDS: Record<string, [type: number, words: string, link: string]> = {
  强化: [Goal.strengthen, '强化装备，总等级', '1#708'],
  封神塔: [Goal.climb, '登上封神塔的层数', '1#528'],
  签到: [Goal.sign, '今日签到', '1#536#8#801'],
  日课: [Goal.boxes, '领取今日的活跃宝箱', '1#604#6'],
  天梯: [Goal.match, '参加天梯对决', '1#590'],
};
const FIRST_GOAL = 9000;
const PLANTS = 5;

/** Up to here each step raises its hero by one level, then in longer strides. */
const SHORT = 60;
/** Slots of the pieces that come with the levels after their tier has opened, and how many of each. */
const GIFTS: Record<number, number>[] = [{ 1: 1 }, { 5: 1 }, { 4: 1, 6: 1 }, { 7: 1, 8: 1 }, { 2: 2 }, { 3: 2 }];

/** The level to which a step raises its hero. */
function levelAfter(step: number, last: number): number {
  if (step < SHORT) return step + 1;
  return SHORT + Math.round(((step - SHORT + 1) * (last - SHORT)) / (STORY.length - SHORT + 1));
}

/** The pieces that come on the way from one level to another, as the player reads them and as the zone gives them: to each career its own kind. */
function gifts(c: Content, from: number, to: number): [words: string[], goods: string[]] {
  const words: string[] = [];
  const goods: string[] = [];
  for (let level = from + 1; level <= to; level++) {
    const [tier, , opened] = TIERS.findLast(([, , least]) => least <= level)!;
    for (const [slot, count] of Object.entries(GIFTS[level - opened] ?? {})) {
      const kinds = PIECES.filter(piece => piece.slot === Number(slot)).map(({ kind }) => kind);
      words.push(`${tier}${kinds.join('/')}${count > 1 ? `×${count}` : ''}`);
      goods.push(...kinds.map(kind => `${c.id('item', tier + kind)}-${count}`));
    }
  }
  return [words, goods];
}

/** Where somebody can be met at any hour: at the place that gives the step its name, else where it is met first. */
function homeOf(c: Content, monster: number, step: string) {
  const open = [...c.places].filter(([map]) => !DAY_FIELDS.some(field => field.map === map));
  const homes = open.flatMap(([map, { herds }]) => herds.filter(herd => herd.monster === monster).map(herd => ({ map, ...herd })));
  const nameOf = (map: number) => (c.tables.map![map] as { name: string }).name;
  return homes.find(({ map }) => nameOf(map).startsWith(step)) ?? homes[0]!;
}

/** The goal of a step: none where the way itself is the task. */
function goalOf(c: Content, [name, , goal]: Step, level: number) {
  const [what = '', amount = ''] = goal.split(' ');
  const [type, words, link] = DEEDS[what] ?? [];
  if (!what) return undefined;
  if (type) return { type, count: Number(amount), goInfo: words, link };
  const tier = TIERS.findIndex(([tierName]) => tierName === what);
  if (tier >= 0) return { type: Goal.wear, count: Number(amount), param: tier + 1, goInfo: `穿戴 ${what}或更好的装备`, link: '1#501' };
  const param = c.id('monster', what);
  const { map, x, y } = homeOf(c, param, name);
  const { isBoss, type: kind } = c.tables.monster![param] as { isBoss?: number; type?: number };
  const isPlant = kind === PLANT;
  const count = isBoss ? 1 : isPlant ? PLANTS : Math.round(6 + 0.6 * level);
  return { type: Goal.kill, count, param, goInfo: `${isPlant ? '采集' : '击败'} ${what}`, mapId: `${map}`, x: `${x}`, y: `${y}` };
}

/** The story, step by step. Each raises its hero to the level of the next one, with all that belongs to it. */
export function write(c: Content): void {
  c.refers('task', 'goals', 'goals', 'ids');
  c.refers('task', 'next', 'task', 'id');
  c.refers('task', 'fnpc', 'mapnpc', 'id');
  c.refers('task', 'tnpc', 'mapnpc', 'id');
  c.refers('goals', 'mapId', 'map', 'ids');
  for (const [map, { npcs }] of c.places) for (const { id, x, y } of npcs) c.row('mapnpc', id, { id, mapid: map, x, y });

  const need = Object.values(c.tables.level!).map(row => (row as { upgrade: number }).upgrade);
  let [level, giver] = [1, '镇长青禾'];
  for (const [at, step] of STORY.entries()) {
    const [name, taker, , thanks] = step;
    const id = at + 1;
    const next = levelAfter(id, need.length);
    const goal = goalOf(c, step, level);
    if (goal) c.row('goals', FIRST_GOAL + id, { id: FIRST_GOAL + id, ...goal });
    const fought = goal?.type === Goal.kill ? goal.count * c.monsters.get(goal.param!)!.exp : 0;
    const exp = Math.max(
      100,
      need.slice(level - 1, next - 1).reduce((sum, one) => sum + one, -fought),
    );
    const [pieces, worn] = gifts(c, level, next);
    const money = 500 * id;
    const goods = [
      `1-${money}`,
      `${c.id('item', '强化石')}-${4 + Math.floor(level / 5)}`,
      `${c.id('item', level < 30 ? '金创药' : '回春丹')}-5`,
    ];
    c.row('task', id, {
      id,
      type: 1,
      name,
      fnpc: c.id('npc', giver),
      tnpc: c.id('npc', taker),
      goals: goal ? `${FIRST_GOAL + id}` : '',
      next: id < STORY.length ? id + 1 : 0,
      tip3: thanks,
      completeinfo: `|${taker}`,
      rewards: [...goods, ...worn].join('&'),
      reward: `${[`经验 ${exp}`, `金币 ${money}`, ...pieces].join('　')}#领取奖励`,
      exp,
    });
    [level, giver] = [next, taker];
  }
}
