import type { Cell } from '../../src/config/cm';
import { pay } from './bag';
import type { Moments } from './moments';
import type { Player } from './Player';
import type { Handlers } from './Session';

declare module './Character' {
  interface Character {
    /** Levels of the entries of the collection book. */
    collected?: Record<number, number>;
  }
}

const BOOK = 1;

function sendCollections(player: Player): void {
  const collected = player.character.collected ?? {};
  player.send(231002, [{ type: BOOK, eid: Object.keys(collected).map(Number), level: Object.values(collected) }]);
}

export const collectionHandlers: Handlers = {
  /** Activates an entry of the book or raises it. */
  231003(player, [id]: [number]) {
    const entry = (player.zone.content.tables.tujianIds as Record<number, { cost: Cell; upgrada?: number }>)[id];
    const collected = (player.character.collected ??= {});
    const level = collected[id] ?? 0;
    if (!entry || level >= (entry.upgrada ?? 1) || !pay(player, entry.cost)) return;
    collected[id] = level + 1;
    player.send(231004, { type: BOOK, eid: id, level: level + 1 });
  },
};

export const collectionsMoments: Moments = { logsIn: sendCollections };
