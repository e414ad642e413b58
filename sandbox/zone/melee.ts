import { splitCosts } from '../../src/config/split';
import { gain } from './bag';
import type { Character } from './Character';
import { post } from './mail';
import type { Moments } from './moments';
import type { Player } from './Player';
import { bandReward } from './rankings';
import type { World } from './World';
import type { Zone } from './Zone';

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
/** Each begins with the first who comes to the field. */
const melees = new WeakMap<Zone, Melee>();
function meleeOf(zone: Zone): Melee {
  const melee = melees.get(zone) ?? { until: zone.now + MATCH, deeds: new Map() };
  melees.set(zone, melee);
  return melee;
}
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
  const melee = meleeOf(player.zone);
  player.send(79011, campOf(player.character));
  player.send(79010, { state: 1, endTime: Math.ceil(melee.until / 1000) });
  tellRanks(player, melee);
}
/** Somebody has won a fight on it. */
function countMelee(player: Player): void {
  if (player.world.id !== FIELD) return;
  const melee = meleeOf(player.zone);
  const { score, kills } = melee.deeds.get(player.character) ?? { score: 0, kills: 0 };
  melee.deeds.set(player.character, { score: score + POINTS, kills: kills + 1 });
  for (const one of player.world.players) tellRanks(one, melee);
}

/** When the time is over the better camp has won, and the next melee begins. Who has fought and isn't there any more is paid by letter. */
function meleeOn({ players: [somebody] }: World, now: number): void {
  const melee = somebody && melees.get(somebody.zone);
  if (!melee || now < melee.until) return;
  const { zone } = somebody;
  const { players } = zone.world(FIELD);
  melees.delete(zone);
  const ranks = ranksOf(melee);
  const [first, second] = [1, 2].map(camp => ranks.reduce((sum, [one, { score }]) => sum + (campOf(one) === camp ? score : 0), 0));
  const winCamp = first! >= second! ? 1 : 2;
  for (const [at, [character]] of ranks.entries()) {
    const prize = bandReward(zone.content.tables.kfbiqiReward, at + 1);
    const player = players.find(one => one.character === character);
    if (!player && prize) post(zone, character, '乱斗奖励', `乱斗已经结束，你名列第 ${at + 1}。`, prize);
    if (player) for (const [itemId, count] of splitCosts(prize)) gain(player, itemId, count);
  }
  for (const player of players) {
    const rankList = ranks.map(([one, { score }], at) => ({ rank: at + 1, name: one.name, score, self: Number(one === player.character) }));
    if (ranks.length) player.conclude(() => player.send(79012, { winCamp, rankList }));
    showMelee(player);
  }
}

export const meleeMoments: Moments = { passes: meleeOn, arrives: showMelee, slays: countMelee };
