import { PaintingWorker } from '../../engine/PaintingWorker';
import type { Painted } from '../../engine/pictures';
import type { DrawnMap } from './groundMap';
import { type GroundOrder, PARTS, type Part } from './groundParts';

/** Paints the ground beside the game. */
export const groundPainter = new PaintingWorker<GroundOrder, ImageBitmap>(
  () => new Worker(new URL('./groundWorker.ts', import.meta.url), { type: 'module' }),
  async () => null,
);

/** A part of a map, or the whole one, which is painted beside the game: who walks doesn't wait for the ground. */
export const groundPicture = (map: DrawnMap, part: Part, ...measures: number[]): Painted => ({
  ...PARTS[part](map, ...measures),
  beside: resolution => groundPainter.paint({ row: map.row, block: map.block, part, measures, resolution }),
});
