import type { Canvas } from '../../brush';
import type { Painting } from '../../Painting';
import { TAU } from '../parts';
import { classify, underPlaces } from './classify';
import { drawCliff, drawRock, drawTree, drawWater, rockIn } from './closed';
import type { Block, Cell, GroundMap, Look, LookAt } from './grid';
import { blocksOf, CELL_H, CELL_W, chance, tint } from './grid';
import { drawBridge, drawMeadow, drawPaving, drawTrail } from './open';
import type { Shore } from './regions';
import { pathAlong, shoreOf } from './regions';
import { LANDS } from './themes';

export const TILE_W = 512;
export const TILE_H = 256;

/** Draws one cell: the middle of the cell in map pixels, its own random numbers, its column and row. */
type DrawCell = (x: number, y: number, random: (k: number) => number, cx: number, cy: number) => void;

/** The cells under one tile and around it, so that what reaches over an edge is on both tiles. */
export class TileCells {
  readonly right: number;
  readonly bottom: number;
  private readonly cells: Cell[] = [];
  /** A shore is smoothed over some cells, and must look the same from both sides of a tile's edge. */
  private readonly wide: Block;

  constructor(
    readonly at: LookAt,
    readonly left: number,
    readonly top: number,
  ) {
    this.right = left + TILE_W;
    this.bottom = top + TILE_H;
    const [x0, y0] = [Math.floor(left / CELL_W), Math.floor(top / CELL_H)];
    const [w, h] = [Math.ceil(TILE_W / CELL_W) + 1, Math.ceil(TILE_H / CELL_H) + 1];
    for (let y = y0 - 2; y < y0 + h + 2; y++) for (let x = x0 - 2; x < x0 + w + 2; x++) this.cells.push([x, y]);
    this.wide = { x: x0 - 8, y: y0 - 8, w: w + 16, h: h + 16 };
  }

  has(look: Look): boolean {
    return this.cells.some(([x, y]) => this.at(x, y) === look);
  }

  each(looks: string, draw: DrawCell): void {
    for (const [cx, cy] of this.cells) {
      if (looks.includes(this.at(cx, cy))) draw((cx + 0.5) * CELL_W, (cy + 0.5) * CELL_H, k => chance(cx, cy, k), cx, cy);
    }
  }

  /** The joined area of all cells with one of these looks. */
  region(looks: string, soft: number): Path2D {
    return pathAlong(this.shore((x, y) => looks.includes(this.at(x, y)), soft));
  }

  shore(belongs: (x: number, y: number) => boolean, soft: number): Shore {
    return shoreOf(this.wide, belongs, soft);
  }

  blocks(look: Look): Block[] {
    return blocksOf(this.cells, look, this.at);
  }
}

/** The ground of a map, 512 x 256 pixels at a time. Drawn from map coordinates, so neighbouring tiles join without seams. */
export const groundTile = (map: GroundMap, column: number, row: number): Painting =>
  groundPart(map, column * TILE_W, row * TILE_H, TILE_W, TILE_H);

/** The ground moves by parts of pixels. */
const SHARPNESS = 1.25;

/** Any part of the ground, at most as large as a tile. */
export const groundPart = (map: GroundMap, left: number, top: number, w: number, h: number): Painting => ({
  key: `ground-${map.id}-${map.theme}-${left}-${top}-${w}x${h}`,
  w,
  h,
  sharpness: SHARPNESS,
  paint: g => paintTile(g, map, left, top),
});

function paintTile(g: Canvas, map: GroundMap, left: number, top: number): void {
  const land = LANDS[map.theme];
  const cells = new TileCells(underPlaces(classify(map)), left, top);
  g.save();
  g.beginPath();
  g.rect(0, 0, TILE_W, TILE_H);
  g.clip();
  g.translate(-left, -top);
  drawMeadow(g, land, cells);
  if (cells.has('s')) drawTrail(g, land, cells);
  if (cells.has('p')) drawPaving(g, land, cells);
  if (cells.has('w') || cells.has('b')) drawWater(g, land, cells);
  for (const block of cells.blocks('b')) drawBridge(g, land, cells, block);
  if (cells.has('c')) drawCliff(g, land, cells);
  drawShadows(g, cells);
  cells.each('tr', (x, y, random, cx, cy) => {
    const seen = x > left - 44 && x < cells.right + 44 && y > top - 16 && y < cells.bottom + 66;
    if (!seen) return;
    if (cells.at(cx, cy) === 'r') drawRock(g, land, x, y, random);
    // A crown stays low where the cell behind it can be walked.
    else drawTree(g, land, x, y, random, 'tc'.includes(cells.at(cx, cy - 1)) ? 1 : 0.72, cells.at(cx, cy + 1) === 't');
  });
  g.restore();
}

/** One flat shadow for all, to the lower right. */
function drawShadows(g: Canvas, cells: TileCells): void {
  const shade = new Path2D();
  const below = (x: number, y: number, w: number, h: number) => {
    shade.moveTo(x + 8 + w, y + 9);
    shade.ellipse(x + 8, y + 9, w, h, 0, 0, TAU);
  };
  cells.each('t', (x, y) => below(x, y, 30, 12));
  cells.each('r', (cellX, cellY, random) => {
    const { x, y, size } = rockIn(cellX, cellY, random);
    below(x, y, 22 * size, 12 * size);
  });
  tint(g, shade, 'rgba(22,40,48,.25)');
}
