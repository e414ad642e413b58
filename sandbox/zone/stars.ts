import type { Content } from '../content/Content';
import { pay } from './bag';
import type { Character } from './Character';
import { type Gains, gainsOf } from './gains';
import type { Moments } from './moments';
import type { Player } from './Player';
import type { Handlers } from './Session';

interface Step {
  cost?: string;
  attribute: string;
}

const starRow = ({ tables }: Content, type: number, star: number, rank: number) =>
  (tables.starupgrade as Record<number, Record<number, Record<number, Step>>>)[type]?.[star]?.[rank];
const artefactRow = ({ tables }: Content, slot: number, level: number) =>
  Object.values(tables.strengthenshenqi as Record<number, Step & { equipSlot: number; level: number }>).find(
    row => row.equipSlot === slot && row.level === level,
  );

const ranksOf = ({ stars = {} }: Character) =>
  Object.entries(stars).flatMap(([type, ranks]) =>
    Object.entries(ranks).map(([star, rank]) => [Number(type), Number(star), rank] as const),
  );

/** What the constellations and the worn divine artefacts add to a role. */
export function starAttributes(content: Content, character: Character): string[] {
  const ofStars = ranksOf(character).map(([type, star, rank]) => starRow(content, type, star, rank));
  const ofArtefacts = Object.entries(character.artefacts ?? {}).map(
    ([slot, level]) => character.worn[Number(slot)] && artefactRow(content, Number(slot), level),
  );
  const { starupgrade, starsuit } = content.tables;
  // All stars of a constellation together count by the lowest one.
  const whole = Object.entries(character.stars ?? {}).map(([type, ranks]) => {
    const lowest = Math.min(...Object.keys((starupgrade as Record<string, object>)[type] ?? {}).map(star => ranks[Number(star)] ?? 0));
    return (starsuit as Record<string, Record<number, Gains>>)[type]?.[lowest];
  });
  return [...ofStars, ...ofArtefacts, ...whole].map(row => gainsOf(row || undefined));
}

const pairs = (values: Record<number, number>) => Object.entries(values).map(([key, value]) => ({ key: Number(key), value }));

function sendStars(player: Player): void {
  const { stars = {}, artefacts = {} } = player.character;
  player.send(
    8064,
    Object.entries(stars).map(([type, ranks]) => ({ key: Number(type), maps: pairs(ranks) })),
  );
  player.send(
    12009,
    Object.entries(artefacts).map(([slot, level]) => ({ index: Number(slot), level })),
  );
}

export const starHandlers: Handlers = {
  8063(player, [type, star]: [number, number]) {
    const ranks = ((player.character.stars ??= {})[type] ??= {});
    const next = starRow(player.zone.content, type, star, (ranks[star] ?? 0) + 1);
    if (!next || !pay(player, next.cost ?? '')) return;
    ranks[star] = (ranks[star] ?? 0) + 1;
    sendStars(player);
  },
  12008(player, [slot]: [number]) {
    const levels = (player.character.artefacts ??= {});
    const next = artefactRow(player.zone.content, slot, (levels[slot] ?? 0) + 1);
    if (!next || !player.character.worn[slot] || !pay(player, next.cost ?? '')) return;
    levels[slot] = (levels[slot] ?? 0) + 1;
    sendStars(player);
  },
};

export const starsMoments: Moments = { logsIn: sendStars };
