import { pay } from './bag';
import type { Moments } from './moments';
import type { Player } from './Player';
import type { Handlers } from './Session';

declare module './Character' {
  interface Character {
    /** Levels of puzzle pieces, by puzzle. */
    puzzles?: Record<number, Record<number, number>>;
  }
}

function sendSword(player: Player): void {
  const puzzles = Object.entries(player.character.puzzles ?? {});
  player.send(
    329003,
    puzzles.flatMap(([group, pieces]) => Object.entries(pieces).map(([type, lv]) => ({ group: Number(group), type: Number(type), lv }))),
  );
}

export const swordHandlers: Handlers = {
  /** Activates a piece of a puzzle, or raises it. */
  329001(player, [group, type]: [number, number]) {
    const pieces = ((player.character.puzzles ??= {})[group] ??= {});
    const lv = (pieces[type] ?? 0) + 1;
    const rows = player.zone.content.tables.pintu as Record<number, Record<number, Record<number, { cost: string }>>>;
    const row = rows[group]?.[type]?.[lv];
    if (!row || !pay(player, row.cost)) return;
    pieces[type] = lv;
    player.send(329002, { group, type, lv });
  },
};

export const swordMoments: Moments = { logsIn: sendSword };
