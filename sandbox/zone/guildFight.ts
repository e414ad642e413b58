import { distance } from './Body';
import { asPrize, gain } from './bag';
import type { Character } from './Character';
import { guildOf } from './guild';
import type { Moments } from './moments';
import type { Player } from './Player';
import type { Handlers } from './Session';
import type { World } from './World';

/** The class of the map on which guilds fight for points. */
const FIGHT = 86;
const POINTS = 50;
const PAID = [
  ['赤晶', 5],
  ['灵羽', 10],
] as const;

/** The points of a player, the stage that pays next, and the last one that was claimed. */
interface Score {
  score: number;
  stage: number;
  alreadyStage: number;
}
const scores = new WeakMap<Character, Score>();

function scoreOf({ character }: Player): Score {
  const known = scores.get(character) ?? { score: 0, stage: 1, alreadyStage: 0 };
  scores.set(character, known);
  return known;
}
const isFight = ({ zone, world }: Player): boolean => (zone.content.tables.map[world.id] as { cls: number }).cls === FIGHT;

/** Every guild that fights, the best first. */
function ranksOf(world: World) {
  const guilds = new Map<number, { unionId: number; unionName: string; score: number }>();
  for (const one of world.players) {
    const guild = guildOf(one.zone, one.lid);
    if (!guild) continue;
    const known = guilds.get(guild.id) ?? { unionId: guild.id, unionName: guild.name, score: 0 };
    guilds.set(guild.id, { ...known, score: known.score + scoreOf(one).score });
  }
  const ranks = [...guilds.values()].sort((one, other) => other.score - one.score);
  return ranks.map((guild, at) => ({ ...guild, rank: at + 1 }));
}
const sendRanks = (player: Player): void => player.send(191001, ranksOf(player.world));

/** Tells somebody on the map how the fight stands. */
function showFight(player: Player): void {
  if (!isFight(player)) return;
  player.send(191004, scoreOf(player));
  sendRanks(player);
  pointOut(player);
}
/** The effect that all hunt lies with the nearest beast. */
function pointOut(player: Player): void {
  const [holder] = player.world.monsters.filter(one => !one.died).sort((a, b) => distance(player, a) - distance(player, b));
  if (holder) player.send(191009, { x: holder.x, y: holder.y });
}
/** A beast of the fight has fallen. */
function countFight(player: Player): void {
  if (!isFight(player)) return;
  const own = scoreOf(player);
  own.score += POINTS;
  player.send(191003, own.score);
  pointOut(player);
  for (const one of player.world.players) sendRanks(one);
}

const days = new WeakMap<World, number>();

/** At midnight the fight has ended: whoever is there is paid, and the next one begins. */
function fightOn(world: World): void {
  const { players } = world;
  const [first] = players;
  if (!first || !isFight(first)) return;
  const { midnight } = first.zone;
  const day = days.get(world) ?? midnight;
  days.set(world, midnight);
  if (day === midnight) return;
  const rankList = ranksOf(world);
  for (const player of players) {
    const itemBean = PAID.map(([name, count]) => asPrize({ itemId: world.content.id('item', name), count }));
    for (const { itemId, count } of itemBean) gain(player, itemId, count);
    player.conclude(() => player.send(191007, { rankList, itemBean }));
    scores.delete(player.character);
  }
  for (const player of players) showFight(player);
}

export const guildFightHandlers: Handlers = {
  191005(player) {
    const own = scoreOf(player);
    const rows = player.zone.content.tables.gangFightingWNFCReward as Record<number, { point: number; reward: string }>;
    const next = rows[own.stage];
    if (!next || own.score < next.point) return;
    for (const [itemId = 0, count = 0] of next.reward.split('&').map(held => held.split('#').map(Number))) gain(player, itemId, count);
    own.alreadyStage = own.stage++;
    player.send(191006, { stage: own.stage, alreadyStage: own.alreadyStage });
  },
};

export const guildFightMoments: Moments = { passes: fightOn, arrives: showFight, slays: countFight };
