/**
 * Where each folder announces what it brings, in its own `index.ts`:
 * `feature({ stores: { boss: BossData }, windows: { [bossHub.type]: BossPop }, … })`.
 * A leaf: the core reads the collected entries by their key and knows no feature.
 */
import type { ControlClass } from '../control/defineControl';
import type { Gd } from '../data/gd';

type Ctor<T = object> = new (...args: never[]) => T;

/**
 * What a folder can bring. A further kind is added by declaration merging, in the file of who reads it. Under the field of a store that
 * belongs to others stand members for it: fields with their first value, and operations.
 */
export interface Contributions extends Gd {
  /** Data stores by their field of `gd`. */
  stores: { [Field in keyof Gd]: new () => Gd[Field] };
  /** Controls by their class name. */
  controls: Record<string, ControlClass>;
  /** Windows by their type number. */
  windows: Record<number, Ctor>;
  /** Pages of tabbed windows by their class name. */
  pages: Record<string, Ctor>;
  /** Members of the red-dot store: flags with their first value, and checks. */
  hints: Record<string, unknown>;
}

const brought: { [Kind in string]?: Record<string, unknown> } = {};

/** The place in which the windows and pages of a folder show their subjects, by class. */
export const stageOf = new Map<unknown, string>();

type Parts = { [Kind in keyof Contributions]?: Partial<Contributions[Kind]> };

/**
 * Announces what a folder brings; `stage` is the place behind the subjects of its windows. A key that is taken already is a mistake
 * in the program and stops the start.
 */
export function feature({ stage, ...parts }: Parts & { stage?: string }): void {
  for (const [kind, entries] of Object.entries(parts)) {
    const known = (brought[kind] ??= {});
    for (const [key, entry] of Object.entries(entries)) {
      if (key in known) throw new Error(`${kind} ${key} is announced twice`);
      known[key] = entry;
      if (stage && typeof entry === 'function') stageOf.set(entry, stage);
    }
  }
}

/** Gives a new store the members that folders bring it. */
export function addMembers(store: object, kind: keyof Contributions): void {
  for (const [name, member] of Object.entries(featured(kind))) {
    if (name in store) throw new Error(`a store has a ${name} already`);
    Object.assign(store, { [name]: typeof member === 'object' ? structuredClone(member) : member });
  }
}

/** All that was announced of one kind, by key. */
export function featured<Kind extends keyof Contributions>(kind: Kind): Partial<Contributions[Kind]> {
  return (brought[kind] ??= {}) as Partial<Contributions[Kind]>;
}
