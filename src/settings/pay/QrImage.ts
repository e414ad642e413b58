import { Image } from '../../engine/Image';
import { pictureOf, RESOLUTION } from '../../engine/pictures';
import { type Correction, qrCode } from './qrCode';

/** Light cells around a code, without which readers don't find it. */
const EDGE = 4;

/** A QR code of a text, in whole pixels of the device. */
export function qrImage(text: string, size: number, level?: Correction, version?: number): Image {
  const cells = qrCode(text, level, version);
  const cell = Math.floor((size * RESOLUTION) / (cells.length + 2 * EDGE)) / RESOLUTION;
  const from = (size - cell * cells.length) / 2;
  const paint = (g: CanvasRenderingContext2D) => {
    g.fillStyle = '#FFFFFF';
    g.fillRect(0, 0, size, size);
    g.fillStyle = '#0C1318';
    for (const [y, row] of cells.entries())
      for (const [x, dark] of row.entries()) if (dark) g.fillRect(from + x * cell, from + y * cell, cell, cell);
  };
  return new Image(pictureOf({ key: `qr:${size}:${level}:${version}:${text}`, w: size, h: size, paint }), size, size);
}
