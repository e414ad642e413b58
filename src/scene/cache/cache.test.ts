/*
 * Checks when cached things are freed: by time, when memory runs out, and after a grace time that
 * depends on the model and the load. Two cases drive a collection directly and read what its
 * callback has freed; the last goes through the shared manager.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { Capability } from '../../core/Capability';
import { clock } from '../../engine/clock';
import { testWorld } from '../../map/testWorld';
import { CacheCollection } from './CacheCollection';
import { CacheManager } from './CacheManager';

let world: ReturnType<typeof testWorld>;
beforeEach(() => {
  clock.freeze(0);
  world = testWorld();
});
afterEach(() => {
  world.end();
  clock.release();
});

/** A cache that remembers what it has freed. */
function cache(limit?: number) {
  const freed: string[] = [];
  return { freed, held: new CacheCollection<string>(name => freed.push(name), limit) };
}

it('frees what nobody uses when its time is over, a few at a time', () => {
  const { freed, held } = cache();
  const items = ['a', 'b', 'c', 'd'].map(name => held.add(name, name, 10, Number.POSITIVE_INFINITY));
  for (const item of items) held.addReference(item);
  held.removeReference(items[2]!, 100);
  held.removeReference(items[0]!, 100);
  held.removeReference(items[1]!, 500);
  held.clearSomeByTime(1, 99);
  expect([freed, held.size]).toEqual([[], 40]);
  // Both c and a are due at 100, but the limit of 1 lets only c go: it was released first, though
  // a was added before it.
  held.clearSomeByTime(1, 101);
  expect(freed).toEqual(['c']);
  held.clearSomeByTime(9, 101);
  held.clearSomeByTime(9, 101, true);
  expect([freed, held.size, held.length]).toEqual([['c', 'a', 'b'], 10, 1]);
});

it('keeps what is on the screen when memory runs out, and frees it with its last user', () => {
  const { freed, held } = cache();
  const [used, idle] = ['used', 'idle'].map(name => held.add(name, name));
  held.addReference(used!);
  held.clear();
  expect([freed, held.length]).toEqual([['idle'], 0]);
  // The old item has left the cache but still has its user. A new one under the same name must
  // survive when the old one is freed.
  held.add('used', 'again');
  held.removeReference(used!, 1000);
  expect([freed, held.getData('used'), idle!.users]).toEqual([['idle', 'used'], 'again', 0]);
});

it('gives effects more time than figures, and none at all while memory is short', () => {
  const manager = CacheManager.Instance;
  const { ActionLoadSlow, EFFECT_TIME_OUT, SKIN_TIME_OUT } = Capability;
  // The clock stands at 0, so `item.free` is the grace itself. Removing the item lets the same
  // model start afresh in the next call.
  const grace = (model: number, size = 0) => {
    const item = manager.skinCache.add(`${model}`, { destroy() {} } as never);
    manager.skinCache.weigh(item, size);
    manager.addReference(item);
    manager.removeReference(item, model);
    manager.skinCache.remove(item);
    return item.free;
  };
  expect([grace(12_000), grace(91_018), grace(91_018, ActionLoadSlow + 1)]).toEqual([EFFECT_TIME_OUT, SKIN_TIME_OUT, 0]);
});
