import type { MapPlayRow } from '../../src/config/rows';
import { deedsOf } from './activity';
import type { Moments } from './moments';
import type { Player } from './Player';
import { refuse } from './refuse';
import type { Handlers } from './Session';
import type { World } from './World';

/** The kind of maps on the sea, and how many seconds a day one may stay there. */
const SEA = 22;
const MOST = 1800;
const SECOND = 1000;

const isSea = ({ id, content }: World): boolean => (content.tables.mapPlay?.[id] as MapPlayRow | undefined)?.mapType === SEA;
const secondsLeft = (player: Player): number => MOST - (deedsOf(player).sailed ?? 0);
const sendSailing = (player: Player): void => player.send(170001, secondsLeft(player));

/** Gives more time for today. */
export function sailLonger(player: Player, seconds: number): void {
  const deeds = deedsOf(player);
  deeds.sailed = (deeds.sailed ?? 0) - seconds;
  sendSailing(player);
}

const counted = new WeakMap<World, number>();
/** Time at sea runs out: the ship goes home. */
function sail(world: World, now: number): void {
  if (!isSea(world) || now < (counted.get(world) ?? 0) + SECOND) return;
  counted.set(world, now);
  for (const player of world.players) {
    sailLonger(player, -1);
    if (secondsLeft(player) > 0) continue;
    refuse(player, '今日时间已用完，船已返航');
    player.zone.travel(player, player.zone.home);
  }
}

export const seaHandlers: Handlers = {
  170002(player, [map]: [number]) {
    if (isSea(player.zone.world(map)) && secondsLeft(player) > 0) player.zone.travel(player, map);
  },
};

export const seaMoments: Moments = { passes: sail, logsIn: sendSailing };
