import { type Canvas, grad } from '../brush';
import { COLORS } from '../palette';
import type game from './game.json';
import shell from './shell.json';

/** The name of a silhouette. */
export type IconName = keyof typeof shell | keyof typeof game;

const silhouettes = new Map<string, string>(Object.entries(shell));

/** Adds silhouettes, outlines on a square of 512. The login shell starts with its own few, the game brings the rest. */
export function addIcons(more: Readonly<Record<string, string>>): void {
  for (const [name, outline] of Object.entries(more)) silhouettes.set(name, outline);
}

export const hasIcon = (name: string): boolean => silhouettes.has(name);

const SQUARE = 512;

/**
 * Paints a silhouette around a middle point, in one colour or in two from top to bottom. A light one gets an ink edge, a dark one
 * stands on light ground and needs none.
 */
export function icon(g: Canvas, name: string, x: number, y: number, size: number, top: string = COLORS.ivory, bottom: string = top): void {
  const outline = new Path2D(silhouettes.get(name) ?? shell['scroll-unfurled']);
  const scale = size / SQUARE;
  g.save();
  g.translate(x - size / 2, y - size / 2);
  g.scale(scale, scale);
  if (top !== COLORS.lampInk) {
    g.lineJoin = 'round';
    g.lineWidth = 2.4 / scale;
    g.strokeStyle = 'rgba(10,15,19,.85)';
    g.stroke(outline);
  }
  g.fillStyle = top === bottom ? top : grad(g, 0, 40, 0, 480, top, bottom);
  g.fill(outline);
  g.restore();
}
