import { ArpgFirstPlayerAI } from './ArpgFirstPlayerAI';
import { EntityAI } from './EntityAI';

/** By number: 0 the player's own hand, 1 walks to a point, 2 the zone, 3 fights by itself, 4 follows the cart. */
const registry: Record<number, EntityAI> = { 0: new ArpgFirstPlayerAI(), 2: new EntityAI() };

export const aiOf = (number: number): EntityAI => registry[number] ?? registry[0]!;
