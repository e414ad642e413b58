import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Capability } from '../core/Capability';
import { goLive } from '../core/live';
import { clock } from '../engine/clock';
import { ASK_AGAIN, addresses } from '../engine/resources';
import { fileAnswer } from '../engine/testFile';
import { ActionLoader } from './ActionLoader';
import { CacheManager } from './cache/CacheManager';

const loader = ActionLoader.Instance;
const { skinCache } = CacheManager.Instance;
const MB = 1024 ** 2;
let drawn: number[];

beforeEach(() => {
  clock.freeze(0);
  goLive({ cm: { modelInfo: {}, global: {} } as never });
  drawn = [];
  // A window covers the scene: what is asked for waits.
  Capability.onBack = 1;
});
afterEach(() => {
  Capability.onBack = 0;
  skinCache.clear();
  clock.release();
});

const ask = (model: number, urgent = false, inUI = false) => {
  const item = loader.load(loader.skinOf({ layer: 'body', model, action: 1, facing: 4, career: 1, sex: 1, inUI }), urgent);
  item.data.whenReady(() => drawn.push(model));
  return item;
};
let checks = 0;
const goOn = () => loader.update((checks += 1000));

it('draws one sheet for all who ask, the urgent ones first, and none that nobody waits for', () => {
  ask(1);
  const left = ask(2);
  ask(3);
  ask(4, true);
  ask(3, true);
  CacheManager.Instance.removeReference(left, 2);
  expect([drawn, loader.waiting]).toEqual([[], 4]);
  goOn();
  expect([drawn, loader.waiting]).toEqual([[4, 3, 3, 1], 0]);
});

it('keeps no sheet that was let go and swept away while it was made', () => {
  const { data, ...item } = ask(7);
  const fill = data.fill.bind(data);
  data.fill = (...made) => {
    CacheManager.Instance.removeReference(skinCache.get(item.key)!, 7);
    skinCache.clear();
    fill(...made);
  };
  goOn();
  expect([drawn, data.ready]).toEqual([[7], false]);
});

it('lets a window have its figures at once', () => {
  ask(5, false, true);
  expect(drawn).toEqual([5]);
});

it('makes the own side wait for memory last', () => {
  const weigh = (size: number) => skinCache.add('heavy', { destroy() {} } as never, size * MB, Number.POSITIVE_INFINITY);
  weigh(750);
  ask(6);
  ask(1, true);
  goOn();
  expect(drawn).toEqual([1]);
  weigh(850);
  ask(2, true);
  goOn();
  expect(drawn).toEqual([1]);
  weigh(0);
  goOn();
  expect(drawn).toEqual([1, 2, 6]);
});

it('shows the drawing of a pose until its files, which could not be had, are there', async () => {
  const LoadedImage = class {
    onload = () => {};
    set src(_: string) {
      queueMicrotask(this.onload);
    }
  };
  vi.spyOn(addresses, 'of').mockImplementation(name => name);
  vi.stubGlobal('Image', LoadedImage);
  vi.stubGlobal('fetch', async () => fileAnswer());
  const drawing = ask(9, false, true);
  await expect.poll(() => drawing.data.ready).toBe(true);
  vi.stubGlobal('fetch', async () => fileAnswer({ frames: [] }));
  clock.advance(ASK_AGAIN);
  expect(ask(9, false, true)).toBe(drawing);
  await expect.poll(() => ask(9, false, true)).not.toBe(drawing);
  expect(ask(9, false, true).data.ready).toBe(true);
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});
