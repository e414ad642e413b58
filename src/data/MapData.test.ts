import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { gd } from '../core/live';
import { clock } from '../engine/clock';
import { MapModel } from '../net/modules/MapModel';
import { Logic } from '../util/Logic';
import { MapGrid } from './MapGrid';
import { requests, testGame } from './testGame';

/** A map as a picture: "#" blocks, "s" is safe. */
function block(picture: string): Uint8Array {
  const rows = picture.trim().split(/\s+/);
  const cells = [...rows[0]!].flatMap((_, x) => rows.map(row => (row[x] === '#' ? 1 : row[x] === 's' ? 2 : 0)));
  return new Uint8Array([0, rows[0]!.length, 0, rows.length, ...cells]);
}

const maps = {
  1: { id: 1, safe: 0 },
  419: { id: 419, safe: 1 },
  2: { id: 2, recommend: 'a100' },
  3: { id: 3, recommend: 'a300' },
  4: { id: 4, recommend: 1200 },
  5: { id: 5, recommend: 0 },
};
const PICTURE = `
  ..#..s
  ..#.#.
  ..#.#.
  ......`;

let game: ReturnType<typeof testGame>;
beforeEach(() => {
  clock.freeze(0);
  game = testGame({ map: maps, mapDatas: { 1: block(PICTURE) } });
  gd.map.enterMap(1);
});
afterEach(() => {
  clock.release();
  vi.restoreAllMocks();
});

it('finds the shortest way around walls and bodies, and none into them', () => {
  const { map } = gd;
  expect(map.findPath(0, 0, 5, 0)).toHaveLength(7);
  expect(map.findPath(0, 0, 5, 0).at(-1)).toEqual({ x: 5, y: 0 });
  expect([map.findPath(0, 0, 0, 0), map.findPath(0, 0, 2, 0), map.findPath(0, 0, 9, 9)]).toEqual([[], [], []]);
  map.addUnWalk(2, 3);
  expect(map.findPath(0, 0, 5, 0)).toEqual([]);
  map.removeUnWalk(2, 3);
  expect(map.findPath(0, 0, 5, 0)).toHaveLength(7);
});

it('goes beside whoever stands where nobody can, and slips through no gap between two corners', () => {
  const { map } = gd;
  expect(map.findPath(0, 0, 2, 2, false)).toEqual([{ x: 1, y: 1 }]);
  expect(map.findPath(0, 0, 1, 1, false)).toEqual([]);
  const gap = new MapGrid(block('.# #.'));
  expect([gap.findPath(0, 0, 1, 1), gap.stepTo(0, 0, 3, 1)]).toEqual([[], null]);
});

it.each([
  ['runs two cells', 0, 0, 4, 2, { x: 0, y: 2 }],
  ['runs as far as it goes', 0, 0, 2, 2, { x: 1, y: 0 }],
  ['stops at a wall', 1, 0, 2, 1, null],
  ['stops at the border', 0, 0, 0, 2, null],
])('a step %s', (_, x, y, facing, step, expected) => {
  expect(gd.map.caluOnePath(x, y, facing, step)).toEqual(expected);
});

it('knows safe cells and safe maps', () => {
  expect([gd.map.isSafe(5, 0), gd.map.isSafe(0, 0)]).toEqual([true, false]);
  gd.map.enterMap(419);
  expect([gd.map.isSafe(0, 0), gd.map.kuafuluandou]).toEqual([true, true]);
});

it.each([
  [300, [4, 2]],
  [301, [3, 4]],
  [150, [2, 4]],
  [0, [2, 4]],
])('recommends, to a player of value %i, maps %j', (value, expected) => {
  vi.spyOn(Logic, 'checkCondition').mockReturnValue(true);
  gd.player.tuiJianValue = value;
  expect(gd.map.getTuijianMap().map(row => row.id)).toEqual(expected);
});

it('jumps within a map only with the privilege, and after the pause', () => {
  const sent = requests(MapModel.ins(), 'send84');
  expect(gd.map.directChuanSong(1, 2)).toBe(false);
  gd.player.attribute[1006] = 1;
  gd.map.updateChuanSongCd(30);
  expect([gd.map.directChuanSong(1, 2), game.notices]).toEqual([false, [['err', '冷却时间:30']]]);
  clock.freeze(30_000);
  expect([gd.map.directChuanSong(1, 2), sent]).toEqual([true, [['send84', 1, 2]]]);
});
