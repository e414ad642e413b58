import type { Canvas } from '../../brush';
import { line, within } from '../../brush';
import { mix } from '../../palette';
import { INK, TAU } from '../parts';
import type { Block } from './grid';
import { blob, CELL_H, CELL_W, chance, drift, tint, tintMoved } from './grid';
import type { Land } from './themes';
import type { TileCells } from './tile';

const PATCH_W = 230;
const PATCH_H = 150;

/** Grass: large calm patches of two more greens, few tufts and flowers. */
export function drawMeadow(g: Canvas, land: Land, cells: TileCells): void {
  const { left, top, right, bottom } = cells;
  g.fillStyle = land.grass[0];
  g.fillRect(left, top, right - left, bottom - top);
  for (const layer of [1, 2] as const) {
    for (let y = Math.floor(top / PATCH_H) - 1; y <= bottom / PATCH_H + 1; y++) {
      for (let x = Math.floor(left / PATCH_W) - 1; x <= right / PATCH_W + 1; x++) {
        if (chance(x, y, layer) < 0.42) continue;
        const [u, v] = [(x + chance(x, y, 3)) * PATCH_W, (y + chance(x, y, 4)) * PATCH_H];
        tint(g, blob(u, v, 60 + 70 * chance(x, y, 5 + layer), 26 + 30 * chance(x, y, 7 + layer), 9, x), land.grass[layer]);
      }
    }
  }
  drawTufts(g, land, cells);
}

function drawTufts(g: Canvas, land: Land, cells: TileCells): void {
  const dark = new Path2D();
  const light = new Path2D();
  const petals = new Path2D();
  cells.each('.', (x, y, random) => {
    if (random(1) > 0.34) return;
    const [u, v] = [x + (random(2) - 0.5) * 30, y + (random(3) - 0.5) * 18];
    light.moveTo(u - 2, v);
    light.lineTo(u - 4, v - 5);
    light.moveTo(u + 2, v);
    light.lineTo(u + 4, v - 5);
    dark.moveTo(u, v);
    dark.lineTo(u, v - 8);
    if (random(4) < 0.7) return;
    for (const i of [0, 1, 2]) {
      petals.moveTo(u + 11 + i * 5, v - 1 - (i % 2) * 5);
      petals.arc(u + 9 + i * 5, v - 1 - (i % 2) * 5, 2, 0, TAU);
    }
  });
  g.lineCap = 'round';
  line(g, light, land.tuft[0], 2);
  line(g, dark, land.tuft[1], 2);
  tint(g, petals, land.flower);
}

/** Trodden earth with a few pebbles; it runs on below the paving, so that a road reaches its square. */
export function drawTrail(g: Canvas, land: Land, cells: TileCells): void {
  const area = cells.region('sbp', 3);
  tint(g, area, mix(land.path, land.grass[0], 0.35));
  const pebbles = new Path2D();
  cells.each('s', (x, y, random) => {
    for (const i of [0, 1]) {
      if (random(i) < 0.5) continue;
      const [u, v, w] = [x + (random(i + 2) - 0.5) * 40, y + (random(i + 4) - 0.5) * 24, 3 + random(i + 6) * 4];
      pebbles.moveTo(u + w, v);
      pebbles.ellipse(u, v, w, w * 0.55, 0, 0, TAU);
    }
  });
  within(g, area, () => tint(g, pebbles, mix(land.edge, land.path, 0.45)));
}

/** An edge, then staggered slabs. Where many feet pass, sand lies over them; some are darker. */
export function drawPaving(g: Canvas, land: Land, cells: TileCells): void {
  const area = cells.region('p', 1);
  tintMoved(g, area, 0, 3, land.edge);
  tint(g, area, land.path);
  const slabs = [new Path2D(), new Path2D()] as const;
  const shine = new Path2D();
  cells.each('p', (x, y, random, cx, cy) => {
    const sand = 0.04 + 1.5 * Math.max(0, drift(cx / 7, cy / 6) - 0.5);
    for (const row of [0, 1]) {
      const shifted = (cy * 2 + row) % 2 !== 0;
      if ((shifted && cells.at(cx + 1, cy) !== 'p') || random(row + 5) < sand) continue;
      const u = x - CELL_W / 2 + (shifted ? CELL_W / 2 : 0) + 2;
      const v = y - CELL_H / 2 + (row * CELL_H) / 2 + 2;
      slabs[random(row) > 0.8 ? 1 : 0].roundRect(u, v, CELL_W - 5, CELL_H / 2 - 3.5, 5);
      shine.rect(u + 5, v, CELL_W - 15, 1.2);
    }
  });
  within(g, area, () => {
    tint(g, slabs[0], land.stone[0]);
    tint(g, slabs[1], land.stone[1]);
    tint(g, shine, 'rgba(255,255,255,.22)');
  });
}

const RAIL = { line: '#B7432F', post: '#D9694C' };

/** A stone deck; its red rails stand on the sides that border on water. */
export function drawBridge(g: Canvas, land: Land, cells: TileCells, block: Block): void {
  const [x, y, w, h] = [block.x * CELL_W, block.y * CELL_H, block.w * CELL_W, block.h * CELL_H];
  const leftToRight = cells.at(block.x - 1, block.y) !== 'w';
  // Shores are round: the deck reaches over them.
  const [overX, overY] = leftToRight ? [16, 0] : [0, 10];
  const deck = new Path2D();
  deck.roundRect(x - 6 - overX, y - 6 - overY, w + 12 + 2 * overX, h + 4 + 2 * overY, 5);
  tintMoved(g, deck, 4, 12, 'rgba(10,30,42,.4)');
  tintMoved(g, deck, 0, 3, land.edge);
  tint(g, deck, land.path);
  const slabs = new Path2D();
  if (leftToRight) for (let u = x - 4 - overX; u < x + w + overX; u += 17) slabs.roundRect(u, y - 3, 14, h - 2, 3);
  else for (let v = y - 4 - overY; v < y + h + overY - 6; v += 12) slabs.roundRect(x - 2, v, w + 4, 9, 3);
  tint(g, slabs, land.stone[0]);
  if (leftToRight) {
    drawRail(g, x - 6, y - 4, x + w + 6, y - 4);
    drawRail(g, x - 6, y + h, x + w + 6, y + h);
  } else {
    drawRail(g, x - 5, y, x - 5, y + h);
    drawRail(g, x + w + 5, y, x + w + 5, y + h);
  }
}

function drawRail(g: Canvas, x0: number, y0: number, x1: number, y1: number): void {
  const bar = new Path2D();
  const posts = new Path2D();
  const n = Math.max(2, Math.round(Math.hypot(x1 - x0, y1 - y0) / 34));
  bar.moveTo(x0, y0 - 9);
  bar.lineTo(x1, y1 - 9);
  for (let i = 0; i <= n; i++) posts.roundRect(x0 + ((x1 - x0) * i) / n - 3, y0 + ((y1 - y0) * i) / n - 15, 6, 17, 2);
  line(g, bar, INK, 6.5);
  line(g, posts, INK, 2.6);
  line(g, bar, RAIL.line, 3.6);
  tint(g, posts, RAIL.post);
}
