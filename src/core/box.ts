/** A rectangle of the stage, of a view or of the map. */
export interface Box {
  x: number;
  y: number;
  width: number;
  height: number;
}

export const apart = (a: Box, b: Box): boolean =>
  a.x >= b.x + b.width || b.x >= a.x + a.width || a.y >= b.y + b.height || b.y >= a.y + a.height;
