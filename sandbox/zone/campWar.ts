import type { Moments } from './moments';
import type { Player } from './Player';
import type { Handlers } from './Session';
import type { World } from './World';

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
function showWar(player: Player): void {
  if (player.world.id !== FIELD) return;
  const { now } = player.zone;
  const overTime = (Math.floor(now / MATCH) + 1) * MATCH;
  player.send(194001, { bossId: 0, state: 1, bossName: '', overTime });
  player.send(194004, rankOf(player, 0));
}

const wars = new WeakMap<World, number>();

/** A war is over: whoever is on the field hears how it has ended, and the next one begins. */
function warOn(world: World, now: number): void {
  if (world.id !== FIELD) return;
  const war = Math.floor(now / MATCH);
  const before = wars.get(world) ?? war;
  wars.set(world, war);
  if (before === war) return;
  for (const player of world.players) {
    player.send(194003, [...world.players].map(rankOf));
    player.send(194007);
    showWar(player);
  }
}

export const campWarHandlers: Handlers = {
  194002: player => player.send(194003, [...player.world.players].map(rankOf)),
};

export const campWarMoments: Moments = { passes: warOn, arrives: showWar };
