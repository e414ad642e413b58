import { toStore } from '../../core/toStore';
import type { Gd } from '../../data/gd';

/** All operations of stores that checks ask, as "forge.checkZhuHunUp". */
export const asked = new Set<string>();

/**
 * A question that a store answers by an operation of its own: `ask('forge', 'checkZhuHunUp')`.
 * A store whose feature isn't there gives no answer, which counts as no.
 */
export function ask<Answer = boolean>(field: keyof Gd, operation: string): (...args: unknown[]) => Answer | undefined {
  asked.add(`${field}.${operation}`);
  return (...args) => toStore(field, operation, ...args) as Answer | undefined;
}
