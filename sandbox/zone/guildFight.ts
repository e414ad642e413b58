import { gain } from './bag';
import { guildOf } from './guild';
import type { Player } from './Player';
import type { Handlers } from './Session';

/** The class of the map on which guilds fight for points. */
const FIGHT = 86;
const POINTS = 50;

/** The points of a player, the stage that pays next, and the last one that was claimed. */
interface Score {
  score: number;
  stage: number;
  alreadyStage: number;
}
const scores = new WeakMap<Player, Score>();

function scoreOf(player: Player): Score {
  const known = scores.get(player) ?? { score: 0, stage: 1, alreadyStage: 0 };
  scores.set(player, known);
  return known;
}
const isFight = ({ zone, world }: Player): boolean => (zone.content.tables.map[world.id] as { cls: number }).cls === FIGHT;

/** Every guild that fights, the best first. */
function sendRanks(player: Player): void {
  const guilds = new Map<number, { unionId: number; unionName: string; score: number }>();
  for (const one of player.world.players) {
    const guild = guildOf(one.zone, one.lid);
    if (!guild) continue;
    const known = guilds.get(guild.id) ?? { unionId: guild.id, unionName: guild.name, score: 0 };
    guilds.set(guild.id, { ...known, score: known.score + scoreOf(one).score });
  }
  const ranks = [...guilds.values()].sort((one, other) => other.score - one.score);
  player.send(
    191001,
    ranks.map((guild, at) => ({ ...guild, rank: at + 1 })),
  );
}

/** Tells somebody on the map how the fight stands. */
export function showFight(player: Player): void {
  if (!isFight(player)) return;
  player.send(191004, scoreOf(player));
  sendRanks(player);
}
/** A beast of the fight has fallen. */
export function countFight(player: Player): void {
  if (!isFight(player)) return;
  const own = scoreOf(player);
  own.score += POINTS;
  player.send(191003, own.score);
  for (const one of player.world.players) sendRanks(one);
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
