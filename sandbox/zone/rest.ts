import type { Moments } from './moments';
import type { Player } from './Player';
import type { World } from './World';
import type { Zone } from './Zone';

/** When the playing time of a player is over. */
const ends = new WeakMap<Player, number>();

/** Everybody who is here must rest after so many minutes, and is told now. */
export function callForRest(zone: Zone, minutes: number): void {
  for (const player of zone.online) {
    ends.set(player, zone.now + minutes * 60_000);
    player.send(34008);
  }
}

/** Whose time is over can only leave. */
function endPlay({ players }: World, now: number): void {
  for (const player of players) {
    if ((ends.get(player) ?? Number.POSITIVE_INFINITY) > now) continue;
    ends.delete(player);
    player.send(34007);
  }
}

export const restMoments: Moments = { passes: endPlay };
