import type { Block, Cell } from './grid';
import { CELL_H, CELL_W } from './grid';

/** A point on the edge of a region in map pixels, and the corner of the grid that it stands for. */
export interface ShorePoint {
  x: number;
  y: number;
  column: number;
  row: number;
}

/** The edge of a region: closed lines with the region on their right hand. Holes run the other way round. */
export type Shore = readonly (readonly ShorePoint[])[];

type Belongs = (x: number, y: number) => boolean;

/** From one corner of a cell to the next, clockwise, with the neighbour that lies behind this side. */
const SIDES = [
  { from: [0, 0], way: [1, 0], beyond: [0, -1] },
  { from: [1, 0], way: [0, 1], beyond: [1, 0] },
  { from: [1, 1], way: [-1, 0], beyond: [0, 1] },
  { from: [0, 1], way: [0, -1], beyond: [-1, 0] },
] as const;

/** Islands and ponds with fewer corners keep their size. */
const SMALL = 16;

/**
 * The joined edge of all cells that belong, smoothed over `soft` corners to both sides: stairs of cells become one slanting line.
 * It stays so near to the true edge that nobody on a free cell stands in the water.
 */
export function shoreOf(window: Block, belongs: Belongs, soft: number): Shore {
  return trace(window, belongs).map(corners => smooth(corners, corners.length < SMALL ? 0 : soft));
}

/**
 * Follows the sides between inside and outside, corner by corner. The window ends every region, so that all lines are closed.
 * Corners go by their number, row by row: whole maps have tens of thousands.
 */
function trace({ x: left, y: top, w, h }: Block, belongs: Belongs): Cell[][] {
  const inside = new Uint8Array(w * h);
  for (let y = 0, i = 0; y < h; y++) for (let x = 0; x < w; x++, i++) inside[i] = belongs(left + x, top + y) ? 1 : 0;
  const isInside = (x: number, y: number) => x >= 0 && y >= 0 && x < w && y < h && inside[y * w + x] === 1;
  const corners = w + 1;
  const next = new Map<number, number[]>();
  for (let y = 0; y < h; y++) {
    for (let x = 0; x < w; x++) {
      if (!isInside(x, y)) continue;
      for (const { from, way, beyond } of SIDES) {
        if (isInside(x + beyond[0], y + beyond[1])) continue;
        const corner = (y + from[1]) * corners + x + from[0];
        const end = corner + way[1] * corners + way[0];
        const ends = next.get(corner);
        if (ends) ends.push(end);
        else next.set(corner, [end]);
      }
    }
  }
  const loops: Cell[][] = [];
  for (const [first, ends] of next) {
    while (ends.length) {
      const loop: Cell[] = [];
      let at = first;
      for (let end = ends.pop(); end !== undefined; end = next.get(at)?.pop()) {
        loop.push([left + (at % corners), top + Math.floor(at / corners)]);
        at = end;
      }
      loops.push(loop);
    }
  }
  return loops;
}

function smooth(corners: readonly Cell[], soft: number): ShorePoint[] {
  const n = corners.length;
  return corners.map(([column, row], i) => {
    let [x, y, weight] = [0, 0, 0];
    for (let k = -soft; k <= soft; k++) {
      const [u, v] = corners[(i + k + n) % n]!;
      const share = soft + 1 - Math.abs(k);
      x += u * share;
      y += v * share;
      weight += share;
    }
    return { x: (x / weight) * CELL_W, y: (y / weight) * CELL_H, column, row };
  });
}

/** A path along the shore, with a curve at every corner. */
export function pathAlong(shore: Shore): Path2D {
  const path = new Path2D();
  for (const points of shore) {
    const last = points[points.length - 1]!;
    path.moveTo((last.x + points[0]!.x) / 2, (last.y + points[0]!.y) / 2);
    points.forEach(({ x, y }, i) => {
      const after = points[(i + 1) % points.length]!;
      path.quadraticCurveTo(x, y, (x + after.x) / 2, (y + after.y) / 2);
    });
    path.closePath();
  }
  return path;
}
