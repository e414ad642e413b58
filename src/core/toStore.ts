import type { Gd } from '../data/gd';
import { arpgControl, gd } from './live';

/** Operations that were called but that nobody has yet, with the number of calls. */
export const missingOps = new Map<string, number>();

function callNamed(owner: object, ownerName: string, operation: string, args: unknown[]): unknown {
  const run = (owner as Record<string, unknown>)[operation];
  if (typeof run === 'function') return run.apply(owner, args);
  const name = `${ownerName}.${operation}`;
  const calls = missingOps.get(name) ?? 0;
  if (calls === 0) console.warn(`${name} doesn't exist yet`);
  missingOps.set(name, calls + 1);
  return undefined;
}

/** Calls an operation of a store by name. One that the store's feature doesn't bring yet is counted, not thrown. */
export function toStore(field: keyof Gd, operation: string, ...args: unknown[]): unknown {
  return callNamed(gd[field], `gd.${field}`, operation, args);
}

/** The same with one argument: most messages take this road, so it makes no list of arguments. */
export function hand(field: keyof Gd, operation: string, record: unknown): unknown {
  const store = gd[field] as unknown as Record<string, (record: unknown) => unknown>;
  return store[operation] ? store[operation](record) : toStore(field, operation, record);
}

/** Calls an operation of the present map's controller by name; without a map nothing happens. */
export function toMap(operation: string, ...args: unknown[]): unknown {
  const map = arpgControl?.curInstance;
  return map ? callNamed(map, 'the map', operation, args) : undefined;
}
