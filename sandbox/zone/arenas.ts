import type { Player } from './Player';

/** Classes of maps with rules of their own. */
const HUNT = 82;
const CAMPS = 88;

const classOf = ({ zone, world }: Player): number => (zone.content.tables.map[world.id] as { cls: number }).cls;

/** In the war of the camps everybody belongs to one of two. */
export const campOf = (player: Player): number => (classOf(player) === CAMPS ? 1 + (player.lid % 2) : 0);

/** Somebody has come to a map: those with camps tell him his own. */
export function arrive(player: Player): void {
  const camp = campOf(player);
  if (camp) player.send(194006, camp);
}

/** Whoever strikes the last blow in the wood of the dead is hunted by all others. */
export function crown(player: Player): void {
  if (classOf(player) !== HUNT) return;
  const owner = { rewardPlayerId: player.lid, rewardPlayerName: player.character.name };
  for (const one of player.world.players) one.send(71056, { wave: 1, ...owner, rewardCdTime: 0, spawnMonsterTime: 0 });
}
