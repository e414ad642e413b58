import { pay } from './bag';
import type { Moments } from './moments';
import type { Player } from './Player';
import type { Handlers } from './Session';

declare module './Character' {
  interface Character {
    /** Levels of awakened skills. */
    awakened?: Record<number, number>;
  }
}

/** Tells how far the skills are awakened. */
const sendAwakening = (player: Player): void =>
  player.send(
    9010,
    Object.entries(player.character.awakened ?? {}).map(([skillId, level]) => ({ skillId: Number(skillId), level })),
  );

export const awakeningHandlers: Handlers = {
  9009(player, [skill]: [number]) {
    const levels = (player.character.awakened ??= {});
    const level = (levels[skill] ?? 0) + 1;
    const row = (player.zone.content.tables.skillwake as Record<number, Record<number, { cost: string }>>)[skill]?.[level];
    if (!row || !pay(player, row.cost)) return;
    levels[skill] = level;
    sendAwakening(player);
  },
};

export const awakeningMoments: Moments = { enters: sendAwakening };
