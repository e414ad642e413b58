import { emIns } from '../core/live';
import type { Long } from '../net/Long';
import { AnimalEntity } from '../scene/AnimalEntity';
import type { Entity } from '../scene/Entity';
import type { Player } from '../scene/Player';

/** The entity that a message names; none when it isn't on this map. */
export const find = (id: Long | null | undefined): Entity | undefined => (id ? emIns.getEntity(id.toString()) : undefined);

/** The same for those that have life, a level and buffs. */
export function findFighter(id: Long | null | undefined): AnimalEntity | undefined {
  const entity = find(id);
  return entity instanceof AnimalEntity ? entity : undefined;
}

export const findPlayer = (id: Long | null | undefined): Player | undefined => (id ? emIns.getAllPlayer()[id.toString()] : undefined);
