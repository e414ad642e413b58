import type { Canvas } from '../brush';
import { glow } from '../brush';

/**
 * A point of a puppet with its radius: x to the puppet's right, y up, z forward, in pixels.
 * The foot point is 0 0 0, so one description serves all facings.
 */
export type Ball = readonly [x: number, y: number, z: number, r?: number];
export type Move = (ball: Ball) => Ball;

/** How a puppet is seen from one side. */
export interface View {
  /** Where a point lies on the picture, and how near it is to the viewer. */
  at(ball: Ball): [x: number, y: number, near: number];
  /** Does this direction of the puppet face the viewer? 1 fully, -1 not at all. */
  toward(x: number, z: number): number;
}

interface Placed {
  /** Moves the part forward (+) or back (-) in the drawing order. */
  z: number;
  balls: readonly Ball[];
  /** Only seen when the puppet doesn't turn its back. */
  front?: boolean;
}

/** Cut paper: the hull of its balls, a smooth band through them, or a flat sheet between them. */
export interface PaperPart extends Placed {
  shape: 'hull' | 'band' | 'sheet';
  color: string;
  /** Colour of the rows of arcs across a band: a dragon's scales. */
  scales?: string;
}

/** Anything else: faces, runes, lights. */
export interface FreePart extends Placed {
  /** A light of its own: it is seen above the night. */
  lit?: boolean;
  draw(g: Canvas, view: View): void;
}

export type Part = PaperPart | FreePart;

export const TAU = 2 * Math.PI;
export const INK = '#17130F';

export const hull = (color: string, z: number, ...balls: Ball[]): PaperPart => ({ shape: 'hull', color, z, balls });
export const band = (color: string, z: number, ...balls: Ball[]): PaperPart => ({ shape: 'band', color, z, balls });
export const sheet = (color: string, z: number, ...balls: Ball[]): PaperPart => ({ shape: 'sheet', color, z, balls });
export const free = (z: number, at: Ball, draw: FreePart['draw']): FreePart => ({ z, balls: [at], draw });
export const frontOnly = (part: PaperPart): PaperPart => ({ ...part, front: true });

/** The parts of the right side (1) and of the left side (-1). */
export const both = <T>(make: (side: 1 | -1) => T | T[]): T[] => ([1, -1] as const).flatMap(make);

/** Small lit holes, as if the lamp shone through the paper: eyes, runes, scales. Seen only when their side faces the viewer. */
export const lights = (color: string, z: number, ...spots: Ball[]): FreePart => ({
  lit: true,
  ...free(z, spots[0]!, (g, view) => {
    for (const spot of spots) {
      const [x, , depth, r = 2.4] = spot;
      if (view.toward(x / 8, Math.sign(depth)) < -0.25) continue;
      const [u, v] = view.at(spot);
      glow(g, u, v, r * 3, color, 0.55);
      oval(g, u, v, r, r * 0.85, color);
    }
  }),
});

export function oval(g: Canvas, x: number, y: number, rx: number, ry: number, color: string): void {
  g.fillStyle = color;
  g.beginPath();
  g.ellipse(x, y, Math.max(0, rx), Math.max(0, ry), 0, 0, TAU);
  g.fill();
}

/** Moves a ball by a fixed way. */
export const by =
  (dx: number, dy: number, dz: number): Move =>
  ([x, y, z, r]) => [x + dx, y + dy, z + dz, r];

/** The same parts, moved or enlarged as a whole. */
export const moveParts = (parts: readonly Part[], move: Move): Part[] =>
  parts.map(part => {
    const balls = part.balls.map(move);
    if (!('draw' in part)) return { ...part, balls };
    return { ...part, balls, draw: (g, view) => part.draw(g, { ...view, at: ball => view.at(move(ball)) }) };
  });

/** The point between two balls; the radius too. */
export const between = (a: Ball, b: Ball, t: number): [number, number, number, number] => [
  a[0] + (b[0] - a[0]) * t,
  a[1] + (b[1] - a[1]) * t,
  a[2] + (b[2] - a[2]) * t,
  (a[3] ?? 0) + ((b[3] ?? 0) - (a[3] ?? 0)) * t,
];

/** Slow at both ends. */
export const ease = (t: number): number => t * t * (3 - 2 * t);
/** One swing there and back while t runs from 0 to 1. */
export const wave = (t: number): number => Math.sin(t * TAU);

/** A row of a list by any number, also a negative or a broken one. */
export const pick = <T>(list: readonly T[], n: number): T => list[Math.abs(Math.trunc(n) || 0) % list.length]!;

/** Spreads neighbouring numbers over all rows of a table. */
export function spread(n: number): number {
  let h = Math.trunc(n) || 0;
  h = Math.imul(h ^ (h >>> 16), 0x85ebca6b);
  h = Math.imul(h ^ (h >>> 13), 0xc2b2ae35);
  return (h ^ (h >>> 16)) >>> 0;
}

/** Random numbers from 0 to 1 that are always the same for the same i and k, so a frame always looks the same. */
export function fixed(i: number, k: number): number {
  const v = Math.sin(i * 127.1 + k * 311.7) * 43758.5453;
  return v - Math.floor(v);
}
