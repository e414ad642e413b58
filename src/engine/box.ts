import type { DisplayObject } from './DisplayObject';

/** A rectangle of the stage, of a view or of the map. */
export interface Box {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** How far two boxes reach into each other, along and down; below 0 they lie so far apart. */
export const overlap = (a: Box, b: Box): { width: number; height: number } => ({
  width: Math.min(a.x + a.width, b.x + b.width) - Math.max(a.x, b.x),
  height: Math.min(a.y + a.height, b.y + b.height) - Math.max(a.y, b.y),
});

export const apart = (a: Box, b: Box): boolean =>
  a.x >= b.x + b.width || b.x >= a.x + a.width || a.y >= b.y + b.height || b.y >= a.y + a.height;

/** The box of a view on the stage, or that of an area in it. */
export function boxOf(view: DisplayObject, { x, y, width, height }: Box = { x: 0, y: 0, width: view.width, height: view.height }): Box {
  const from = view.localToGlobal(x, y);
  const to = view.localToGlobal(x + width, y + height);
  return { x: Math.min(from.x, to.x), y: Math.min(from.y, to.y), width: Math.abs(to.x - from.x), height: Math.abs(to.y - from.y) };
}
