import { distance } from './Body';
import { showWar } from './campWar';
import { showRace } from './flagRace';
import { countFight, showFight } from './guildFight';
import type { Monster } from './Monster';
import type { Player } from './Player';
import { tellWaiting } from './peakRace';
import type { Handlers } from './Session';

/** Classes of maps with rules of their own. */
const HUNT = 82;
const CAMPS = 88;
const RIFT = 96;

const classOf = ({ zone, world }: Player): number => (zone.content.tables.map[world.id] as { cls: number }).cls;

/** In the war of the camps everybody belongs to one of two. */
export const campOf = (player: Player): number => (classOf(player) === CAMPS ? 1 + (player.lid % 2) : 0);

const beast = ({ monsterId, died }: Monster) => ({ monsterId, state: died ? 0 : 1 });

/** Somebody has come to a map: he hears of his own camp, or of the beasts in the rift. */
export function arrive(player: Player): void {
  showFight(player);
  const camp = campOf(player);
  if (camp) player.send(194006, camp);
  if (classOf(player) === RIFT) player.send(73047, { flushTime: 0, ciyuanMonsters: player.world.monsters.map(beast) });
  tellWaiting(player);
  showRace(player);
  showWar(player);
}

/** Whoever strikes the last blow in the wood of the dead is hunted by all others; in the rift everybody counts. */
export function lastBlow(player: Player, monster: Monster): void {
  countFight(player);
  const owner = { rewardPlayerId: player.lid, rewardPlayerName: player.character.name };
  for (const one of player.world.players) {
    if (classOf(player) === HUNT) one.send(71056, { wave: 1, ...owner, rewardCdTime: 0, spawnMonsterTime: 0 });
    if (classOf(player) === RIFT) one.send(73048, beast(monster));
  }
}

export const arenaHandlers: Handlers = {
  /** Where the next beast lives. */
  67082(player) {
    const [next] = player.world.monsters.filter(one => !one.died).sort((a, b) => distance(player, a) - distance(player, b));
    if (next) player.send(67083, { x: next.x, y: next.y });
  },
};
