import type { Canvas } from '../../brush';
import { line, within } from '../../brush';
import { mix } from '../../palette';
import { polygon } from '../outline';
import { paper } from '../paper';
import { INK, TAU } from '../parts';
import type { LookAt } from './grid';
import { blob, CELL_W, chance, lookBeyond, SIDES, tint, tintMoved } from './grid';
import type { Shore } from './regions';
import { pathAlong } from './regions';
import type { Land } from './themes';
import type { TileCells } from './tile';

/** A bank, a light shore line, rows of wave arcs, lily pads. */
export function drawWater(g: Canvas, land: Land, cells: TileCells): void {
  const area = pathAlong(cells.shore((x, y) => cells.at(x, y) === 'w' || flowsUnderBridge(cells.at, x, y), 2));
  tintMoved(g, area, 0, -3, land.edge);
  line(g, area, '#F3EBD2', 5, 0.8);
  tint(g, area, mix(land.water[0], '#081E2C', 0.3));
  within(g, area, () => {
    tintMoved(g, area, 0, 9, land.water[0]);
    const arcs = [new Path2D(), new Path2D(), new Path2D()];
    cells.each('w', (x, y, random, _cx, cy) => {
      if (random(1) > 0.55) return;
      const u = x + (cy % 2 ? CELL_W / 2 : 0);
      [13, 8.5, 4].forEach((r, i) => {
        arcs[i]!.moveTo(u - r, y + 8);
        arcs[i]!.arc(u, y + 8, r, Math.PI, 0);
      });
    });
    arcs.forEach((path, i) => {
      line(g, path, land.water[1], 1.6, 0.75 - i * 0.2);
    });
  });
  cells.each('w', (x, y, random, cx, cy) => {
    if (random(8) > 0.07 || SIDES.some(([dx, dy]) => cells.at(cx + dx, cy + dy) !== 'w')) return;
    for (const [dx, r] of [
      [0, 9],
      [15, 6],
    ] as const) {
      const pad = blob(x + dx, y + dx * 0.3, r, r * 0.5);
      tint(g, pad, '#5E9C74');
      line(g, pad, '#B6D6A0', 1);
    }
    tint(g, blob(x + 3, y - 3, 3.4, 3, 5), '#F6C6C8');
  });
}

/** Water flows below a bridge where it comes out on a long side; the ends of a bridge may lie on land. */
function flowsUnderBridge(at: LookAt, x: number, y: number): boolean {
  if (at(x, y) !== 'b') return false;
  const [left, right, up, down] = SIDES.map(([dx, dy]) => lookBeyond(at, x, y, dx, dy, 'b') === 'w');
  return up || down || (left! && right!);
}

/** Height of a rock face: it hides the last row of the cliff, so nobody walks on a wall. */
const FACE = 36;

/** High ground: a lit top, a rock face below it, cracks, hanging grass. */
export function drawCliff(g: Canvas, land: Land, cells: TileCells): void {
  const isTop = (x: number, y: number) => cells.at(x, y) === 'c' && cells.at(x, y + 1) === 'c';
  const shore = cells.shore(isTop, 2);
  const top = pathAlong(shore);
  tintMoved(g, top, 10, FACE + 7, 'rgba(22,40,48,.28)');
  for (let d = 9; d <= FACE; d += 9) tintMoved(g, top, 0, d, land.rock[1]);
  g.translate(0, FACE);
  line(g, top, INK, 2.2, 0.45);
  g.translate(0, -FACE);
  tintMoved(g, top, 0, FACE, land.rock[1]);
  tintMoved(g, top, -3, FACE * 0.45, land.rock[0]);
  const { cracks, lips } = rockFace(shore);
  line(g, cracks, mix(land.rock[1], '#000000', 0.35), 2, 0.7);
  const grass = mix(land.grass[1], '#FFFFFF', 0.07);
  tint(g, top, grass);
  tint(g, lips, grass);
  within(g, top, () => tintMoved(g, top, 5, 7, mix(land.grass[0], land.grass[1], 0.5)));
  cells.each('c', (x, y, random, cx, cy) => {
    if (random(9) < 0.3 && isTop(cx, cy + 1) && isTop(cx, cy)) drawTree(g, land, x, y, random, 0.8);
  });
}

/** Cracks in the rock and tufts over its edge, wherever a shore faces down: there it runs to the left. */
function rockFace(shore: Shore): { cracks: Path2D; lips: Path2D } {
  const cracks = new Path2D();
  const lips = new Path2D();
  for (const points of shore) {
    points.forEach((point, i) => {
      const { x, y, column, row } = points[(i + 1) % points.length]!;
      const [w, h] = [point.x - x, point.y - y];
      if (w < 10) return;
      for (const k of [0, 1, 2]) {
        const along = (k + chance(column, row, k) * 0.8) / 3;
        const [u, v] = [x + w * along, y + h * along];
        cracks.moveTo(u, v + 4);
        cracks.lineTo(u + 3 - chance(column, row, k + 3) * 7, v + 16 + chance(column, row, k + 5) * 7);
        cracks.lineTo(u + 1, v + FACE - 4);
      }
      for (const k of [0, 1, 2, 3]) {
        const [u, v] = [x + (w * (k + 0.5)) / 4, y + (h * (k + 0.5)) / 4];
        lips.moveTo(u + 7, v);
        lips.ellipse(u, v, 7, 4 + chance(column, row, k + 6) * 4, 0, 0, TAU);
      }
    });
  }
  return { cracks, lips };
}

/** Outlines of rocks of full size, around the middle of their cell. */
const ROCKS = [
  [-22, 10, -19, -6, -7, -20, 8, -17, 20, -2, 22, 11, 2, 16],
  [-20, 11, -17, -9, -8, -24, 4, -27, 15, -12, 21, 10, 3, 15],
  [-23, 10, -21, 0, -10, -12, 10, -13, 22, -3, 23, 9, 3, 15],
] as const;

/** Where the rock of a cell lies and how large it is: no two of them in line. */
export const rockIn = (x: number, y: number, random: (k: number) => number) => ({
  x: x + (random(2) - 0.5) * 16,
  y: y + (random(3) - 0.5) * 11,
  size: [0.68, 0.9, 1.16][Math.floor(random(1) * 3)]!,
});

export function drawRock(g: Canvas, land: Land, x: number, y: number, random: (k: number) => number): void {
  const rock = rockIn(x, y, random);
  const shape = ROCKS[Math.floor(random(4) * ROCKS.length)]!;
  const wide = random(5) < 0.5 ? rock.size : -rock.size;
  const corners = Array.from(
    { length: shape.length / 2 },
    (_, i) => [rock.x + shape[2 * i]! * wide, rock.y + shape[2 * i + 1]! * rock.size] as const,
  );
  const path = polygon(corners);
  line(g, path, INK, 2.4, 0.6);
  paper(g, path, land.rock[0]);
}

/** Three layers of leaves: x, y, half width, half height. */
const CROWN = [
  [0, -22, 31, 17],
  [-3, -37, 25, 14],
  [2, -50, 17, 11],
] as const;

/** `size` 1 is a full tree. One that stands inside a wood shows only its upper leaves. */
export function drawTree(g: Canvas, land: Land, x: number, y: number, random: (k: number) => number, size: number, inside = false): void {
  const kind = random(2) > 0.93 ? 2 : random(2) > 0.45 ? 1 : 0;
  const leaf = land.leaf[kind]!;
  const [u, v] = [x + (random(3) - 0.5) * 14, y + 10 + (random(4) - 0.5) * 6];
  const s = (0.85 + random(5) * 0.3) * size;
  if (!inside) {
    g.fillStyle = '#5A4636';
    g.fillRect(u - 3.5, v - 20 * s, 7, 22 * s);
  }
  // Three crowns, one over the other, for outline, shade and light: strokes and clips would take three times as long, and a wood has hundreds.
  CROWN.forEach(([dx, dy, rx, ry], i) => {
    const [cx, cy] = [u + dx * s, v + dy * s];
    const crown = (inset: number) =>
      blob(cx - Math.max(0, inset), cy - Math.max(0, inset), rx * s - inset, ry * s - inset, 7, random(6) * 6 + i);
    tint(g, crown(-1), 'rgba(23,19,15,.6)');
    tint(g, crown(0), mix(leaf[i]!, '#0C0E1E', 0.24));
    if (!inside || i > 0) tint(g, crown(1.6), leaf[i]!);
  });
}
