/**
 * Paints on a canvas whose pixels stay in the page's memory: who reads them needn't wait, a phone that takes the graphics leaves them, and
 * some browsers upload a large accelerated one as black.
 */
export const penOf = (canvas: HTMLCanvasElement | OffscreenCanvas): CanvasRenderingContext2D =>
  canvas.getContext('2d', { willReadFrequently: true }) as CanvasRenderingContext2D;
