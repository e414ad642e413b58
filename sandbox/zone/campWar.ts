import type { Player } from './Player';
import type { Handlers } from './Session';

/** The war of gods and demons; the zone fights it without a commander. */
const FIELD = 1302;
const MATCH = 600_000;

const rankOf = (player: Player, at: number) => ({
  rank: at + 1,
  name: player.character.name,
  killCount: 0,
  score: 10 * player.character.level,
});

/** Somebody has come to the field. */
export function showWar(player: Player): void {
  if (player.world.id !== FIELD) return;
  const { now } = player.zone;
  const overTime = (Math.floor(now / MATCH) + 1) * MATCH;
  player.send(194001, { bossId: 0, state: 1, bossName: '', overTime });
  player.send(194004, rankOf(player, 0));
}

export const campWarHandlers: Handlers = {
  194002: player => player.send(194003, [...player.world.players].map(rankOf)),
};
