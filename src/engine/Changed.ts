import { guarded } from './clock';

/** Changing one thing may change another; what never comes to rest waits for the next picture. */
const ROUNDS = 50;

/**
 * Things that have changed since the last picture, each once. Every round gets a fresh set: one that is used on and on
 * keeps whatever was in it from being collected soon, since its old tables lead to its newer ones.
 */
export class Changed<T> {
  private things = new Set<T>();

  add(thing: T): void {
    this.things.add(thing);
  }

  delete(thing: T): void {
    this.things.delete(thing);
  }

  /** Takes each out and brings it up to date, in the given order; what changes meanwhile comes after. */
  settle(what: string, update: (thing: T) => void, order?: (a: T, b: T) => number): void {
    for (let round = 0; this.things.size > 0 && round < ROUNDS; round++) {
      const things = [...this.things];
      this.things = new Set();
      if (order) things.sort(order);
      for (const thing of things) guarded(what, () => update(thing));
    }
  }
}
