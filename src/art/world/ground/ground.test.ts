import { describe, expect, it } from 'vitest';
import { placesOf } from '../places/places';
import { classify, underPlaces } from './classify';
import type { GroundMap, Look } from './grid';
import { CELL_H, CELL_W, chance } from './grid';
import { mapOverview } from './overview';
import { shoreOf } from './regions';

const mapOf = (text: string, says = true): GroundMap => {
  const lines = text.trim().split('\n');
  const look = (x: number, y: number) => lines[y]![x] as Look;
  const map: GroundMap = {
    id: 1,
    theme: 'vale',
    columns: lines[0]!.length,
    rows: lines.length,
    blocked: (x, y) => 'wtrc#LSP'.includes(look(x, y)),
  };
  return says ? { ...map, look } : map;
};

describe('classify', () => {
  it('makes one thing of each joined region of blocked cells', () => {
    const columns = 80;
    // Lakes, woods and cliffs of 12 x 12 cells with a path between them.
    const map: GroundMap = { id: 1, theme: 'vale', columns, rows: 80, blocked: (x, y) => x % 16 > 3 && y % 16 > 3 };
    const at = classify(map);
    const kinds = new Set<Look>();
    for (let y = 0; y < 5; y++) {
      for (let x = 0; x < 5; x++) {
        const region = new Set<Look>();
        for (let i = 0; i < 144; i++) region.add(at(x * 16 + 4 + (i % 12), y * 16 + 4 + Math.floor(i / 12)));
        expect(region.size).toBe(1);
        for (const kind of region) kinds.add(kind);
      }
    }
    expect(kinds).toEqual(new Set(['w', 'c', 't']));
  });

  it('shows blocked cells closed and free cells open, whatever the map leaves out', () => {
    const map: GroundMap = { id: 1, theme: 'vale', columns: 90, rows: 70, blocked: (x, y) => chance(x >> 2, y >> 2) > 0.55 };
    const at = classify(map);
    for (let i = 0; i < 90 * 70; i++) {
      const [x, y] = [i % 90, Math.floor(i / 90)];
      expect('wtrc'.includes(at(x, y))).toBe(map.blocked(x, y));
    }
  });

  it('lets the land go on beyond the edge of the map, but no building', () => {
    const at = classify(mapOf('w..#\n....\n...t'));
    expect([at(-3, -3), at(9, -1), at(9, 9)]).toEqual(['w', '.', 't']);
  });
});

it('puts the ground of a square below what stands on it, and grass below what stands beside it', () => {
  const at = underPlaces(classify(mapOf('.ppppp.\n.pSSSp.\n.pppppL\n.......')));
  expect([at(2, 1), at(3, 1), at(4, 1), at(6, 2)]).toEqual(['p', 'p', 'p', '.']);
});

it('keeps the overview of a vast map within one texture of a phone', () => {
  const { w } = mapOverview(mapOf('.'), 5400, 3600);
  expect(2 * w).toBeLessThanOrEqual(4096);
});

describe('placesOf', () => {
  const map = mapOf(`
..####..###..
..####..###..
.............
.L.SSS.PPP.O.
.......PPP...`);

  it('builds one place on each rectangle of cells', () => {
    expect(placesOf(map).map(({ kind }) => kind)).toEqual(['house', 'house', 'lantern', 'stall', 'moonGate', 'oldTree']);
  });

  it('lets nothing stand where one can walk, but the gates one walks through', () => {
    for (const { kind, x, y } of placesOf(map)) {
      // A house ends exactly on the lower edge of its cells.
      const blocked = map.blocked(Math.floor(x / CELL_W), Math.floor((y - 1) / CELL_H));
      expect([kind, blocked]).toEqual([kind, kind !== 'moonGate']);
    }
  });
});

it('draws the same shore from both sides of the edge between two tiles', () => {
  const belongs = (x: number, y: number) => chance(x >> 2, y >> 1) > 0.5;
  const points = (left: number) =>
    shoreOf({ x: left - 8, y: -8, w: 28, h: 26 }, belongs, 3)
      .flat()
      // What both tiles can show: the cells beside the edge at column 11.
      .filter(({ column, row }) => Math.abs(column - 11) < 3 && row > -2 && row < 11)
      .map(({ x, y, column, row }) => `${column},${row}: ${x.toFixed(6)} ${y.toFixed(6)}`)
      .sort();
  expect(points(0).length).toBeGreaterThan(10);
  expect(points(0)).toEqual(points(11));
});
