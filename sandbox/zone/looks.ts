import type { Character } from './Character';
import type { Player } from './Player';
import type { Handlers } from './Session';

/** The kind of appearance that carries its owner. */
const MOUNT = 13;
const HORSE = 2;
const RIDES = 1;

interface Look {
  id: number;
  type: number;
  name: string;
}
const looksOf = (player: Player): Look[] => Object.values(player.zone.content.tables.title) as Look[];

/** Puts an appearance on, by its name: a title, clothes, wings, a mount. */
export function wear(player: Player, name: string): void {
  const look = looksOf(player).find(one => one.name === name);
  if (!look) throw new Error(`there is no look ${name}`);
  const { character, world, lid } = player;
  character.looks = { ...character.looks, [look.type]: look.id };
  world.tellAll(player, 67027, { lid, fashionType: look.type, fashionId: look.id });
  if (look.type === MOUNT) ride(player, RIDES);
}

/** For people of the crowd: any appearance of these kinds. */
export function dressUp(player: Player, ...kinds: number[]): void {
  const { character } = player;
  for (const kind of kinds) {
    const fitting = looksOf(player).filter(look => look.type === kind);
    const look = fitting[Math.floor(Math.random() * fitting.length)];
    if (look) character.looks = { ...character.looks, [kind]: look.id };
  }
  if (character.looks?.[MOUNT]) character.ride = RIDES;
}

/** The mount carries its owner (1) or rests (2). */
function ride(player: Player, state: number): void {
  player.character.ride = state;
  player.world.tellAll(player, 67081, { lid: player.lid, ...mountRecord(player.character) });
}

export const mountRecord = ({ ride = 0 }: Character) => ({ horseState: ride, horseType: ride && HORSE });
export const lookList = ({ looks = {} }: Character) =>
  Object.entries(looks).map(([kind, fashionId]) => ({ fashionType: Number(kind), fashionId }));

export const lookHandlers: Handlers = {
  33026(player, [, state]: [number, number]) {
    if (player.character.ride) ride(player, state);
  },
};
