import type { SheetPainting } from './sheets';

/** A frame in the picture of a sheet, and where it lies in the uncut frame box. */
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

/**
 * Paints a sheet into one picture, frame by frame, so that the game can go on between two of them.
 * What is empty is cut away: that leaves a sixth of the memory.
 */
export class SheetPainter {
  private readonly cuts: { pixels: ImageData | null; left: number; top: number }[] = [];
  private readonly canvas: OffscreenCanvas;

  constructor(
    private readonly sheet: SheetPainting,
    private readonly resolution: number,
  ) {
    this.canvas = new OffscreenCanvas(Math.ceil(sheet.w * resolution), Math.ceil(sheet.h * resolution));
  }

  /** Paints the next frame. False when there was none left. */
  next(): boolean {
    if (this.cuts.length === this.sheet.frames) return false;
    const { width, height } = this.canvas;
    const g = this.canvas.getContext('2d', { willReadFrequently: true })!;
    g.resetTransform();
    g.clearRect(0, 0, width, height);
    g.scale(this.resolution, this.resolution);
    // The two kinds of context differ only in what belongs to the page.
    this.sheet.paint(g as unknown as CanvasRenderingContext2D, this.cuts.length);
    const { left, top, right, bottom } = edgesOf(g.getImageData(0, 0, width, height));
    const pixels = right > left ? g.getImageData(left, top, right - left, bottom - top) : null;
    this.cuts.push({ pixels, left, top });
    return true;
  }

  /** The picture with all frames side by side, once every frame is painted; sizes are those of the sheet, not of the device. */
  finish(): { canvas: HTMLCanvasElement; frames: CutFrame[] } {
    const canvas = document.createElement('canvas');
    canvas.width = Math.max(
      1,
      this.cuts.reduce((sum, { pixels }) => sum + (pixels?.width ?? 0), 0),
    );
    canvas.height = Math.max(1, ...this.cuts.map(({ pixels }) => pixels?.height ?? 0));
    const g = canvas.getContext('2d')!;
    let x = 0;
    const frames = this.cuts.map(({ pixels, left, top }) => {
      const { width = 0, height = 0 } = pixels ?? {};
      if (pixels) g.putImageData(pixels, x, 0);
      const k = this.resolution;
      const frame = { x: x / k, y: 0, w: width / k, h: height / k, ox: left / k, oy: top / k };
      x += width;
      return frame;
    });
    return { canvas, frames };
  }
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
