import type { Canvas, Paint } from '../../brush';
import { glow, grad, line, round, within } from '../../brush';
import { letters } from '../../lettering';
import { mix } from '../../palette';
import { blob, tint } from '../ground/grid';
import type { Land } from '../ground/themes';
import { INK, TAU } from '../parts';

/** What all buildings are made of. */
export const PAINT = {
  red: '#B7432F',
  redLight: '#D9694C',
  wood: '#6A4630',
  woodLight: '#9A6A44',
  gold: '#E3B23A',
  paper: '#F7E6BE',
  stone: '#A9A79A',
  beam: '#2F5A52',
} as const;

const SHADOW = 'rgba(22,40,48,.28)';

/** A beam, a wall, a step: a rectangle with its ink edge. */
export function block(g: Canvas, x: number, y: number, w: number, h: number, paint: Paint, edge = 2.4): void {
  const path = new Path2D();
  path.rect(x, y, w, h);
  if (edge) line(g, path, INK, edge);
  tint(g, path, paint);
}

/** The flat shadow to the lower right of something that stands on the ground. */
export const groundShadow = (g: Canvas, x: number, y: number, rx: number, ry: number): void => tint(g, blob(x, y, rx, ry), SHADOW);
export const wallShadow = (g: Canvas, w: number, h: number): void => tint(g, round(14 - w / 2, -h * 0.5, w, h * 0.5 + 5, 8), SHADOW);

/** Eaves that turn up at the corners, rows of tiles, a ridge with two horns. (x, y) is the middle of the eaves, `w` their width. */
export function roof(g: Canvas, x: number, y: number, w: number, h: number, [, dark, light]: Land['wall'], ridge = 0.7): void {
  const half = w / 2;
  const top = half * ridge;
  const knee = top + (half - top) * 0.3;
  const outline = new Path2D();
  outline.moveTo(x - half, y - 11);
  outline.quadraticCurveTo(x - half * 0.8, y + 1, x - half * 0.55, y + 1);
  outline.lineTo(x + half * 0.55, y + 1);
  outline.quadraticCurveTo(x + half * 0.8, y + 1, x + half, y - 11);
  outline.quadraticCurveTo(x + knee, y - h * 0.36, x + top, y - h);
  outline.lineTo(x - top, y - h);
  outline.quadraticCurveTo(x - knee, y - h * 0.36, x - half, y - 11);
  line(g, outline, INK, 3.4);
  tint(g, outline, grad(g, 0, y - h, 0, y, light, dark));
  const tiles = new Path2D();
  const ends = new Path2D();
  const rows = Math.round(w / 13);
  for (let i = 0; i <= rows; i++) {
    const u = (i / rows) * 2 - 1;
    const lift = Math.max(0, Math.abs(u) - 0.6) ** 2 * 62;
    tiles.moveTo(x + u * top, y - h + 3);
    tiles.quadraticCurveTo(x + u * knee, y - h * 0.36, x + u * half * 0.985, y - 2 - lift);
    ends.moveTo(x + u * half * 0.97 + 3.4, y - lift);
    ends.arc(x + u * half * 0.97, y - lift, 3.2, 0, TAU);
  }
  within(g, outline, () => line(g, tiles, mix(light, '#FFFFFF', 0.22), 3.4, 0.5));
  line(g, ends, INK, 1.6);
  tint(g, ends, mix(light, '#FFFFFF', 0.3));
  const beam = new Path2D(`M${x - top - 9} ${y - h - 13}q2 9 11 9h${2 * top - 4}q9 0 11 -9q3 14 -7 16h${-2 * top - 4}q-10 -2 -7 -16z`);
  line(g, beam, INK, 2.6);
  tint(g, beam, dark);
  line(g, new Path2D(`M${x - top + 4} ${y - h - 2.6}h${2 * top - 8}`), PAINT.gold, 1.4, 0.8);
}

/** A window with a wooden grid; lit at night. */
export function latticeWindow(g: Canvas, x: number, y: number, w: number, h: number, lit: boolean): void {
  block(g, x, y, w, h, lit ? '#FFC96B' : '#4A5A5E', 2);
  if (lit) glow(g, x + w / 2, y + h / 2, w * 1.3, '#FFC15E', 0.5);
  const bars = new Path2D();
  for (const i of [1, 2, 3]) {
    bars.moveTo(x + (w * i) / 4, y);
    bars.lineTo(x + (w * i) / 4, y + h);
  }
  bars.moveTo(x, y + h / 2);
  bars.lineTo(x + w, y + h / 2);
  line(g, bars, PAINT.wood, 1.4);
}

/** The red lamp that hangs everywhere. */
export function paperLamp(g: Canvas, x: number, y: number, r = 7): void {
  line(g, new Path2D(`M${x} ${y - r * 1.9}v${r}`), INK, 1.6);
  const body = new Path2D();
  body.ellipse(x, y, r, r * 0.92, 0, 0, TAU);
  glow(g, x, y, r * 3, '#FFB65C', 0.6);
  line(g, body, INK, 2.6);
  tint(g, body, '#E4573A');
  tint(g, new Path2D(`M${x - r * 0.45} ${y - r * 0.8}h${r * 0.9}v${r * 1.6}h${-r * 0.9}z`), '#FFC46A');
  block(g, x - r * 0.55, y - r * 1.1, r * 1.1, 2.4, PAINT.gold, 0);
  line(g, new Path2D(`M${x} ${y + r}v${r * 0.9}`), PAINT.gold, 2);
}

/** A name board: gold on dark wood. */
export function nameBoard(g: Canvas, words: string, x: number, y: number, size: number): void {
  const w = size * words.length * 1.12 + 14;
  block(g, x - w / 2, y - size * 0.75, w, size * 1.5, '#1F2A33', 4);
  line(g, round(x - w / 2, y - size * 0.75, w, size * 1.5, 1), PAINT.gold, 1.6);
  letters(g, words, x, y + 0.5, { size, color: '#FFE9A8', space: 1, exact: true });
}
