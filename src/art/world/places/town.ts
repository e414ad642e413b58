/*
 * Paints houses, gates, lanterns, stalls and banners onto a canvas that the caller has already
 * moved to the foot point, so heights are negative y. Later strokes cover earlier ones: shadows
 * come before what stands on them, and ink before the colour it frames. Where a size depends on
 * the input, as with the depth of a house or the signs on a banner, the picture box in places.ts
 * has to leave room for it.
 */
import type { Canvas } from '../../brush';
import { line, round } from '../../brush';
import { letters } from '../../lettering';
import { mix } from '../../palette';
import type { Land } from '../ground/themes';
import { paper } from '../paper';
import { INK, oval } from '../parts';
import { block, groundShadow, latticeWindow, PAINT, paperLamp, roof, wallShadow } from './woodwork';

/** Buildings and things of a town, drawn with their foot point at 0 0. */

const WALL = 40;

/** `w` and `h` are its ground in pixels; a deep house gets a second roof. */
export function drawHouse(g: Canvas, land: Land, w: number, h: number, lit: boolean): void {
  // The house plan in places.ts has the same limit of 120: it leaves depth + 54 above the foot
  // point from there on and depth + 32 below it. Change both together, or the picture may cut the
  // roof.
  const tall = h >= 120;
  // `| 1` makes an even count odd, so that there is a middle bay for the door: a width of 240
  // gives 4, then 5 bays of 45.6.
  const bays = Math.max(3, Math.round(w / 58) | 1);
  const bay = (w - 12) / bays;
  wallShadow(g, w, h);
  block(g, -w / 2 - 4, -9, w + 8, 9, PAINT.stone);
  block(g, -w / 2 + 4, -9 - WALL, w - 8, WALL, land.wall[0]);
  block(g, -w / 2 + 4, -9 - WALL, w - 8, 12, 'rgba(30,34,46,.32)', 0);
  for (let i = 0; i < bays; i++) {
    const x = -w / 2 + 6 + i * bay;
    if (i === (bays - 1) / 2) drawDoor(g, x + 7, bay - 14);
    else latticeWindow(g, x + 9, -38, bay - 18, 19, lit);
  }
  // One post more than there are bays, each centred on a joint; they come after the windows and
  // stand over the wall's dark strip.
  for (let i = 0; i <= bays; i++) block(g, -w / 2 + 3 + i * bay, -9 - WALL, 6, WALL, PAINT.red, 1.8);
  // A tall house keeps its lower roof at 56 whatever the depth; there the upper roof grows with
  // `h` instead.
  roof(g, 0, -42, w + 34, tall ? 56 : h - 30, land.wall, 0.76);
  if (tall) drawUpperFloor(g, land, w, h, lit);
  // The middle bay is centred on 0, so these hang 3 outside its edges, left and right of the door.
  // Drawn after the roofs, they stay in front.
  for (const k of [-1, 1]) paperLamp(g, k * (bay * 0.5 + 3), -33, 6);
}

function drawDoor(g: Canvas, x: number, w: number): void {
  block(g, x, -41, w, 32, '#5A2E24', 2);
  line(g, new Path2D(`M${x + w / 2} -41v32`), INK, 2);
  for (const k of [-4, 4]) oval(g, x + w / 2 + k, -25, 1.8, 1.8, PAINT.gold);
}

function drawUpperFloor(g: Canvas, land: Land, w: number, h: number, lit: boolean): void {
  const sill = -107;
  block(g, -w * 0.3, sill, w * 0.6, 17, lit ? '#E9A850' : '#5B4638');
  for (let x = -w * 0.3; x <= w * 0.3; x += 22) block(g, x - 2, sill, 4, 17, PAINT.red, 1.2);
  roof(g, 0, sill + 3, w * 0.74, h - 78, land.wall, 0.66);
}

/** Three roofs on four pillars over a road: one walks through the middle. */
export function drawGate(g: Canvas, land: Land): void {
  // The base stones reach 9 to each side, which leaves a way 106 wide between the inner pillars.
  for (const x of [-122, -62, 62, 122]) {
    groundShadow(g, x + 8, 2, 16, 7);
    block(g, x - 5, -112, 10, 112, PAINT.red);
    block(g, x - 5, -112, 3, 112, PAINT.redLight, 0);
    block(g, x - 9, -14, 18, 14, '#B9B5A6');
  }
  block(g, -130, -100, 260, 9, PAINT.wood);
  block(g, -68, -124, 136, 22, PAINT.beam);
  block(g, -68, -124, 136, 3, PAINT.gold, 0);
  block(g, -68, -105, 136, 3, PAINT.gold, 0);
  for (const k of [-1, 1]) {
    block(g, k * 92 - 30, -112, 60, 11, PAINT.beam);
    roof(g, k * 94, -108, 84, 24, land.wall, 0.62);
    paperLamp(g, k * 92, -78, 8);
  }
  // Comes after the side roofs, because it overlaps their inner ends.
  roof(g, 0, -124, 168, 34, land.wall, 0.68);
}

export function drawLantern(g: Canvas): void {
  groundShadow(g, 7, 1, 15, 6);
  block(g, -6, -8, 12, 8, '#B9B5A6');
  block(g, -2.5, -82, 5, 75, PAINT.wood);
  // The same curve twice: 5 of ink under 2.4 of wood leaves an outline of 1.3 on each side.
  line(g, new Path2D('M-1 -80q12 -6 17 5'), INK, 5);
  line(g, new Path2D('M-1 -80q12 -6 17 5'), PAINT.woodLight, 2.4);
  paperLamp(g, 16, -60, 9);
}

/** A striped awning, goods on the board. */
export function drawStall(g: Canvas, color: string): void {
  groundShadow(g, 10, 0, 56, 12);
  for (const x of [-44, 40]) block(g, x, -74, 4, 74, PAINT.wood, 2);
  block(g, -48, -28, 96, 24, PAINT.woodLight);
  block(g, -48, -32, 96, 7, mix(PAINT.woodLight, '#FFE9C0', 0.4));
  drawGoods(g);
  for (let i = 0; i < 7; i++) {
    const x = -56 + i * 16;
    // Each stripe slants to the right at the top. The last is 3 narrower there, so its right edge
    // falls straight at 56 instead of jutting out to 59.
    const stripe = new Path2D(`M${x + 5} -88h${i === 6 ? 11 : 14}L${x + 16} -62a8 7 0 0 1 -16 0z`);
    line(g, stripe, INK, 2.4);
    paper(g, stripe, i % 2 ? PAINT.paper : color, 0.3);
  }
  paperLamp(g, 50, -52, 6);
}

/** Peaches in a bowl, a jar, three scrolls. */
function drawGoods(g: Canvas): void {
  for (const [x, y] of [
    [-33, -38],
    [-23, -38],
    [-28, -45],
  ] as const) {
    oval(g, x, y, 6.4, 6.4, INK);
    oval(g, x, y, 5.2, 5.2, '#F0A088');
    oval(g, x - 1.4, y - 1.6, 2, 1.6, '#FFE0C8');
  }
  // The rim at -39 lies just above the middle of the two lower peaches, so the bowl must come
  // after them to hide their lower halves.
  const bowl = new Path2D('M-41 -39h26q-2 7 -9 7h-8q-7 0 -9 -7z');
  line(g, bowl, INK, 2);
  paper(g, bowl, '#6FA8B8');
  const jar = new Path2D('M-4 -52h8v3q7 4 6 11q-1 6 -6 6h-8q-5 0 -6 -6q-1 -7 6 -11z');
  line(g, jar, INK, 2);
  paper(g, jar, '#B5633C');
  block(g, -5, -55, 10, 4, PAINT.paper, 1.6);
  for (const [x, y] of [
    [20, -36],
    [31, -36],
    [25.5, -43],
  ] as const) {
    const scroll = round(x - 5, y - 4, 10, 8, 4);
    line(g, scroll, INK, 2);
    paper(g, scroll, '#F3E3B8');
    oval(g, x, y, 1.6, 1.4, PAINT.red);
  }
}

/** An upright flag with one to three signs. */
export function drawBanner(g: Canvas, words: string, color: string): void {
  // The cloth grows by 21 for each sign, the same step as between the signs below: one sign gives
  // 43, three give 85.
  const h = 22 + words.length * 21;
  groundShadow(g, 5, 1, 10, 5);
  block(g, -2, -124, 4, 124, PAINT.wood, 2);
  block(g, -2, -120, 30, 3.4, PAINT.wood, 2);
  oval(g, 0, -127, 4, 4, PAINT.gold);
  // The lower edge rises by 9 in the middle, which cuts the notch between the two tips.
  const cloth = new Path2D(`M3 -116h25v${h}l-12.5 -9l-12.5 9z`);
  line(g, cloth, INK, 2.8);
  paper(g, cloth, color, 0.3);
  line(g, new Path2D(`M6 -113h19v${h - 10}`), PAINT.gold, 1.2, 0.7);
  [...words].forEach((sign, i) => {
    letters(g, sign, 15.5, -101 + i * 21, { size: 18, color: PAINT.paper, exact: true });
  });
}
