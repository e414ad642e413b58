import '../../core/standIns';
import { MapGrid } from '../../data/MapGrid';
import { penOf } from '../../engine/pen';
import { type DrawnMap, groundMap } from './groundMap';
import { type GroundOrder, PARTS } from './groundParts';

/** Its pictures share what was found out about it. */
let map: DrawnMap | null = null;

/** Runs beside the game and paints the ground, one picture after the other. What can't be painted is answered with nothing. */
addEventListener('message', ({ data }: MessageEvent<GroundOrder>) => {
  try {
    const { row, block, part, measures, resolution } = data;
    if (!map || row.id !== map.id) map = groundMap(row, new MapGrid(block));
    const { w, h, paint } = PARTS[part](map, ...measures);
    const canvas = new OffscreenCanvas(Math.ceil(w * resolution), Math.ceil(h * resolution));
    const g = penOf(canvas);
    g.scale(resolution, resolution);
    paint(g);
    const picture = canvas.transferToImageBitmap();
    postMessage(picture, { transfer: [picture] });
  } catch (error) {
    console.error('painting the ground', error);
    postMessage(null);
  }
});
