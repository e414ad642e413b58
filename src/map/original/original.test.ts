import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { OriginalDataReader } from '../../config/OriginalDataReader';
import { goLive } from '../../core/live';
import { MapGrid } from '../../data/MapGrid';
import { clock } from '../../engine/clock';
import { Group } from '../../engine/Group';
import { ASK_AGAIN } from '../../engine/resources';
import { type MapCacheItem, MapCacheManger, type TileSheet } from '../../scene/cache/MapCacheManger';
import { ground } from '../testWorld';
import { describe } from './cellPicture';
import { OriginalMapLoader } from './OriginalMapLoader';
import { OriginalMapTileManager } from './OriginalMapTileManager';
import { OriginalTile } from './OriginalTile';

const cell = { BkImg: -1, MidImg: -1, FrImg: -1, TilesArea: 0, SmTilesArea: 0, Area: 0, AniFrame: 0, AniTick: 0 };

it.each([
  ['Tiles', { BkImg: 12 }, 6, 8, ['Tiles/Tiles_1', '12', 12]],
  ['Tiles', { BkImg: 12 }, 5, 8, null],
  ['Tiles', { BkImg: 41, TilesArea: 1 }, 6, 8, ['Tiles/Tiles2_3', '41', 20_041]],
  ['smtiles', { MidImg: 0 }, 5, 7, ['smtiles/smtiles_1', '0', 0]],
  ['Objects', { FrImg: 3, AniFrame: 3 }, 5, 7, null],
  ['Objects', { FrImg: 3 }, 5, 7, ['Objects/Objects_1', '3', 7]],
] as const)('%s of a cell with %j at %i, %i', (kind, data, column, row, expected) => {
  expect(describe[kind]({ ...cell, ...data }, column, row)).toEqual(expected);
});

/** A sheet whose pictures are as large as the test wants. */
const sheet = (width: number, height: number): TileSheet => ({ getTexture: () => ({ width, height, destroy() {} }), dispose() {} });
const uses = (id: string): number | undefined => (MapCacheManger.Instance.sources.get(id) as MapCacheItem | undefined)?.isuse;

beforeEach(() => clock.freeze(0));
afterEach(() => {
  MapCacheManger.Instance.clearAll();
  clock.release();
  vi.restoreAllMocks();
});

it('loads a sheet once for all that wait, leaves out who has moved on, and counts its users', async () => {
  const opened: string[] = [];
  OriginalMapLoader.Instance.open = async id => {
    opened.push(id);
    return id === 'gone' ? null : sheet(48, 100);
  };
  vi.spyOn(console, 'warn').mockReturnValue();
  const [a, b, c] = [new OriginalTile(), new OriginalTile(), new OriginalTile()];
  a.show(['one', '1', 10], 3, 10, true);
  b.show(['one', '2', 10], 4, 10, false);
  b.show(['two', '2', 10], 4, 10, false);
  c.show(['gone', '2', 10], 4, 10, false);
  await expect.poll(() => opened).toEqual(['one', 'two', 'gone']);
  await expect.poll(() => [uses('one'), uses('two'), a.y]).toEqual([1, 1, 252]);
  a.show(['two', '1', 10], 3, 10, true);
  expect([uses('one'), uses('two')]).toEqual([0, 2]);
  for (const tile of [a, b, c]) tile.dispose();
  expect(uses('two')).toBe(0);
});

it('asks again for a sheet that could not be had, once for all who wait', async () => {
  const answers = [null, sheet(48, 64)];
  const open = vi.fn(async () => answers.shift()!);
  OriginalMapLoader.Instance.open = open;
  const warned = vi.spyOn(console, 'warn').mockReturnValue();
  const tile = new OriginalTile();
  tile.show(['one', '1', 10], 3, 10, true);
  await expect.poll(() => warned.mock.calls).toHaveLength(1);
  const late = new OriginalTile();
  late.show(['one', '1', 10], 4, 10, true);
  expect(open).toHaveBeenCalledTimes(1);
  clock.advance(ASK_AGAIN);
  await expect.poll(() => [tile.y, late.y]).toEqual([288, 288]);
  for (const one of [tile, late]) one.dispose();
});

it('gives nobody the sheet of a map that was left, although the next one calls its own the same', async () => {
  const opened: ((sheet: TileSheet) => void)[] = [];
  OriginalMapLoader.Instance.open = () => new Promise(done => opened.push(done));
  const tile = new OriginalTile();
  tile.show(['one', '1', 10], 3, 10, true);
  OriginalMapLoader.Instance.forget();
  tile.show(['one', '1', 10], 3, 10, true);
  opened[0]!(sheet(48, 100));
  await expect.poll(() => opened).toHaveLength(2);
  expect(tile.y).toBe(320);
  opened[1]!(sheet(48, 64));
  await expect.poll(() => tile.y).toBe(288);
  tile.dispose();
});

it('changes only what comes into view when the camera moves', () => {
  const [columns, rows] = [60, 40];
  const bytes = new DataView(new ArrayBuffer(11 * columns * rows));
  for (let at = 0; at < columns * rows; at++) {
    bytes.setInt16(11 * at, -1, true);
    bytes.setInt16(11 * at + 4, -1, true);
  }
  goLive({ cm: { originalData: new OriginalDataReader(bytes, columns, rows) } as never });
  const shown = vi.spyOn(OriginalTile.prototype, 'show').mockReturnValue();
  const layers = { Tiles: new Group(), smtiles: new Group(), Objects: new Group() };
  const renderer = new OriginalMapTileManager(layers);
  renderer.initTiles({ id: 1, img: 1, name: '', width: 2880, height: 1280, cls: 1 }, new MapGrid(ground()));
  const look = (x: number, y: number) => {
    shown.mockClear();
    renderer.update(x, y, 1136, 640);
    return shown.mock.calls.length;
  };
  expect(look(960, 320)).toBe(0); // the grid file has yet to come
  renderer.isReaded = true;
  expect([look(960, 320), look(1000, 330), look(1008, 320), look(1008, 352), look(960, 320)]).toEqual([27 * 30, 0, 30, 27, 27 + 29]);
  // Two columns and rows lie beyond the edge, and 7 by 20 cells are still there.
  expect(look(0, 0)).toBe(25 * 28 - 7 * 20);
  renderer.clear();
  expect(layers.smtiles.numChildren).toBe(0);
});
