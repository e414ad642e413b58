import type { Cell } from '../../src/config/cm';
import { pay } from './bag';
import type { Player } from './Player';
import type { Handlers } from './Session';

declare module './Character' {
  interface Character {
    /** Levels of the heroes that star cards have called. */
    heroes?: Record<number, number>;
  }
}

export function sendCatalogue(player: Player): void {
  const { starCards, heroes = {} } = player.character;
  player.send(
    234002,
    (starCards?.entries ?? []).map(tid => ({ tid, level: heroes[tid] ?? 0 })),
  );
}

export const catalogueHandlers: Handlers = {
  /** Raises a hero who was called. */
  234003(player, [tid]: [number]) {
    const heroes = (player.character.heroes ??= {});
    const level = (heroes[tid] ?? 0) + 1;
    const next = (player.zone.content.tables.tuluLv as Record<number, Record<number, { cost: Cell }>>)[tid]?.[level];
    if (!next || !player.character.starCards?.entries.includes(tid) || !pay(player, next.cost)) return;
    heroes[tid] = level;
    player.send(234004, { tid, level });
  },
};
