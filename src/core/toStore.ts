import type { Gd } from '../data/gd';
import { gd } from './live';

/** Operations that were called but that no store has yet, with the number of calls. */
export const missingOps = new Map<string, number>();

/** Calls an operation of a store by name. One that the store's feature doesn't bring yet is counted, not thrown. */
export function toStore(field: keyof Gd, operation: string, ...args: unknown[]): unknown {
  const store = gd[field] as unknown as Record<string, unknown>;
  const run = store[operation];
  if (typeof run === 'function') return run.apply(store, args);
  const name = `${field}.${operation}`;
  const calls = missingOps.get(name) ?? 0;
  if (calls === 0) console.warn(`gd.${name} doesn't exist yet`);
  missingOps.set(name, calls + 1);
  return undefined;
}
