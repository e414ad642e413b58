import type { PaintedSheet } from '../../engine/Clip';
import { penOf } from '../../engine/pen';

/** A frame in the picture of a sheet, and where it lies in the uncut frame box; sizes are those of the sheet, not of the device. */
export interface CutFrame {
  x: number;
  y: number;
  w: number;
  h: number;
  ox: number;
  oy: number;
}

/** Frames are cut to whole blocks of this many device pixels, so that their sizes stay whole numbers at any usual resolution. */
const BLOCK = 4;

/** Some phones take no wider pictures, with an edge: then the frames go on below. */
const WIDEST = 4094;

/** A sheet in one picture, and where its frames lie in it. */
export interface CutSheet {
  picture: ImageBitmap | HTMLCanvasElement;
  frames: CutFrame[];
}

/** Paints a sheet on one canvas, frame by frame. What is empty is cut away: that leaves a sixth of the memory. */
export function paintSheet<C extends HTMLCanvasElement | OffscreenCanvas>(
  sheet: PaintedSheet,
  resolution: number,
  make: (w: number, h: number) => C,
): { canvas: C; frames: CutFrame[] } {
  const paper = make(Math.ceil(sheet.w * resolution), Math.ceil(sheet.h * resolution));
  const g = penOf(paper);
  const cuts = Array.from({ length: sheet.frames }, (_, frame) => {
    g.resetTransform();
    g.clearRect(0, 0, paper.width, paper.height);
    g.scale(resolution, resolution);
    sheet.paint(g, frame);
    const { left, top, right, bottom } = edgesOf(g.getImageData(0, 0, paper.width, paper.height));
    return { left, top, pixels: right > left ? g.getImageData(left, top, right - left, bottom - top) : null };
  });

  const places: [x: number, y: number][] = [];
  let [x, y, right, bottom] = [0, 0, 0, 0];
  for (const { pixels } of cuts) {
    const { width = 0, height = 0 } = pixels ?? {};
    if (x + width > WIDEST) [x, y] = [0, bottom];
    places.push([x, y]);
    x += width;
    [right, bottom] = [Math.max(right, x), Math.max(bottom, y + height)];
  }
  // The outermost pixels part it from its neighbours in a common texture.
  const canvas = make(right + 2, bottom + 2);
  const whole = penOf(canvas);
  const frames = cuts.map(({ pixels, left, top }, at) => {
    const [x, y] = places[at]!;
    if (pixels) whole.putImageData(pixels, x + 1, y + 1);
    const frame = { x, y, w: pixels?.width ?? 0, h: pixels?.height ?? 0, ox: left, oy: top };
    for (const key of Object.keys(frame) as (keyof CutFrame)[]) frame[key] /= resolution;
    return frame;
  });
  return { canvas, frames };
}

/** The smallest box around everything that can be seen. */
export function edgesOf({ data, width, height }: Pick<ImageData, 'data' | 'width' | 'height'>): {
  left: number;
  top: number;
  right: number;
  bottom: number;
} {
  let [left, top, right, bottom] = [width, height, 0, 0];
  for (let y = 0; y < height; y++) {
    const row = y * width;
    let x = 0;
    while (x < width && data[(row + x) * 4 + 3]! < 3) x++;
    if (x === width) continue;
    let last = width - 1;
    while (data[(row + last) * 4 + 3]! < 3) last--;
    left = Math.min(left, x);
    right = Math.max(right, last + 1);
    top = Math.min(top, y);
    bottom = y + 1;
  }
  if (right === 0) return { left: 0, top: 0, right: 0, bottom: 0 };
  // One empty pixel all round keeps a neighbour's edge from shining in when the frame is drawn enlarged.
  const down = (n: number) => Math.floor(Math.max(0, n - 1) / BLOCK) * BLOCK;
  const up = (n: number, end: number) => Math.min(end, Math.ceil((n + 1) / BLOCK) * BLOCK);
  return { left: down(left), top: down(top), right: up(right, width), bottom: up(bottom, height) };
}
