import type { Point } from '../../engine/DisplayObject';

/** Points on a circle, one after the other clockwise. `start` is counted in degrees from straight down, the other way round. */
export const getCircularPoint = (radius: number, count: number, start: number, x: number, y: number): Point[] =>
  Array.from({ length: count }, (_, at) => {
    const turn = ((start - (360 * at) / count) * Math.PI) / 180;
    return { x: x + radius * Math.sin(turn), y: y + radius * Math.cos(turn) };
  });
