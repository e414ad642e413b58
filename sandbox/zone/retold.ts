import type { Sent } from '../../src/net/zone';
import type { Moments } from './moments';
import type { Player } from './Player';

declare module './Character' {
  interface Character {
    /** What it is told again when it comes back, by the message. */
    retold?: Record<number, unknown>;
  }
}

/** Tells something that no page asks for and that is still true when the page was loaded anew. */
export function tellForLong<Id extends number>(player: Player, id: Id, record: Sent<Id>): void {
  (player.character.retold ??= {})[id] = record;
  player.send(id, record);
}

export const retoldMoments: Moments = {
  logsIn(player) {
    for (const [id, record] of Object.entries(player.character.retold ?? {})) player.send(Number(id), record as never);
  },
};
