import { distance } from './Body';
import { gain } from './bag';
import type { Monster } from './Monster';
import type { Moments } from './moments';
import type { Player } from './Player';
import type { Handlers } from './Session';
import type { World } from './World';

/** Classes of maps with rules of their own. */
const HUNT = 82;
const CAMPS = 88;
const RIFT = 96;

const classOf = ({ zone, world }: Player): number => (zone.content.tables.map[world.id] as { cls: number }).cls;

/** In the war of the camps everybody belongs to one of two. */
export const campOf = (player: Player): number => (classOf(player) === CAMPS ? 1 + (player.lid % 2) : 0);

const beast = ({ monsterId, died }: Monster) => ({ monsterId, state: died ? 0 : 1 });

/** Somebody has come to a map: he hears of his own camp, or of the beasts in the rift. */
function arrive(player: Player): void {
  const camp = campOf(player);
  if (camp) player.send(194006, camp);
  if (classOf(player) === RIFT) player.send(73047, { flushTime: 0, ciyuanMonsters: player.world.monsters.map(beast) });
}

/** Whoever strikes the last blow in the wood of the dead is hunted by all others; in the rift everybody counts. */
function lastBlow(player: Player, monster: Monster): void {
  if (classOf(player) === HUNT) hunt(player);
  if (classOf(player) === RIFT) for (const one of player.world.players) one.send(73048, beast(monster));
}

/** Who keeps the reward so long may have it, in milliseconds. */
const CHASE = 30_000;
const FEAST = 60_000;
const PREY = ['赤晶', '灵羽', '强化石'];
const hunts = new WeakMap<World, { owner: Player; until: number }>();

function hunt(owner: Player): void {
  const until = owner.zone.now + CHASE;
  hunts.set(owner.world, { owner, until });
  const hunted = { rewardPlayerId: owner.lid, rewardPlayerName: owner.character.name, rewardCdTime: Math.ceil(until / 1000) };
  for (const one of owner.world.players) one.send(71056, { wave: 1, ...hunted, spawnMonsterTime: 0 });
}
/** The hunt ends when the reward was kept long enough. */
function huntOn(world: World, now: number): void {
  const { owner, until = 0 } = hunts.get(world) ?? {};
  if (!owner || now < until) return;
  hunts.delete(world);
  const won = PREY.map((name, at) => ({ itemId: world.content.id('item', name), count: 2 + at }));
  for (const { itemId, count } of won) gain(owner, itemId, count);
  owner.send(71074, won);
  const nobody = { rewardPlayerId: 0, rewardPlayerName: '', rewardCdTime: 0 };
  for (const one of world.players) one.send(71056, { wave: 1, ...nobody, spawnMonsterTime: Math.ceil((now + FEAST) / 1000) });
}

export const arenaHandlers: Handlers = {
  /** Where the next beast lives. */
  67082(player) {
    const [next] = player.world.monsters
      .filter(one => !one.died && one.isPreyOf(player))
      .sort((a, b) => distance(player, a) - distance(player, b));
    if (next) player.send(67083, { x: next.x, y: next.y });
  },
};

export const arenasMoments: Moments = { passes: huntOn, arrives: arrive, slays: lastBlow };
