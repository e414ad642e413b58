import type { DisplayObject } from '../../engine/DisplayObject';

export const THICK = 8;

/** Lays a line from one point to another. */
export function lay(line: DisplayObject, from: { x: number; y: number }, to: { x: number; y: number }): void {
  const [dx, dy] = [to.x - from.x, to.y - from.y];
  line.anchorOffsetY = THICK / 2;
  Object.assign(line, { x: from.x, y: from.y, width: Math.hypot(dx, dy), rotation: (Math.atan2(dy, dx) * 180) / Math.PI });
}
