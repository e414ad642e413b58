import { type Canvas, glow, line } from '../brush';
import { fixed } from '../world/parts';
import { cut, dots } from './stages/scene';

const BARK = '#3A2A26';
const BARK_LIT = '#A8845A';
/** Far leaves, near ones, and the light on them. */
const LEAVES = ['#1B3A36', '#2A5246', '#6E9A70'] as const;

/** A bunch of leaves, wider than high; its lower edge is flat. */
function bunch(g: Canvas, x: number, y: number, r: number, seed: number, isNear: boolean): void {
  const shape = new Path2D();
  for (let i = 0; i < 5; i++) {
    const at = (i - 2) / 2;
    const size = r * (0.62 - 0.2 * Math.abs(at)) * (0.9 + 0.25 * fixed(i, seed));
    shape.moveTo(x + at * r + size, y - size * 0.5);
    shape.arc(x + at * r, y - size * 0.5, size, 0, 7);
  }
  cut(g, shape, LEAVES[isNear ? 1 : 0], isNear ? LEAVES[2] : LEAVES[1], 0, 2);
}

export interface Tree {
  /** Where it stands, and where its top is. */
  foot: number;
  top: number;
  /** The lowest bough above the foot, and from one to the next. */
  first: number;
  pitch: number;
  /** Boughs grow to the left and to the right in turn, else each to both sides. */
  inTurn: boolean;
}

/** A tree whose boughs carry prizes, one above the other. */
export function tree(g: Canvas, w: number, h: number, { foot, top, first, pitch, inTurn }: Tree): void {
  const high = h - 16;
  const trunk = (y: number): number => {
    const t = Math.min(1, Math.max(0, (h - y) / high));
    return foot + (top - foot) * t * t * (3 - 2 * t) + 7 * Math.sin(t * 9) * (1 - t);
  };
  const thick = (y: number): number => 5 + 15 * (1 - (h - y) / high) + 26 * Math.max(0, 1 - (h - y) / 46) ** 2;
  const boughs: number[] = [];
  for (let y = h - first; y > 40; y -= pitch) boughs.push(y);
  const sides = (at: number): number[] => (inTurn ? [at % 2 ? 1 : -1] : [-1, 1]);
  const tipOf = (y: number, side: number): number => {
    const narrow = inTurn ? 0 : (h - first - y) * 0.14;
    return side < 0 ? 14 + narrow : w - 14 - narrow;
  };

  glow(g, top, 40, 130, '#F4C566', 0.3);
  bunch(g, top - 20, 62, 64, 3, false);
  for (const [at, y] of boughs.entries())
    for (const side of sides(at)) bunch(g, (tipOf(y, side) + trunk(y)) / 2 + side * 12, y - 20, 58, at + side, false);

  const wood = new Path2D();
  wood.moveTo(trunk(h) - thick(h), h);
  for (let y = h; y >= 16; y -= 8) wood.lineTo(trunk(y) - thick(y), y);
  for (let y = 16; y <= h; y += 8) wood.lineTo(trunk(y) + thick(y), y);
  wood.closePath();
  for (const [at, y] of boughs.entries())
    for (const side of sides(at)) {
      const [x, tip] = [trunk(y + 26), tipOf(y, side)];
      const bend = x + (tip - x) * 0.45;
      const arm = 9 - 0.012 * (h - y);
      wood.moveTo(x, y + 26 + arm);
      wood.quadraticCurveTo(bend, y + arm + 2, tip, y - 5);
      wood.quadraticCurveTo(bend, y - arm, x, y + 20 - arm);
      wood.closePath();
    }
  cut(g, wood, BARK, BARK_LIT, 0, 2);
  const grain = new Path2D();
  for (let y = h - 20; y > 60; y -= 34) {
    const x = trunk(y) + (fixed(y, 3) - 0.5) * thick(y);
    grain.moveTo(x, y);
    grain.quadraticCurveTo(x + 3, y - 12, x - 1, y - 24);
  }
  line(g, grain, BARK_LIT, 1.4, 0.45);

  for (const [at, y] of boughs.entries())
    for (const side of sides(at)) bunch(g, tipOf(y, side) - side * 16, y + 2, 26, at + 5 + side, true);
  bunch(g, top, 40, 46, 8, true);
  dots(g, 26, '#FFE08A', k => [12 + k(1) * (w - 24), 20 + k(2) * (h - 60), 0.9 + k(3) * 1.3]);
}
