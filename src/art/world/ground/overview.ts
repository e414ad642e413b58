import type { Canvas } from '../../brush';
import { line } from '../../brush';
import type { Painting } from '../../Painting';
import { mix } from '../../palette';
import { INK, TAU } from '../parts';
import { classify, underPlaces } from './classify';
import type { Cell, GroundMap, LookAt } from './grid';
import { blocksOf, CELL_H, CELL_W, chance, tint, tintMoved } from './grid';
import { pathAlong, shoreOf } from './regions';
import type { Land } from './themes';
import { LANDS } from './themes';

/** Twice as many pixels a side fit into the memory of phones, and into one texture. What is shown larger is stretched. */
const LARGEST = 1600;

/** A whole map as one small picture, for the mini map and the area map: the same shores and colours as the ground, without its details. */
export function mapOverview(map: GroundMap, width: number, height: number): Painting {
  const share = Math.min(1, LARGEST / Math.max(width, height));
  const [w, h] = [Math.round(width * share), Math.round(height * share)];
  return {
    key: `overview-${map.id}-${map.theme}-${w}x${h}`,
    w,
    h,
    paint(g) {
      g.save();
      g.beginPath();
      g.rect(0, 0, w, h);
      g.clip();
      g.scale(w / (map.columns * CELL_W), h / (map.rows * CELL_H));
      paintRegions(g, map, LANDS[map.theme]);
      paintRoofs(g, map, LANDS[map.theme]);
      g.restore();
    },
  };
}

function paintRegions(g: Canvas, map: GroundMap, land: Land): void {
  const at = underPlaces(classify(map));
  // One cell more all round, so that no shore runs along the edge of the picture.
  const window = { x: -1, y: -1, w: map.columns + 2, h: map.rows + 2 };
  const region = (looks: string) => pathAlong(shoreOf(window, (x, y) => looks.includes(at(x, y)), 2));
  g.fillStyle = land.grass[0];
  g.fillRect(0, 0, map.columns * CELL_W, map.rows * CELL_H);
  tint(g, region('sp'), mix(land.path, land.grass[0], 0.3));
  tint(g, region('p'), land.stone[0]);
  const water = region('wb');
  tint(g, water, land.water[0]);
  line(g, water, '#F3EBD2', 14, 0.7);
  tint(g, region('b'), land.stone[1]);
  const cliff = region('c');
  tintMoved(g, cliff, 0, CELL_H, land.rock[1]);
  tint(g, cliff, mix(land.rock[0], land.grass[1], 0.4));
  const wood = region('t');
  tintMoved(g, wood, 8, CELL_H * 0.7, land.leaf[0]![0]);
  tint(g, wood, land.leaf[1]![1]);
  tint(g, crowns(map, at), land.leaf[1]![2]);
  tint(g, region('r'), land.rock[0]);
}

/** Some of the trees of a wood, so that it doesn't look like a meadow. */
function crowns(map: GroundMap, at: LookAt): Path2D {
  const path = new Path2D();
  for (let y = 0; y < map.rows; y += 2) {
    for (let x = (y % 4) / 2; x < map.columns; x += 2) {
      if (at(x, y) !== 't' || chance(x, y) < 0.35) continue;
      const [u, v] = [(x + 0.5 + chance(x, y, 1)) * CELL_W, (y + chance(x, y, 2)) * CELL_H];
      path.moveTo(u + 28, v);
      path.ellipse(u, v, 28, 20, 0, 0, TAU);
    }
  }
  return path;
}

function paintRoofs(g: Canvas, map: GroundMap, land: Land): void {
  const at = classify(map);
  const cells: Cell[] = [];
  for (let y = 0; y < map.rows; y++) for (let x = 0; x < map.columns; x++) if (at(x, y) === '#') cells.push([x, y]);
  const roofs = new Path2D();
  for (const { x, y, w, h } of blocksOf(cells, '#', at)) roofs.rect(x * CELL_W, y * CELL_H, w * CELL_W, h * CELL_H);
  line(g, roofs, INK, 16, 0.7);
  tint(g, roofs, land.wall[2]);
}
