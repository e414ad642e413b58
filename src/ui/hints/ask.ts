import { gd } from '../../core/live';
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
  // Some checks ask thousands of times, so a call makes no list of its arguments.
  return (a, b, c, d, e) => {
    const store = gd[field] as unknown as Record<string, (...args: unknown[]) => Answer | undefined>;
    return store[operation] ? store[operation](a, b, c, d, e) : (toStore(field, operation, a, b, c, d, e) as undefined);
  };
}
