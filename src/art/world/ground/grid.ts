import type { Canvas, Paint } from '../../brush';
import { ease, TAU } from '../parts';
import type { Theme } from './themes';

export const CELL_W = 48;
export const CELL_H = 32;

/**
 * What a cell shows. Open: grass, s trail, p paving, b bridge. Closed: w water, t trees, r rock, c cliff.
 * Places stand on # (a house) and on G (name gate), L (lantern), S (stall), B (banner), O (moon gate) and P (old tree).
 */
export type Look = '.' | 's' | 'p' | 'b' | 'w' | 't' | 'r' | 'c' | '#' | 'G' | 'L' | 'S' | 'B' | 'O' | 'P';

/** The map as the ground is drawn from it, in cells. */
export interface GroundMap {
  /** Tells its pictures from those of other maps. */
  id: number;
  /** Stands on its name gates. */
  name?: string;
  theme: Theme;
  columns: number;
  rows: number;
  blocked(x: number, y: number): boolean;
  /** What the map says about a cell; grass where it says nothing. A map without it is drawn from its blocked cells alone. */
  look?(x: number, y: number): Look;
}

export type LookAt = (x: number, y: number) => Look;
export type Cell = readonly [x: number, y: number];

/** 0 to 1, always the same for a cell, so tiles join without seams. */
export function chance(x: number, y: number, k = 0): number {
  let h = Math.imul((x * 374761393 + y * 668265263 + k * 1442695041) | 0, 1274126177);
  h = Math.imul(h ^ (h >>> 13), 1597334677);
  return ((h ^ (h >>> 16)) >>> 0) / 4294967296;
}

/** 0 to 1 like `chance`, but it changes slowly from one whole number to the next. */
export function drift(x: number, y: number): number {
  const [column, row] = [Math.floor(x), Math.floor(y)];
  const [u, v] = [ease(x - column), ease(y - row)];
  const at = (i: number, j: number) => chance(column + i, row + j, 31);
  return (at(0, 0) * (1 - u) + at(1, 0) * u) * (1 - v) + (at(0, 1) * (1 - u) + at(1, 1) * u) * v;
}

/** Left, right, up, down. */
export const SIDES = [
  [-1, 0],
  [1, 0],
  [0, -1],
  [0, 1],
] as const;

/** The first look in a direction that isn't one of these. */
export function lookBeyond(at: LookAt, x: number, y: number, dx: number, dy: number, looks: string): Look {
  while (looks.includes(at(x, y))) {
    x += dx;
    y += dy;
  }
  return at(x, y);
}

/** A rectangle of cells. */
export interface Block {
  x: number;
  y: number;
  w: number;
  h: number;
}

/** The rectangles of cells with this look that reach into the given cells: houses, bridges, stalls. */
export function blocksOf(cells: readonly Cell[], look: Look, at: LookAt): Block[] {
  const found = new Map<string, Block>();
  for (let [x, y] of cells) {
    if (at(x, y) !== look) continue;
    while (at(x - 1, y) === look) x--;
    while (at(x, y - 1) === look) y--;
    if (found.has(`${x},${y}`)) continue;
    let w = 1;
    let h = 1;
    while (at(x + w, y) === look) w++;
    while (at(x, y + h) === look) h++;
    found.set(`${x},${y}`, { x, y, w, h });
  }
  return [...found.values()];
}

/** A soft scalloped patch: grass, crowns, lily pads. */
export function blob(x: number, y: number, rx: number, ry: number, lobes = 7, turn = 0): Path2D {
  const path = new Path2D();
  const n = rx > 40 ? 40 : 26;
  for (let i = 0; i < n; i++) {
    const angle = (i / n) * TAU;
    const r = 1 + 0.13 * Math.abs(Math.sin((angle * lobes) / 2 + turn));
    path.lineTo(x + Math.cos(angle) * rx * r, y + Math.sin(angle) * ry * r);
  }
  path.closePath();
  return path;
}

/** Fills without keeping the caller's colour, for the many small shapes of a tile. */
export function tint(g: Canvas, path: Path2D, paint: Paint): void {
  g.fillStyle = paint;
  g.fill(path);
}

/** Fills a path that is moved a little: shadows and edges. */
export function tintMoved(g: Canvas, path: Path2D, dx: number, dy: number, paint: Paint): void {
  g.translate(dx, dy);
  tint(g, path, paint);
  g.translate(-dx, -dy);
}
