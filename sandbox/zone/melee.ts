import { splitCosts, splitNum } from '../../src/config/split';
import { gain } from './bag';
import type { Character } from './Character';
import type { Moments } from './moments';
import type { Player } from './Player';
import type { World } from './World';

/** Two camps fight for points, ten minutes at a time. */
const FIELD = 418;
const MATCH = 600_000;
const POINTS = 50;

interface Deeds {
  score: number;
  kills: number;
}
interface Melee {
  until: number;
  deeds: Map<Character, Deeds>;
}
const melees = new WeakMap<World, Melee>();
const meleeOf = (world: World): Melee => melees.get(world) ?? melees.set(world, { until: 0, deeds: new Map() }).get(world)!;
const campOf = ({ id }: Character): number => 1 + (id % 2);

const ranksOf = ({ deeds }: Melee) => [...deeds].sort(([, one], [, other]) => other.score - one.score);
function tellRanks(player: Player, melee: Melee): void {
  const ranks = ranksOf(melee);
  player.send(
    79004,
    ranks.map(([one, { score }], at) => ({ rank: at + 1, name: one.name, score, self: Number(one === player.character) })),
  );
  const { score = 0, kills = 0 } = melee.deeds.get(player.character) ?? {};
  player.send(79007, { rank: 1 + ranks.findIndex(([one]) => one === player.character), score });
  player.send(79013, kills);
}

/** Somebody has come to the field. */
function showMelee(player: Player): void {
  if (player.world.id !== FIELD) return;
  const melee = meleeOf(player.world);
  player.send(79011, campOf(player.character));
  player.send(79010, { state: 1, endTime: Math.ceil(melee.until / 1000) });
  tellRanks(player, melee);
}
/** Somebody has won a fight on it. */
function countMelee(player: Player): void {
  if (player.world.id !== FIELD) return;
  const melee = meleeOf(player.world);
  const { score, kills } = melee.deeds.get(player.character) ?? { score: 0, kills: 0 };
  melee.deeds.set(player.character, { score: score + POINTS, kills: kills + 1 });
  for (const one of player.world.players) tellRanks(one, melee);
}

/** Pays what the place is worth. */
function payPlace(player: Player, rank: number): void {
  const rows = Object.values(player.zone.content.tables.kfbiqiReward as Record<number, { ranking?: string; reward: string }>);
  const row = rows.find(({ ranking }) => {
    const [from = 0, to = 0] = splitNum(ranking);
    return from <= rank && rank <= to;
  });
  for (const [itemId, count] of splitCosts(row?.reward)) gain(player, itemId, count);
}

/** When the time is over the better camp has won, and the next melee begins. */
function meleeOn(world: World, now: number): void {
  if (world.id !== FIELD) return;
  const melee = meleeOf(world);
  if (now < melee.until) return;
  const ranks = ranksOf(melee);
  if (ranks.length) {
    const [first, second] = [1, 2].map(camp => ranks.reduce((sum, [one, { score }]) => sum + (campOf(one) === camp ? score : 0), 0));
    const winCamp = first! >= second! ? 1 : 2;
    for (const player of world.players) {
      const places = ranks.map(([one, { score }], at) => ({ rank: at + 1, name: one.name, score, self: Number(one === player.character) }));
      player.send(79012, { winCamp, rankList: places });
      payPlace(player, places.find(({ self }) => self)?.rank ?? 0);
    }
  }
  Object.assign(melee, { until: now + MATCH, deeds: new Map() });
  for (const player of world.players) showMelee(player);
}

export const meleeMoments: Moments = { passes: meleeOn, arrives: showMelee, slays: countMelee };
