import type { Content } from '../content/Content';
import { pay } from './bag';
import type { Character } from './Character';
import { gainsOf } from './gains';
import type { Moments } from './moments';
import type { Player } from './Player';
import type { Handlers } from './Session';

declare module './Character' {
  interface Character {
    /** Levels of awakened skills. */
    awakened?: Record<number, number>;
  }
}

interface Awakening {
  cost: string;
  attribute: string;
}
const stepsOf = ({ tables }: Content) => tables.skillwake as Record<number, Record<number, Awakening>>;

/** What awakened skills give: each one by itself, and all levels together. */
export function skillAttributes(content: Content, { awakened = {} }: Character): string[] {
  const levels = Object.entries(awakened);
  const sum = levels.reduce((all, [, level]) => all + level, 0);
  const suits = Object.values(content.tables.skillwakesuit as Record<number, { level: number; attribute: string }>);
  const own = levels.map(([skill, level]) => stepsOf(content)[Number(skill)]?.[level]);
  return [...own, suits.findLast(({ level }) => level <= sum)].map(row => gainsOf(row));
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
    const row = stepsOf(player.zone.content)[skill]?.[level];
    if (!row || !pay(player, row.cost)) return;
    levels[skill] = level;
    sendAwakening(player);
  },
};

export const awakeningMoments: Moments = { enters: sendAwakening };
