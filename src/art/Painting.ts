/** How one picture is painted: once, at this size, kept as a texture under its key. */
export interface Painting {
  /** Element, kind, size, quality: what makes this picture different from others. Never a text that changes. */
  key: string;
  w: number;
  h: number;
  /** Room around the picture for its outer shadow and line. */
  pad?: number;
  /** Nine-slice margins (left, top, right, bottom), when it may be stretched after painting. */
  slice?: readonly [number, number, number, number];
  /** For large ones: how much sharper than the screen they have to be. Others are as sharp as any phone needs. */
  sharpness?: number;
  /** Paints with the origin at the picture's upper left corner. */
  paint(g: CanvasRenderingContext2D): void;
}
