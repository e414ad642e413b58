import type { Canvas } from '../brush';

/** A light in map pixels, and how far it reaches at night. */
export interface Lamp {
  x: number;
  y: number;
  r: number;
}

/** How far the lights reach that are no places. */
export const NIGHT_REACH = { own: 130, player: 100, boss: 270 } as const;

/** What the dark layer should be painted at: it has no detail, and it is painted anew while the camera moves. */
export const NIGHT_SCALE = 0.25;

/**
 * Paints the night over a part of the map, in map pixels from its upper left corner: darkness, with the lamps cut out of it and their
 * warm light in the holes. The layer lies over ground and figures, below names, bars and effects.
 */
export function paintNight(g: Canvas, view: { x: number; y: number; w: number; h: number }, lamps: readonly Lamp[], depth = 0.66): void {
  const near = lamps.filter(({ x, y, r }) => x > view.x - r && y > view.y - r && x < view.x + view.w + r && y < view.y + view.h + r);
  g.save();
  g.clearRect(0, 0, view.w, view.h);
  g.fillStyle = `rgba(12,20,48,${depth})`;
  g.fillRect(0, 0, view.w, view.h);
  g.translate(-view.x, -view.y);
  g.globalCompositeOperation = 'destination-out';
  for (const lamp of near) light(g, lamp, 1, 'rgba(0,0,0,.95)', 'rgba(0,0,0,.6)', 'rgba(0,0,0,0)');
  g.globalCompositeOperation = 'source-over';
  for (const lamp of near) light(g, lamp, 0.9, 'rgba(255,206,130,.24)', 'rgba(255,170,90,.12)', 'rgba(255,150,70,0)');
  g.restore();
}

function light(g: Canvas, { x, y, r }: Lamp, share: number, middle: string, half: string, edge: string): void {
  const reach = r * share;
  const gradient = g.createRadialGradient(x, y, 0, x, y, reach);
  gradient.addColorStop(0, middle);
  gradient.addColorStop(0.45, half);
  gradient.addColorStop(1, edge);
  g.fillStyle = gradient;
  g.fillRect(x - reach, y - reach, 2 * reach, 2 * reach);
}
