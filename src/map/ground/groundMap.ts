import type { GroundMap, Look } from '../../art/world/ground/grid';
import type { Theme } from '../../art/world/ground/themes';
import type { MapRow } from '../../config/rows';
import { BLOCKED, type MapGrid } from '../../data/MapGrid';
import { lookOf } from '../cells';

declare module '../../config/rows' {
  interface MapRow {
    /** Look of the drawn ground: vale, dusk or sand. Ours. */
    theme?: string;
  }
}

type GroundRow = Pick<MapRow, 'id' | 'name' | 'theme'>;

/** With what it is made from: a worker makes it anew. */
export interface DrawnMap extends GroundMap {
  readonly row: GroundRow;
  readonly block: Uint8Array;
}

/** A map as its ground, its buildings and its overview are drawn from it. */
export const groundMap = (row: GroundRow, grid: MapGrid): DrawnMap => ({
  row: { id: row.id, name: row.name, theme: row.theme },
  block: grid.block,
  id: row.id,
  name: row.name,
  theme: (row.theme as Theme | undefined) ?? 'vale',
  columns: grid.columns,
  rows: grid.rows,
  blocked: (x, y) => (grid.cellAt(x, y) & BLOCKED) !== 0,
  look: (x, y) => lookOf(grid.cellAt(x, y)) as Look,
});
